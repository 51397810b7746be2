namespace Gatehouse.Engine.Drawing;

/// <summary>The active cameras of all scenes.</summary>
public sealed class Cameras(Screen screen)
{
    private readonly List<Camera> _active = [];

    public Screen Screen { get; } = screen;

    /// <summary>The camera that shows the world, or none.</summary>
    public Camera? Main => _active.FindLast(static camera => camera.TargetTexture is null);

    internal List<Camera> Active => _active;

    internal void Add(Camera camera) =>
        _active.Insert(_active.FindLastIndex(other => other.Order <= camera.Order) + 1, camera);

    internal void Remove(Camera camera) => _active.Remove(camera);
}
