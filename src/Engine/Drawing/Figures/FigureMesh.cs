using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Drawing.World;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>One look of a figure from one distance, with all who are drawn so in this frame.</summary>
internal sealed class FigureMesh : IDisposable
{
    public const int VectorsEach = 3;

    private readonly MeshBuffer _buffer = new();
    private Vector4[] _drawn = new Vector4[VectorsEach * 16];
    private int _count;

    /// <param name="model">The look.</param>
    /// <param name="skeleton">Whose limbs move its parts.</param>
    /// <param name="far">Takes the few surfaces that are seen from afar.</param>
    /// <param name="limb">Set, the whole model hangs on this limb, as a thing in the hand does.</param>
    public FigureMesh(ModelData model, Skeleton skeleton, bool far, int? limb = null)
    {
        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        var hold = limb is null ? Matrix4x4.Identity : skeleton.RestPlaceOf(limb.Value);
        for (var i = 0; i < model.Parts.Count; i++)
        {
            var part = model.Parts[i];
            var place = model.PlaceOf(i) * hold;
            var facets = (far ? part.FarFacets : part.Facets).Select(facet => facet.Transform(place, false));
            var welded = PartMesh.Weld(facets, (sbyte)(limb ?? skeleton.LimbOf(model, i)));
            indices.AddRange(welded.Indices.Select(index => (ushort)(index + vertices.Count)));
            vertices.AddRange(welded.Vertices);
        }

        _buffer.Fill([.. vertices], [.. indices]);
    }

    public void Clear() => _count = 0;

    public void Add(Vector4 place, Vector4 pose, Vector4 tint)
    {
        if (_count + VectorsEach > _drawn.Length)
        {
            Array.Resize(ref _drawn, _drawn.Length * 2);
        }

        _drawn[_count++] = place;
        _drawn[_count++] = pose;
        _drawn[_count++] = tint;
    }

    public void Send() => _buffer.FillInstances(_drawn.AsSpan(0, _count), VectorsEach);

    public void Draw() => _buffer.DrawInstances();

    public void Dispose() => _buffer.Dispose();
}
