using System.Numerics;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>A part of a shown model, or a square of it, and where it was when last looked at.</summary>
internal sealed class ModelPiece(Model model, ModelPart part, PartMesh mesh, SceneObject target)
{
    // A piece that starts and stops all the time isn't worth merging each time.
    private const float FirstRest = 0.5f;
    private const float LongestRest = 60f;

    private float _stillFor;
    private float _restWanted = FirstRest;

    public PartMesh Mesh { get; } = mesh;

    public Matrix4x4 Place { get; private set; } = target.World;

    public Material? Material { get; private set; } = model.MaterialOf(part);

    public bool IsShown { get; private set; } = target.ActiveInHierarchy;

    /// <summary>The blocks it is merged into while it stands still.</summary>
    public List<StillBlock> Blocks { get; } = [];

    public Box Bounds => Mesh.Bounds.Transform(Place);

    public bool CanBeMerged => IsShown && Material is not { Opacity: < 1 } && _stillFor >= _restWanted;

    /// <summary>New pieces are merged at once: most never move.</summary>
    public void Rest() => _stillFor = _restWanted;

    /// <summary>Looks whether anything has changed; answers false when nothing has.</summary>
    public bool Refresh(float seconds)
    {
        var (shown, place, material) = (target.ActiveInHierarchy, target.World, model.MaterialOf(part));
        if (shown == IsShown && material == Material && place == Place)
        {
            _stillFor += seconds;
            return false;
        }

        // A new look alone doesn't make it move.
        if (shown != IsShown || place != Place)
        {
            // What was hidden for long and appears where it was, as a room does while it is built, rests already.
            var rests = shown && place == Place && _stillFor >= _restWanted;
            _restWanted = _stillFor > _restWanted ? Math.Min(_restWanted * 2, LongestRest) : _restWanted;
            _stillFor = rests ? _restWanted : 0;
        }

        (IsShown, Place, Material) = (shown, place, material);
        return true;
    }
}
