using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>All figures with one skeleton and one set of clips: their poses and their looks.</summary>
internal sealed class FigureKind : IDisposable
{
    private const string Hand = "held";
    private const string Hips = "hips";
    private const string Chest = "chest";
    private const string Head = "head";
    private const string Leg = "shinR";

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
        var limbs = body.Parts.Skip(1).Select(part => part.Name).ToArray();
        foreach (var unknown in clips.Clips.Values.SelectMany(clip => clip.Tracks).Select(track => track.Part).Except([.. limbs, "."]))
        {
            Log.Error($"animations/{clips.Name}.txt: {body.Name} has no part \"{unknown}\".{Suggest.For(unknown, limbs)}");
        }

        Poses = new PoseBank(_skeleton, clips);
        Shadows = [new FigureMesh(body, _skeleton, far: false), new FigureMesh(body, _skeleton, far: true)];
        var size = body.Bounds.Size * OutlineSize;
        Outline = new LimbBox(_skeleton.Find(Hips), _skeleton.Find(Head), new Box(size * new Vector3(-0.5f, 0, -0.5f), size * new Vector3(0.5f, 1, 0.5f)), default, default(Color));
    }

    public PoseBank Poses { get; }

    public List<FigureMesh> Meshes { get; } = [];

    /// <summary>What throws the shadows of those who are close, and who are near: clothes and hats make no difference there.</summary>
    public FigureMesh[] Shadows { get; }

    /// <summary>What throws the shadows of all others.</summary>
    public LimbBox Outline { get; }

    public FigureLook LookOf(ModelData model)
    {
        if (!_looks.TryGetValue(model, out var look))
        {
            look = new FigureLook(
                Keep(new FigureMesh(model, _skeleton, far: false)),
                Keep(new FigureMesh(model, _skeleton, far: true)),
                [.. SimpleBoxes(model)]);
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
        foreach (var mesh in Meshes.Concat(Shadows))
        {
            mesh.Dispose();
        }
    }

    // Legs, chest and head in their main colours; one leg stands for both.
    private IEnumerable<LimbBox> SimpleBoxes(ModelData model)
    {
        for (var i = 0; i < model.Parts.Count; i++)
        {
            var name = model.Parts[i].Name;
            var place = model.PlaceOf(i);
            var facets = model.Parts[i].FarFacets.Select(facet => facet.Transform(place, false)).ToArray();
            if (name is Chest or Head or Leg && facets.Length > 0)
            {
                var bounds = facets.Select(facet => facet.Bounds).Aggregate((one, other) => one.With(other));
                bounds = name == Leg ? new Box(bounds.Min with { X = -bounds.Max.X }, bounds.Max) : bounds;
                var limb = _skeleton.Find(name == Leg ? Hips : name);
                yield return new LimbBox(limb, limb, bounds, MainColor(facets, isTop: false), name == Leg ? null : MainColor(facets, isTop: true));
            }
        }
    }

    private static Color MainColor(Facet[] facets, bool isTop) =>
        facets.Where(facet => facet.Normal.Y > 0.5f == isTop).DefaultIfEmpty(facets[0]).GroupBy(facet => facet.Color)
            .MaxBy(same => same.Sum(facet => Vector3.Cross(facet.B - facet.A, facet.C - facet.A).Length()))!.Key;

    private FigureMesh Keep(FigureMesh mesh)
    {
        Meshes.Add(mesh);
        return mesh;
    }
}

/// <summary>A look with all details, with the few surfaces that are seen from afar, and in a throng.</summary>
internal sealed record FigureLook(FigureMesh Near, FigureMesh Far, LimbBox[] Simple);
