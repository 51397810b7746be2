/*
 * Registers an object's boxes and walls with the ground while the component is active, and
 * flattens them into shapes when the map is rebuilt. Activation and deactivation only mark the map
 * as old; AddTo runs later, in the refresh before the next query. It reads the object's place at
 * that time, so a move shows only once the ground is scanned again.
 */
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

    internal void AddTo(List<GroundShape> shapes, List<WallLine> walls)
    {
        var world = Object.World;
        foreach (var block in Blocks)
        {
            shapes.Add(GroundShape.Under(world, block.Position, block.Size, Ground.PeopleRadius));
        }

        foreach (var part in Walls.SelectMany(wall => wall.Parts()))
        {
            shapes.Add(GroundShape.Under(world, part.Position, part.Size, Ground.PeopleRadius));
            // The longer side gives the direction. A part 4 long in x and 0.2 in z, placed at x
            // 10, yields a line from 8 to 12, without the margin that its shape gets.
            var along = part.Size.X > part.Size.Z ? new Vector3(part.Size.X, 0, 0) : new Vector3(0, 0, part.Size.Z);
            walls.Add(new WallLine(OnGround(part.Position - (along / 2f), world), OnGround(part.Position + (along / 2f), world)));
        }
    }

    private static Vector2 OnGround(Vector3 point, Matrix4x4 world)
    {
        var placed = Vector3.Transform(point, world);
        return new Vector2(placed.X, placed.Z);
    }

    protected override void OnActivate() => Ground?.Add(this);

    protected override void OnDeactivate() => Ground?.Remove(this);
}
