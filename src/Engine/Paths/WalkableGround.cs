using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Paths;

/// <summary>Says where people can walk. Without any in the loaded scenes they can walk everywhere.</summary>
public sealed class WalkableGround : Component
{
    [Field]
    public List<Area> Rects { get; set; } = [];

    [Inject]
    public Ground? Ground { get; private set; }

    internal void AddTo(List<GroundShape> shapes)
    {
        var world = Object.World;
        foreach (var rect in Rects)
        {
            shapes.Add(GroundShape.Under(world, new Vector3(rect.Center.X, 0, rect.Center.Y), new Vector3(rect.Width, 0, rect.Height), 0));
        }
    }

    protected override void OnActivate() => Ground?.Add(this);

    protected override void OnDeactivate() => Ground?.Remove(this);
}
