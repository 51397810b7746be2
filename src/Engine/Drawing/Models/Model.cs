using Gatehouse.Engine.Drawing.World;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>Shows a model of content/models. Its moving parts become children of the object, under their names.</summary>
public sealed class Model : Component
{
    private const string KeepsItsLook = "shadow";

    private ModelLibrary? _library;
    private ModelPainter? _painter;
    private string _name = "";

    /// <summary>Folder, slash, name: "Prison/Zones/BED/BED_02".</summary>
    [Field]
    public string Name
    {
        get => _name;
        set
        {
            if (_name != value)
            {
                _name = value;
                Build();
            }
        }
    }

    /// <summary>A look over the own colours, or none. Parts whose name contains "shadow" keep theirs.</summary>
    public Material? Material { get; set; }

    /// <summary>What the file says, or none while there is no such model.</summary>
    public ModelData? Data { get; private set; }

    /// <summary>The scene object of each part of <see cref="Data"/>, the first being this one.</summary>
    public IReadOnlyList<SceneObject> PartObjects { get; private set; } = [];

    /// <summary>The look of one part at this moment.</summary>
    internal Material? MaterialOf(ModelPart part) =>
        Material is not null && part.Name.Contains(KeepsItsLook, StringComparison.OrdinalIgnoreCase) ? null : Material;

    protected override void OnActivate() => _painter?.Add(this);

    protected override void OnDeactivate() => _painter?.Remove(this);

    [Inject]
    private void Use(ModelLibrary library)
    {
        _library = library;
        Build();
    }

    [Inject(Optional = true)]
    private void Show(ModelPainter? painter) => _painter = painter;

    private void Build()
    {
        if (_library is null)
        {
            return;
        }

        foreach (var old in PartObjects.Skip(1).Where(part => part.Components.Count == 0))
        {
            old.Destroy();
        }

        Data = _name.Length > 0 ? _library.Find(_name) : null;
        var objects = new List<SceneObject>();
        foreach (var part in Data?.Figure is null ? Data?.Parts ?? [] : Data.Parts.Take(1))
        {
            objects.Add(part.Parent < 0 ? Object : FindOrAdd(objects[part.Parent], part));
        }

        PartObjects = objects;
        if (IsActive)
        {
            _painter?.Remove(this);
            _painter?.Add(this);
        }
    }

    // A scene file may have given the part's object components, and a copied object has its parts already.
    private static SceneObject FindOrAdd(SceneObject parent, ModelPart part)
    {
        if (parent.Find(part.Name) is { } found)
        {
            found.Position = found.Position == default ? part.Pivot : found.Position;
            found.Rotation = found.Rotation.IsIdentity ? part.Turn : found.Rotation;
            return found;
        }

        var added = new SceneObject(part.Name) { Position = part.Pivot, Rotation = part.Turn, Active = !part.StartsOff };
        added.SetParent(parent, keepWorldPlace: false);
        return added;
    }
}
