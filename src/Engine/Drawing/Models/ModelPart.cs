using System.Numerics;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>A piece of a model with a pivot of its own: a door leaf, a wheel, a head.</summary>
/// <param name="Name">The name of the scene object that moves it; empty for the model itself.</param>
/// <param name="Parent">The part it hangs on, or -1.</param>
/// <param name="Pivot">The point it turns about, seen from the parent's pivot.</param>
/// <param name="Turn">Its turn at rest.</param>
/// <param name="StartsOff">Hidden until somebody switches it on.</param>
public sealed record ModelPart(string Name, int Parent, Vector3 Pivot, Quaternion Turn, bool StartsOff)
{
    private List<Facet>? _farFacets;

    /// <summary>What is seen from near.</summary>
    public List<Facet> Facets { get; private init; } = [];

    /// <summary>What is seen from afar, when the file says so; else the same as from near.</summary>
    public List<Facet> FarFacets => _farFacets ?? Facets;

    public Matrix4x4 Place => Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(Pivot);

    /// <summary>Adds what is seen from near, from afar or from both.</summary>
    internal void Add(Facet facet, bool near, bool far)
    {
        if (near != far)
        {
            _farFacets ??= [.. Facets];
        }

        if (near)
        {
            Facets.Add(facet);
        }

        if (far)
        {
            _farFacets?.Add(facet);
        }
    }

    /// <summary>Adds all that another part shows, at a place in this one.</summary>
    internal void Add(ModelPart other, in Matrix4x4 place, bool mirrors)
    {
        if (other._farFacets is not null)
        {
            _farFacets ??= [.. Facets];
        }

        if (_farFacets is not null)
        {
            Add(_farFacets, other.FarFacets, place, mirrors);
        }

        Add(Facets, other.Facets, place, mirrors);
    }

    /// <summary>The same part with only what is seen from near, or only what is seen from afar.</summary>
    internal ModelPart SeenFrom(bool near, bool far) => new(Name, Parent, Pivot, Turn, StartsOff)
    {
        Facets = near ? Facets : [],
        _farFacets = far ? FarFacets : [],
    };

    private static void Add(List<Facet> to, List<Facet> from, in Matrix4x4 place, bool mirrors)
    {
        to.EnsureCapacity(to.Count + from.Count);
        foreach (ref readonly var facet in CollectionsMarshal.AsSpan(from))
        {
            to.Add(facet.Transform(place, mirrors));
        }
    }
}
