using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>All figures with one skeleton and one set of clips: their poses and their looks.</summary>
internal sealed class FigureKind : IDisposable
{
    private const string Hand = "held";

    // Arms and shoulders are wider than a body's shadow seems.
    private static readonly Vector3 OutlineSize = new(0.6f, 0.97f, 0.8f);

    private readonly Skeleton _skeleton;
    private readonly ModelLibrary _library;
    private readonly Dictionary<ModelData, FigureLook> _looks = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, FigureMesh?> _held = new(StringComparer.Ordinal);

    public FigureKind(ModelData body, AnimationSet clips, ModelLibrary library)
    {
        _skeleton = new Skeleton(body);
        _library = library;
        Poses = new PoseBank(_skeleton, clips);
        Shadows = new FigureLook(new FigureMesh(body, _skeleton, far: true), FigureMesh.Outline(_skeleton, body.Bounds.Size * OutlineSize));
    }

    public PoseBank Poses { get; }

    public List<FigureMesh> Meshes { get; } = [];

    /// <summary>What throws their shadows: clothes and hats make no difference there.</summary>
    public FigureLook Shadows { get; }

    public FigureLook LookOf(ModelData model)
    {
        if (!_looks.TryGetValue(model, out var look))
        {
            look = new FigureLook(Keep(new FigureMesh(model, _skeleton, far: false)), Keep(new FigureMesh(model, _skeleton, far: true)));
            _looks.Add(model, look);
        }

        return look;
    }

    /// <summary>The thing that a clip puts into the hand, or none.</summary>
    public FigureMesh? HeldIn(Clip? clip)
    {
        if (clip is not { Held.Length: > 0 })
        {
            return null;
        }

        if (!_held.TryGetValue(clip.Held, out var mesh))
        {
            mesh = _library.Find(clip.Held) is { } model
                ? Keep(new FigureMesh(model, _skeleton, far: false, _skeleton.Find(Hand)))
                : null;
            _held.Add(clip.Held, mesh);
        }

        return mesh;
    }

    public void Dispose()
    {
        Poses.Dispose();
        Shadows.Near.Dispose();
        Shadows.Far.Dispose();
        foreach (var mesh in Meshes)
        {
            mesh.Dispose();
        }
    }

    private FigureMesh Keep(FigureMesh mesh)
    {
        Meshes.Add(mesh);
        return mesh;
    }
}

/// <summary>The two meshes of a look: with all details, and with the few surfaces that are seen from afar.</summary>
internal sealed record FigureLook(FigureMesh Near, FigureMesh Far);
