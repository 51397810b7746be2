using System.Numerics;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>The corners of the simple solids: one metre wide, high and deep, on the middle of their underside.</summary>
internal static class Solids
{
    public static readonly string[] Names = ["box", "wedge", "cylinder", "cone", "ball", "dome", "light"];

    public static int UsualSides(string name) => name is "light" ? 12 : 8;

    /// <summary>Calls back for each triangle, clockwise as seen from outside.</summary>
    /// <param name="name">One of <see cref="Names"/>.</param>
    /// <param name="sides">How many sides a round solid has.</param>
    /// <param name="top">How wide and deep the top is, measured by the foot.</param>
    /// <param name="ends">With its top and underside; without them it is a tube.</param>
    /// <param name="triangle">Takes the corners.</param>
    public static void Build(string name, int sides, Vector2 top, bool ends, Action<Vector3, Vector3, Vector3> triangle)
    {
        switch (name)
        {
            case "box":
                Lathe([(Vector2.One, 0), (top, 1)], 4, ends, triangle);
                break;
            case "wedge":
                Wedge(triangle);
                break;
            case "cylinder":
                Lathe([(Vector2.One, 0), (top, 1)], sides, ends, triangle);
                break;
            case "cone":
                Lathe([(Vector2.One, 0), (Vector2.Zero, 1)], sides, ends, triangle);
                break;
            case "ball":
                Lathe([.. Arc(-90, 90, Math.Max(2, (sides + 1) / 4 * 2)).Select(ring => (ring.Width, (ring.Height + 1) / 2))], sides, ends, triangle);
                break;
            case "dome":
                Lathe([.. Arc(0, 90, Math.Max(1, sides / 4))], sides, ends, triangle);
                break;
            case "light":
                for (var i = 0; i < sides; i++)
                {
                    triangle(Vector3.Zero, Rim(i + 1, sides), Rim(i, sides));
                }

                break;
        }
    }

    private static IEnumerable<(Vector2 Width, float Height)> Arc(float from, float to, int steps) =>
        Enumerable.Range(0, steps + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos((from + ((to - from) * i / steps)) * MathF.PI / 180f);
            return (new Vector2(MathF.Abs(cos) < 1e-5f ? 0f : cos), sin);
        });

    // Half a step round, so that flat sides and not edges look along the axes.
    private static Vector3 Rim(int corner, int sides)
    {
        var (sin, cos) = MathF.SinCos((corner + 0.5f) * MathF.Tau / sides);
        var reach = sides % 4 == 0 ? 2 * MathF.Cos(MathF.PI / sides) : 2;
        return new Vector3(cos / reach, 0, sin / reach);
    }

    private static void Lathe((Vector2 Width, float Height)[] rings, int sides, bool ends, Action<Vector3, Vector3, Vector3> triangle)
    {
        Vector3 Corner((Vector2 Width, float Height) ring, int side)
        {
            var rim = Rim(side % sides, sides);
            return new Vector3(rim.X * ring.Width.X, ring.Height, rim.Z * ring.Width.Y);
        }

        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            if (Vector3.Cross(b - a, c - a).LengthSquared() > 1e-12f)
            {
                triangle(a, b, c);
            }
        }

        for (var side = 0; side < sides; side++)
        {
            for (var i = 0; i + 1 < rings.Length; i++)
            {
                var (a, b) = (Corner(rings[i], side), Corner(rings[i], side + 1));
                var (c, d) = (Corner(rings[i + 1], side), Corner(rings[i + 1], side + 1));
                Add(a, c, d);
                Add(a, d, b);
            }
        }

        for (var side = 1; ends && side + 1 < sides; side++)
        {
            Add(Corner(rings[0], 0), Corner(rings[0], side), Corner(rings[0], side + 1));
            Add(Corner(rings[^1], 0), Corner(rings[^1], side + 1), Corner(rings[^1], side));
        }
    }

    private static void Wedge(Action<Vector3, Vector3, Vector3> triangle)
    {
        Vector3 a = new(-0.5f, 0, -0.5f), b = new(0.5f, 0, -0.5f), c = new(0.5f, 0, 0.5f), d = new(-0.5f, 0, 0.5f);
        Vector3 e = new(0.5f, 1, 0.5f), f = new(-0.5f, 1, 0.5f);
        triangle(a, f, e);
        triangle(a, e, b);
        triangle(c, e, f);
        triangle(c, f, d);
        triangle(d, f, a);
        triangle(b, e, c);
        triangle(a, b, c);
        triangle(a, c, d);
    }
}
