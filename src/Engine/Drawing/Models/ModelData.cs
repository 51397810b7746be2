using System.Numerics;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>A model as its text file describes it: solid facets, sorted into parts that can move.</summary>
public sealed class ModelData(string name, IReadOnlyList<ModelPart> parts, Figure? figure = null)
{
    private Box? _bounds;

    public string Name { get; } = name;

    /// <summary>The first part is the model itself, each other one hangs on an earlier one.</summary>
    public IReadOnlyList<ModelPart> Parts { get; } = parts;

    /// <summary>Set, the model is one of many bodies that move alike.</summary>
    public Figure? Figure { get; } = figure;

    /// <summary>The box around everything that the model shows at rest.</summary>
    public Box Bounds => _bounds ??= Measure();

    public ModelPart? Find(string part) => Parts.FirstOrDefault(found => found.Name == part);

    /// <summary>Where a part stands in the model at rest.</summary>
    public Matrix4x4 PlaceOf(int part) => PlaceOf(Parts, part);

    /// <summary>The same model with only what is seen from near, or only what is seen from afar.</summary>
    internal ModelData SeenFrom(bool near, bool far) => new(
        Name,
        [.. Parts.Select(part =>
        {
            var seen = new ModelPart(part.Name, part.Parent, part.Pivot, part.Turn, part.StartsOff);
            seen.Facets.AddRange(near ? part.Facets : []);
            seen.FarFacets.AddRange(far ? part.FarFacets : []);
            return seen;
        })],
        Figure);

    private Box Measure()
    {
        var bounds = default(Box?);
        for (var i = 0; i < Parts.Count; i++)
        {
            var place = PlaceOf(i);
            foreach (var facet in Parts[i].Facets)
            {
                var seen = facet.Transform(place, false).Bounds;
                bounds = bounds?.With(seen) ?? seen;
            }
        }

        return bounds ?? default;
    }

    private static Matrix4x4 PlaceOf(IReadOnlyList<ModelPart> parts, int part)
    {
        var place = Matrix4x4.Identity;
        for (; part > 0; part = parts[part].Parent)
        {
            place *= parts[part].Place;
        }

        return place;
    }
}

/// <summary>What a model needs to know to move as a body: its limbs are posed where it is drawn and are no scene objects.</summary>
/// <param name="Skeleton">The model whose parts are the limbs, with their pivots.</param>
/// <param name="Animations">The file below content/animations.</param>
/// <param name="Size">How tall it is, measured by the skeleton.</param>
public sealed record Figure(string Skeleton, string Animations, float Size = 1);

/// <summary>A piece of a model with a pivot of its own: a door leaf, a wheel, a head.</summary>
/// <param name="Name">The name of the scene object that moves it; empty for the model itself.</param>
/// <param name="Parent">The part it hangs on, or -1.</param>
/// <param name="Pivot">The point it turns about, seen from the parent's pivot.</param>
/// <param name="Turn">Its turn at rest.</param>
/// <param name="StartsOff">Hidden until somebody switches it on.</param>
public sealed record ModelPart(string Name, int Parent, Vector3 Pivot, Quaternion Turn, bool StartsOff)
{
    /// <summary>What is seen from near.</summary>
    public List<Facet> Facets { get; } = [];

    /// <summary>What is seen from afar, when the file says so; else the same as from near.</summary>
    public List<Facet> FarFacets { get; } = [];

    public Matrix4x4 Place => Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(Pivot);
}
