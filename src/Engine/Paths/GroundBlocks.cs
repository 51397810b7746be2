using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Paths;

/// <summary>A solid box that people walk around.</summary>
public sealed record GroundBlock
{
    public Vector3 Position { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;
}

/// <summary>Says which ground an object blocks: solid boxes, and walls with openings to walk through.</summary>
public sealed class GroundBlocks : Component
{
    [Field]
    public List<GroundBlock> Blocks { get; set; } = [];

    [Field]
    public List<GroundWall> Walls { get; set; } = [];

    [Inject]
    public Ground? Ground { get; private set; }

    internal void AddTo(List<GroundShape> shapes)
    {
        var world = Object.World;
        foreach (var block in Blocks.Concat(Walls.SelectMany(wall => wall.Parts())))
        {
            shapes.Add(GroundShape.Under(world, block.Position, block.Size, Ground.PeopleRadius));
        }
    }

    protected override void OnActivate() => Ground?.Add(this);

    protected override void OnDeactivate() => Ground?.Remove(this);
}
