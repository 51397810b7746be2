using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Paths;

/// <summary>Says where people can walk. Without any in the loaded scenes they can walk everywhere.</summary>
public sealed class WalkableGround : Component
{
    /// <summary>Rectangles on the ground: low x, low z, high x, high z.</summary>
    [Field]
    public List<float[]> Rects { get; set; } = [];

    [Inject]
    public Ground? Ground { get; private set; }

    internal void AddTo(List<GroundShape> shapes)
    {
        var world = Object.World;
        foreach (var rect in Rects)
        {
            var center = new Vector3((rect[0] + rect[2]) / 2f, 0, (rect[1] + rect[3]) / 2f);
            shapes.Add(GroundShape.Under(world, center, new Vector3(rect[2] - rect[0], 0, rect[3] - rect[1]), 0));
        }
    }

    protected override void OnActivate() => Ground?.Add(this);

    protected override void OnDeactivate() => Ground?.Remove(this);
}
