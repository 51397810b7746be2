using System.Numerics;

namespace Gatehouse.Engine;

/// <summary>An upright rectangle on the screen, in a menu or on the ground. Y points up, or north. Data writes [left, bottom, right, top].</summary>
public readonly record struct Area(float Left, float Bottom, float Width, float Height)
{
    public float Right => Left + Width;

    public float Top => Bottom + Height;

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new(Left + (Width / 2f), Bottom + (Height / 2f));

    /// <summary>Of no size where the upper corner lies below the lower one, as when margins leave nothing of a part.</summary>
    public static Area Between(Vector2 low, Vector2 high)
    {
        var size = Vector2.Max(Vector2.Zero, high - low);
        return new Area(low.X, low.Y, size.X, size.Y);
    }

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    /// <summary>What both have in common; of no size when they lie apart.</summary>
    public Area Common(Area other) => Between(
        new Vector2(MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom)),
        new Vector2(MathF.Min(Right, other.Right), MathF.Min(Top, other.Top)));
}
