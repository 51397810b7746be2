/*
 * Sorts the figures in view by their height on the screen and draws them as detailed meshes, as
 * coarser meshes or as plain boxes. Add lists a model with the kind and look it shares with
 * others. Prepare empties the meshes and throngs, puts each visible figure into those that suit
 * it, and sends them to the driver. The draw methods only show what Prepare sent last, so it must
 * run before them, and a figure outside the frustum throws no shadow either.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Drawing.Models;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>Draws all figures: each look in one call, however many wear it, with limbs posed by the graphics driver.</summary>
public sealed class FigurePainter(ModelLibrary library, Animations animations) : IDisposable
{
    private const float Height = 1.8f;
    private const float FarAway = 10_000f;

    // From head to foot, on the screen: a crowd must come nearer than a few people before its details are drawn.
    private const float LeastPixelsForDetail = 34f;
    private const float MorePixelsForEach = 0.2f;
    private const float LeastPixelsForOutline = 75f;
    private const float LeastPixelsForLimbs = 14f;
    private const float MoreForLimbsForEach = 0.01f;

    /// <summary>
    /// Also keeps null for pairs that could not be made, while _kinds holds only usable ones, so
    /// the loops over it need no check.
    /// </summary>
    private readonly Dictionary<(string Skeleton, string Animations), FigureKind?> _known = [];
    private readonly List<FigureKind> _kinds = [];
    private readonly List<ShownFigure> _shown = [];
    private readonly Throng _throng = new();
    private readonly Throng _throngShadows = new();

    /// <summary>
    /// Animator and look are fetched once and kept in the list, so a later change of either is not
    /// noticed until the model is removed and added again.
    /// </summary>
    internal void Add(Model model)
    {
        if (model.Data?.Figure is { } figure && KindOf(figure) is { } kind)
        {
            _shown.Add(new ShownFigure(model, model.Object.GetAbove<Animator>(), kind, kind.LookOf(model.Data), figure.Size));
        }
    }

    internal void Remove(Model model) => _shown.RemoveAll(shown => shown.Model == model);

    /// <summary>Finds out who is in view, and in which pose. The larger the crowd was last time, the fewer details everybody gets.</summary>
    /// <returns>How large it is now.</returns>
    internal int Prepare(Frustum frustum, in View view, Vector3 sun, int crowd)
    {
        foreach (var kind in _kinds)
        {
            foreach (var mesh in kind.Meshes)
            {
                mesh.Clear();
            }

            foreach (var mesh in kind.Shadows)
            {
                mesh.Clear();
            }
        }

        _throng.Begin(view.Position);
        // A throng leaves out sides that look away from its eye. With the eye far off along the
        // sun's direction, the sides turned that way remain.
        _throngShadows.Begin(view.Position + (sun * FarAway));
        // With a crowd of 200, details start at 34 + 200 × 0.2 = 74 pixels and limbs at 14 + 200 ×
        // 0.01 = 16. A figure of 50 pixels then gets the coarse mesh, one of 15 becomes boxes.
        var detail = LeastPixelsForDetail + (crowd * MorePixelsForEach);
        var limbs = LeastPixelsForLimbs + (crowd * MoreForLimbsForEach);
        var seen = 0;
        // The span looks straight into the list's storage, so nothing may be added to or removed
        // from the list during this loop.
        foreach (ref readonly var shown in CollectionsMarshal.AsSpan(_shown))
        {
            var world = shown.Model.Object.World;
            var place = world.Translation;
            if (frustum.Sees(place with { Y = place.Y + (Height / 2) }, Height))
            {
                seen++;
                var pixels = view.PixelsPerMetre(place) * Height;
                Add(shown, world, pixels, pixels >= detail, pixels >= limbs);
            }
        }

        // Sending has to wait until here: HeldIn may have added a new mesh to a kind during the
        // loop above.
        foreach (var kind in _kinds)
        {
            foreach (var mesh in kind.Meshes)
            {
                mesh.Send();
            }

            foreach (var mesh in kind.Shadows)
            {
                mesh.Send();
            }
        }

        // A throng sends by itself only when its arrays are full; this sends the rest.
        _throng.Send();
        _throngShadows.Send();
        return seen;
    }

    internal void Draw(ShaderProgram program)
    {
        foreach (var kind in _kinds)
        {
            // Row numbers count within one kind's own bank, so its texture must be set before its
            // meshes are drawn.
            program.SetTexture("poses", 2, kind.Poses.Texture);
            foreach (var mesh in kind.Meshes)
            {
                mesh.Draw();
            }
        }
    }

    /// <summary>Those of whom little is seen need no posing by the driver.</summary>
    internal void DrawThrong() => _throng.Draw();

    internal void DrawThrongShadows() => _throngShadows.Draw();

    internal void DrawShadows(ShaderProgram program)
    {
        foreach (var kind in _kinds)
        {
            program.SetTexture("poses", 2, kind.Poses.Texture);
            foreach (var mesh in kind.Shadows)
            {
                mesh.Draw();
            }
        }
    }

    public void Dispose()
    {
        _throng.Dispose();
        _throngShadows.Dispose();
        foreach (var kind in _kinds)
        {
            kind.Dispose();
        }
    }

    private void Add(in ShownFigure shown, in Matrix4x4 world, float pixels, bool isNear, bool hasLimbs)
    {
        var animator = shown.Animator;
        var (clip, poses) = (animator?.Clip, shown.Kind.Poses);
        var (row, next, between) = poses.RowsAt(clip, animator?.ClipTime ?? 0);
        // The driver gets only two rows, so a blend runs from the old clip's row to the nearer row
        // of the new one: at 0.3 between them that is row, at 0.5 it is next. Blend then replaces
        // the fraction.
        if (animator is { ClipBefore: { } before, Blend: var blend })
        {
            (row, next, between) = (poses.RowsAt(before, animator.TimeBefore).Row, between < 0.5f ? row : next, blend);
        }

        // Only the height scale and the heading on the ground are passed on; a model's tilt is
        // lost.
        var size = new Vector3(world.M21, world.M22, world.M23).Length() * shown.Size;
        var ahead = Vector2.Normalize(new Vector2(world.M31, world.M33));
        // The pose below packs row and fraction into one number. The limit of 0.99 keeps row 7 at
        // 7.99 at most, as 8 would name another row.
        var place = new Vector4(world.Translation, size);

        // Nobody sees from afar that a pose is a fortieth of a second old.
        var pose = new Vector4(ahead, row + (isNear ? Math.Clamp(between, 0, 0.99f) : 0), next);
        var tint = shown.Model.Material?.Tint ?? default;
        var tinted = new Vector4(tint.R, tint.G, tint.B, tint.A) / 255f;
        if (isNear)
        {
            shown.Kind.Shadows[pixels >= LeastPixelsForOutline ? 0 : 1].Add(place, pose, tinted);
        }
        else
        {
            // Boxes use row alone, without any blending.
            AddBox(_throngShadows, shown.Kind.Outline, poses, row, place, ahead);
        }

        if (isNear || hasLimbs)
        {
            (isNear ? shown.Look.Near : shown.Look.Far).Add(place, pose, tinted);
            shown.Kind.HeldIn(clip)?.Add(place, pose, tinted);
            return;
        }

        foreach (var box in shown.Look.Simple)
        {
            AddBox(_throng, box, poses, row, place, ahead);
        }
    }

    private static void AddBox(Throng throng, LimbBox box, PoseBank poses, int row, Vector4 place, Vector2 ahead)
    {
        // A box on a single limb uses one placement for both ends; the outline, from hips to head,
        // needs two and so leans with the body.
        var lower = new Placement(poses.LimbAt(row, box.Limb), place, ahead);
        throng.Add(box, lower, box.TopLimb == box.Limb ? lower : new Placement(poses.LimbAt(row, box.TopLimb), place, ahead));
    }

    private FigureKind? KindOf(Figure figure)
    {
        var key = (figure.Skeleton, figure.Animations);
        if (!_known.TryGetValue(key, out var kind))
        {
            if (library.Find(figure.Skeleton) is { } body && animations.Find(figure.Animations) is { } clips)
            {
                kind = new FigureKind(body, clips, library);
                _kinds.Add(kind);
            }

            // Failures are stored too, so a missing body or clip set is looked for only once.
            _known.Add(key, kind);
        }

        return kind;
    }

    private readonly record struct ShownFigure(Model Model, Animator? Animator, FigureKind Kind, FigureLook Look, float Size);
}
