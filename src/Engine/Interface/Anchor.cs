using System.Numerics;

namespace Gatehouse.Engine.Interface;

/// <summary>A corner, an edge or the middle of a rectangle: top, bottom, left, right, centre.</summary>
public enum Anchor
{
    TL,
    TC,
    TR,
    LC,
    C,
    RC,
    BL,
    BC,
    BR,
}

public static class Anchors
{
    /// <summary>Where the anchor lies, from (0, 0) at the lower left to (1, 1) at the upper right.</summary>
    public static Vector2 ToPoint(this Anchor anchor) => new(
        anchor switch
        {
            Anchor.TL or Anchor.LC or Anchor.BL => 0f,
            Anchor.TC or Anchor.C or Anchor.BC => 0.5f,
            _ => 1f,
        },
        anchor switch
        {
            Anchor.BL or Anchor.BC or Anchor.BR => 0f,
            Anchor.LC or Anchor.C or Anchor.RC => 0.5f,
            _ => 1f,
        });
}
