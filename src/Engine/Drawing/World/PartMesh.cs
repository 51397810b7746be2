using System.Numerics;
using System.Runtime.CompilerServices;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Drawing.Models;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Surfaces that are drawn in one go, since they meet the light in the same way.</summary>
internal enum Finish
{
    /// <summary>Small surfaces: their corners know whether they lie in the shade.</summary>
    Fine,

    /// <summary>Wide surfaces to walk on. They cover most of the picture.</summary>
    Floor,

    /// <summary>Other large surfaces, on which a shadow has an outline.</summary>
    Wall,

    /// <summary>What lets light through.</summary>
    Clear,

    /// <summary>Pools of lamplight.</summary>
    Light,
}

/// <summary>The corners of a model's part, sorted by <see cref="Finish"/> and ready to be placed in the world.</summary>
/// <remarks>A landscape is cut into squares, so that what lies outside the view costs nothing.</remarks>
internal sealed class PartMesh
{
    public const int Finishes = 5;

    private const float LongestFineEdge = 0.7f;

    // Shadows end in the middle of a tile, where no corner knows of them.
    private const float LongestFineTile = 0.8f;

    // The light on the floor is measured about here: what is higher would lie in its own shade.
    private const float HighestFloor = 0.115f;

    private const float ThinnestRim = 0.046f;

    // Floors, lawns and long lines are a little higher than paint.
    private const float ThinnestLongRim = 0.051f;
    private const float LongRim = 0.7f;
    private const float SquareSize = 20f;

    private static readonly ConditionalWeakTable<ModelPart, PartMesh[]> Known = [];

    private readonly (Vertex[] Vertices, ushort[] Indices)[] _finishes = new (Vertex[], ushort[])[Finishes];

    private PartMesh(IEnumerable<Facet> facets)
    {
        var finishes = facets.Where(facet => !IsRim(facet)).ToLookup(FinishOf);
        for (var i = 0; i < Finishes; i++)
        {
            _finishes[i] = Weld(finishes[(Finish)i]);
        }

        Bounds = Box.Around(facets.Select(facet => facet.Bounds));
    }

    public Box Bounds { get; }

    public static IReadOnlyList<PartMesh> Of(ModelPart part) =>
        Known.GetValue(part, static made => [.. Cut(made.Facets).Select(square => new PartMesh(square))]);

    public (Vertex[] Vertices, ushort[] Indices) this[Finish finish] => _finishes[(int)finish];

    /// <summary>Corners with the same place, colour and direction become one.</summary>
    /// <param name="facets">The triangles.</param>
    /// <param name="limb">The limb of a figure that moves them; else the corners say whether they glow.</param>
    public static (Vertex[] Vertices, ushort[] Indices) Weld(IEnumerable<Facet> facets, sbyte? limb = null)
    {
        // Most triangles share two corners with a neighbour.
        var count = facets.TryGetNonEnumeratedCount(out var all) ? all : 0;
        var vertices = new List<Vertex>(count * 2);
        var indices = new List<ushort>(count * 3);
        var known = new Dictionary<Vertex, ushort>(count * 2);
        foreach (var facet in facets)
        {
            var normal = new PackedNormal(facet.Normal, limb ?? (facet.Surface != Surface.Matt ? (sbyte)1 : (sbyte)0));
            ReadOnlySpan<Vector3> corners = [facet.A, facet.B, facet.C];
            for (var i = 0; i < 3; i++)
            {
                var color = facet.Surface == Surface.Light && i > 0 ? facet.Color.WithAlpha(0) : facet.Color;
                var vertex = new Vertex(corners[i], color, normal);
                if (!known.TryGetValue(vertex, out var index))
                {
                    index = (ushort)vertices.Count;
                    known.Add(vertex, index);
                    vertices.Add(vertex);
                }

                indices.Add(index);
            }
        }

        return ([.. vertices], [.. indices]);
    }

    private static IEnumerable<Facet[]> Cut(List<Facet> facets)
    {
        var size = Box.Around(facets.Select(facet => facet.Bounds)).Size;
        IEnumerable<IEnumerable<Facet>> squares = Math.Max(size.X, size.Z) < SquareSize * 2 ? [facets] : facets.GroupBy(SquareOf);

        // However many there are, the indices of a mesh can name all its corners.
        return squares.SelectMany(static square => square.Chunk(MeshBuffer.MostVertices / 3));
    }

    private static (int X, int Z) SquareOf(Facet facet)
    {
        var (size, middle) = (facet.Bounds.Size, facet.Bounds.Middle);
        return Math.Max(size.X, size.Z) > SquareSize
            ? (int.MinValue, 0)
            : ((int)MathF.Floor(middle.X / SquareSize), (int)MathF.Floor(middle.Z / SquareSize));
    }

    /// <summary>The sides of what lies flat on the ground or the water are thinner than a pixel: they would be dotted lines that flicker.</summary>
    public static bool IsRim(Facet facet)
    {
        var (size, foot) = (facet.Bounds.Size, facet.Bounds.Min.Y);
        var thinnest = Math.Max(size.X, size.Z) > LongRim ? ThinnestLongRim : ThinnestRim;
        return size.Y < thinnest && foot is > -1f and < 0.1f && MathF.Abs(facet.Normal.Y) < 0.01f;
    }

    private static Finish FinishOf(Facet facet)
    {
        if (facet.Surface == Surface.Light)
        {
            return Finish.Light;
        }

        if (facet.Color.A < 255)
        {
            return Finish.Clear;
        }

        var longest = facet.Bounds.Size;
        var edge = Math.Max(longest.X, Math.Max(longest.Y, longest.Z));
        return IsFloor(facet) && edge > LongestFineTile ? Finish.Floor : edge > LongestFineEdge ? Finish.Wall : Finish.Fine;
    }

    private static bool IsFloor(Facet facet) =>
        facet.Surface == Surface.Matt && facet.Normal.Y > 0.999f && MathF.Abs(facet.A.Y) < HighestFloor;
}
