using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.CameraBounds;

/// <summary>Lets the player move the camera of a scene that has nobody else to look after it.</summary>
public sealed class SampleBehaviour : Component, IUpdated
{
    private CameraBounds3d? _camera;

    public void Update(float seconds) => _camera?.Tick(seconds);

    protected override void OnStart()
    {
        _camera = Object.Get<CameraBounds3d>();
        _camera?.Initialize();
    }
}
