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

    /// <summary>The box around the model at rest, without the light that it throws.</summary>
    public Box Bounds => _bounds ??= Box.Around(Parts.SelectMany((part, i) =>
    {
        var place = PlaceOf(i);
        return part.Facets.Where(facet => facet.Surface != Surface.Light).Select(facet => facet.Transform(place, false).Bounds);
    }));

    /// <summary>Where a part stands in the model at rest.</summary>
    public Matrix4x4 PlaceOf(int part)
    {
        var place = Matrix4x4.Identity;
        for (; part > 0; part = Parts[part].Parent)
        {
            place *= Parts[part].Place;
        }

        return place;
    }

    /// <summary>The same model with only what is seen from near, or only what is seen from afar.</summary>
    internal ModelData SeenFrom(bool near, bool far) => new(Name, [.. Parts.Select(part => part.SeenFrom(near, far))], Figure);
}

/// <summary>What a model needs to know to move as a body: its limbs are posed where it is drawn and are no scene objects.</summary>
/// <param name="Skeleton">The model whose parts are the limbs, with their pivots.</param>
/// <param name="Animations">The file below content/animations.</param>
/// <param name="Size">How tall it is, measured by the skeleton.</param>
public sealed record Figure(string Skeleton, string Animations, float Size = 1);
