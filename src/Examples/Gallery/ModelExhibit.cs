/*
 * Shows a model at a size that suits the stand and, if it has a set of animations, lets one choose
 * the body, the movement and the speed. Show and the body stepper set the wanted body and call
 * PutUp, which builds the object, measures it, places it and, for a body that moves, goes on to
 * Move. Move settles which clip to play, fills the stepper and begins. OnCreate has to run before,
 * as it finds out which body goes with which set.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Examples.Gallery;

/// <summary>Puts a model on a stand. What can move does so, as slowly as one likes.</summary>
public sealed class ModelExhibit : Exhibit
{
    // Light, shadows and the haze of the distance are made for things of these sizes.
    private const float SmallestShown = 1.5f;
    private const float LargestShown = 25f;

    private const float Landscape = 60f;
    private const float FlatGround = 1f;

    private static readonly Quaternion ToTheCamera = Angles.ToRotation(new Vector3(0f, 180f, 0f));

    /// <summary>
    /// From a set of animations to the body last shown with it, so that another movement of the set
    /// keeps the same body.
    /// </summary>
    private readonly Dictionary<string, string> _lastBodyOfSet = [];
    /// <summary>
    /// From a body to its set of animations. A body that is not in it stands still and gets no
    /// controls.
    /// </summary>
    private Dictionary<string, string> _setOfBody = [];
    private string _body = "";
    /// <summary>
    /// The movement wished for. It outlasts a change of body, and Move replaces it only if the new
    /// set has no such clip.
    /// </summary>
    private string _move = "";
    /// <summary>
    /// Kept apart from Facts, so that Move can add the length of each new clip to the bare
    /// measures.
    /// </summary>
    private string _measures = "";
    private SceneObject? _shown;

    /// <summary>Who shows the movements of people before somebody else is chosen.</summary>
    [Field]
    private readonly string _firstPerson = "";

    [Field]
    private readonly ExhibitStand _stand = null!;

    /// <summary>What belongs to things that move.</summary>
    [Field]
    private readonly SceneObject _controls = null!;

    [Field]
    private readonly Stepper _bodies = null!;

    [Field]
    private readonly Stepper _moves = null!;

    [Field]
    private readonly Slider _speed = null!;

    [Inject]
    private readonly ModelLibrary _models = null!;

    [Inject]
    private readonly Animations _animations = null!;

    [Inject]
    private readonly SceneFiles _files = null!;

    public override void Show(GalleryItem item)
    {
        if (item.Shelf == Shelf.Moves)
        {
            _move = item.Title;
            // For "a/b/walk" the set is "a/b" and the movement "walk". The body last shown with
            // the set comes first, then any body that uses it, and then an empty name, for which
            // PutUp shows no model.
            _body = _lastBodyOfSet.GetValueOrDefault(item.Folder) ?? _setOfBody.FirstOrDefault(body => body.Value == item.Folder).Key ?? "";
        }
        else
        {
            _body = item.Name;
        }

        PutUp();
    }

    public override void Begin() => _shown?.Get<Animator>()?.Play(_move);

    protected override void OnCreate()
    {
        _setOfBody = FindMovingBodies();
        // Makes this the first body for its set. The name has to be one of the moving bodies, or
        // the lookup throws.
        _lastBodyOfSet[_setOfBody[_firstPerson]] = _firstPerson;
        _bodies.Changed += body =>
        {
            _body = body;
            PutUp();
        };
        _moves.Changed += move =>
        {
            _move = move;
            Move();
        };
        _speed.Changed += SetSpeed;
    }

    protected override void OnDeactivate() => _stand.Clear();

    /// <summary>Every model that can move, with its file of animations: people, and what a prefab gives an animator.</summary>
    private Dictionary<string, string> FindMovingBodies()
    {
        var found = _models.Names.Select(_models.Find).Where(model => model?.Figure is not null).ToDictionary(model => model!.Name, model => model!.Figure!.Animations);
        foreach (var prefab in _files.PrefabNames)
        {
            var components = _files.FindPrefab(prefab)?["components"] as JObject;
            if ((string?)components?["Model"]?["name"] is { } model && (string?)components["Animator"]?["animations"] is { } set)
            {
                // TryAdd keeps what is there: a model's own figure goes before a prefab, and an
                // earlier prefab before a later one.
                found.TryAdd(model, set);
            }
        }

        return found;
    }

    private void PutUp()
    {
        // Done before the check, so that the former model goes away even if the new one cannot be
        // shown.
        _stand.Clear();
        if (_body.Length == 0 || _models.Find(_body) is not { } model)
        {
            Facts = "seen only in the scenes that it belongs to";
            _controls.Active = false;
            return;
        }

        _shown = new SceneObject(_body);
        _shown.Add<Model>().Name = _body;
        var set = _setOfBody.GetValueOrDefault(_body);
        if (set is not null)
        {
            _shown.Add<Animator>().Animations = model.Figure is null ? set : "";
        }

        _measures = Measure(model);
        Facts = _measures;
        Place(_shown, model);
        _controls.Active = set is not null;
        if (set is not null)
        {
            _lastBodyOfSet[set] = _body;
            // Offers only bodies that share this set, so a step to another body can keep the
            // movement.
            _bodies.Show([.. _setOfBody.Where(body => body.Value == set).Select(body => body.Key)], _body);
            // Comes last because it needs the new animator and the new measures.
            Move();
        }
    }

    private void Move()
    {
        var clips = _animations.Find(_setOfBody[_body])!.Clips;

        // Without a wish it does what it does by itself.
        _move = clips.ContainsKey(_move) ? _move : _shown!.Get<Animator>()!.StateName;
        _moves.Show([.. clips.Keys], _move);
        // Each PutUp makes a new animator, which has to be given the slider's speed again.
        SetSpeed(_speed.Value);
        Facts = clips.TryGetValue(_move, out var clip) ? $"{_measures}    moves for {Figure($"{clip.Seconds:0.##}")} s" : _measures;
        Begin();
    }

    private void SetSpeed(float speed)
    {
        if (_shown?.Get<Animator>() is { } animator)
        {
            animator.Speed = speed;
        }
    }

    private static string Measure(ModelData model)
    {
        var size = model.Bounds.Size;
        var (near, far) = (model.Parts.Sum(part => part.Facets.Count), model.Parts.Sum(part => part.FarFacets.Count));
        // Width, depth and height, in that order, as Y points up. The count from afar is left out
        // if it is the same.
        return $"{Figure($"{size.X:0.##} × {size.Z:0.##} × {size.Y:0.##}")} m    {Figure($"{near:N0}")} triangles"
            + (far == near ? "" : $", {Figure($"{far:N0}")} from afar");
    }

    private void Place(SceneObject shown, ModelData model)
    {
        // Of a landscape, what rises from it is worth seeing.
        var isLandscape = MathF.Max(model.Bounds.Size.X, model.Bounds.Size.Z) > Landscape;
        // The box of a landscape takes in only corners of the first part that lie higher than 1;
        // the flat ground would make it far too wide.
        var seen = isLandscape ? Box.Around(CornersOf(model.Parts[0]).Where(corner => corner.Y > FlatGround)) : model.Bounds;
        var largest = MathF.Max(seen.Size.X, MathF.Max(seen.Size.Y, seen.Size.Z));
        // A size of 0.5 is enlarged by 1.5 / 0.5 = 3, one of 100 shrinks by 25 / 100 = 0.25, and
        // one of 10 keeps its scale of 1. An empty box would divide by zero, so it gets 1.
        var scale = largest > 0f ? Math.Clamp(largest, SmallestShown, LargestShown) / largest : 1f;

        // What is made for a hand or a head hangs anywhere; people look north.
        shown.Position = new Vector3(0f, MathF.Max(0f, -model.Bounds.Min.Y) * scale, 0f);
        shown.Rotation = model.Figure is null ? Quaternion.Identity : ToTheCamera;
        shown.Scale = new Vector3(scale);
        // World is read after position, rotation and scale are set and before the stand becomes
        // the parent, so the box matches the object within the stand. A landscape gets no plate.
        _stand.Show(shown, seen.Transform(shown.World), !isLandscape);
    }

    private static IEnumerable<Vector3> CornersOf(ModelPart part) => part.Facets.SelectMany(facet => new[] { facet.A, facet.B, facet.C });
}
