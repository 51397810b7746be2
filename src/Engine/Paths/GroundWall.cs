using System.Numerics;

namespace Gatehouse.Engine.Paths;

public enum WallSide
{
    South,
    North,
    West,
    East,
}

/// <summary>A gap in one side of a wall. People walk through it, whatever door hangs there.</summary>
public sealed record WallOpening
{
    public WallSide Side { get; init; }

    /// <summary>The middle of a gap in the south or the north.</summary>
    public float X { get; init; }

    /// <summary>The middle of a gap in the west or the east.</summary>
    public float Z { get; init; }

    public float Width { get; init; } = 1f;
}

/// <summary>Four walls around a rectangle.</summary>
public sealed record GroundWall
{
    public const float Thickness = 0.2f;

    public Area Rect { get; init; } = new(0, 0, 1, 1);

    public WallOpening[] Openings { get; init; } = [];

    /// <summary>The solid pieces between the openings.</summary>
    public IEnumerable<GroundBlock> Parts()
    {
        foreach (var side in Enum.GetValues<WallSide>())
        {
            var alongX = side is WallSide.South or WallSide.North;
            var across = side switch { WallSide.West => Rect.Left, WallSide.South => Rect.Bottom, WallSide.East => Rect.Right, _ => Rect.Top };
            var (from, to) = alongX ? (Rect.Left, Rect.Right) : (Rect.Bottom, Rect.Top);
            (from, to) = (from - (Thickness / 2f), to + (Thickness / 2f));
            foreach (var opening in Openings.Where(opening => opening.Side == side).OrderBy(Middle))
            {
                var end = MathF.Min(Middle(opening) - (opening.Width / 2f), to);
                if (end > from)
                {
                    yield return Part(alongX, across, from, end);
                }

                from = MathF.Max(Middle(opening) + (opening.Width / 2f), from);
            }

            if (to > from)
            {
                yield return Part(alongX, across, from, to);
            }
        }
    }

    private static float Middle(WallOpening opening) =>
        opening.Side is WallSide.South or WallSide.North ? opening.X : opening.Z;

    private GroundBlock Part(bool alongX, float across, float from, float to) => alongX
        ? new GroundBlock { Position = new Vector3((from + to) / 2f, 0, across), Size = new Vector3(to - from, 0, Thickness) }
        : new GroundBlock { Position = new Vector3(across, 0, (from + to) / 2f), Size = new Vector3(Thickness, 0, to - from) };
}
