using System.Globalization;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World;
using Gatehouse.Framework.World.Machines;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.World.Zones;

/// <summary>A zone of a prison as one sees it: the look of its present level, with the slots in it.</summary>
public class ZoneView : Component
{
    private const string StepName = "Step_";

    private PrefabCollectionLoader? _looks;
    private SceneObject[] _steps = [];
    private Fsm? _fsm;
    private bool _isPlaceholder;

    [Field]
    public string TemplateId { get; set; } = "";

    /// <summary>The zone's level before any save says otherwise.</summary>
    [Field]
    public int InitialLevel { get; set; }

    [Field]
    public QueueView? QueueView { get; set; }

    [Field]
    public ConsumableView? ConsumableView { get; set; }

    [Field]
    public ZoneZoomePoint? ZoomPoint { get; set; }

    [Field]
    public FxPoint? FxPoint { get; set; }

    [Field]
    public SceneObject? EntryPoint { get; set; }

    [Field]
    private readonly string _prefabFolder = "";

    [Field]
    private readonly string _prefabPrefix = "";

    [Field]
    private readonly SceneObject? _buildIndicatorPivot = null;

    [Inject]
    private readonly Templates _templates = null!;

    [Inject]
    private readonly ModelLibrary _models = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <summary>The slots in the zone: those of the zone itself first, then those of its present look.</summary>
    public List<SlotView> Slots { get; } = [];

    /// <summary>Whoever stands in the zone.</summary>
    public List<TouchBody> PeopleInside { get; } = [];

    /// <summary>The name of its object. Saves know the zone by it.</summary>
    public string Id => Object.Name;

    public ZoneView? ParentZoneView => Object.Parent?.GetAbove<ZoneView>();

    /// <summary>The object that shows the zone's present level.</summary>
    public SceneObject? CurrentInstance => _looks?.InstanceInScene.OrNone();

    /// <summary>The look of each level, where it isn't the level's own. Further levels go on counting from the last one.</summary>
    public int[] VisualLevels { get; set; } = [];

    /// <summary>Where signs over the zone stand.</summary>
    public SceneObject BuildIndicatorPivot => _buildIndicatorPivot.OrNone() ?? Object;

    public void Initialize()
    {
        _looks = new PrefabCollectionLoader(_prefabFolder, _prefabPrefix, Object, _templates, _models, _scenes);
        Slots.Clear();
        Slots.AddRange(Object.Children.Select(child => child.Get<SlotView>()).OfType<SlotView>());
    }

    public void Dispose()
    {
        PeopleInside.Clear();
        _looks?.Unload();
        _fsm = null;
    }

    public void ShowLevel(int level)
    {
        ShowLook(LookOf(level), isBuilt: level > 0);
        _fsm = CurrentInstance?.Get<Fsm>();
        _fsm?.Initialize();
        _fsm?.Enable();
        PostLevelInstantiated();
    }

    public void ShowBuilding()
    {
        ShowLook("Building", isBuilt: false);
        _fsm = null;
        _steps = [.. CurrentInstance?.Children.Where(part => part.Name.StartsWith(StepName, StringComparison.Ordinal)) ?? []];
    }

    /// <summary>Lets the building site grow: the parts of its model that are steps appear one after the other.</summary>
    /// <param name="progress">From 0 to 1.</param>
    public void ShowProgress(float progress)
    {
        for (var i = 0; i < _steps.Length; i++)
        {
            _steps[i].Active = progress * (_steps.Length + 1) >= i + 1;
        }
    }

    /// <summary>Shows what the first level would put here. Nobody can use it, and it is in nobody's way.</summary>
    public void ShowPlaceholder()
    {
        foreach (var blocks in _looks?.Load(LookOf(1))?.GetAllBelow<GroundBlocks>() ?? [])
        {
            blocks.Enabled = false;
        }

        _isPlaceholder = true;
        SetMaterial(Material.Placeholder);
    }

    public void HidePlaceholder()
    {
        if (_isPlaceholder)
        {
            ShowLevel(0);
        }
    }

    public void ShowSelectionHighlight() => SetMaterial(Material.Highlight);

    public void HideSelectionHighlight() => SetMaterial(null);

    /// <summary>Lets what stands in the zone move on.</summary>
    public void Tick(float deltaTime)
    {
        if (_fsm is not null && Object.ActiveInHierarchy)
        {
            _fsm.Tick(deltaTime);
        }
    }

    public void OnStartUsing() => _fsm?.SendEvent("USING_STARTED");

    public void OnFinishUsing() => _fsm?.SendEvent("USING_FINISHED");

    /// <summary>How far along the ray it meets what stands here, or the mark of the empty place.</summary>
    public float? Hit(Ray ray) => CurrentInstance?.GetAllBelow<Model>()
        .Min(model => model.Data?.Bounds.Transform(model.Object.World).Hit(ray.Origin, ray.Direction));

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;

    protected override void OnCreate()
    {
        if (Object.Get<BoxCollider>() is { IsTrigger: true } area)
        {
            area.Entered += PeopleInside.Add;
            area.Left += body => PeopleInside.Remove(body);
        }
    }

    protected virtual void PostLevelInstantiated()
    {
    }

    private string LookOf(int level)
    {
        var look = level < 1 || VisualLevels.Length == 0 ? level : VisualLevels.At(level) + Math.Max(0, level - VisualLevels.Length);
        return look.ToString("00", CultureInfo.InvariantCulture);
    }

    private void SetMaterial(Material? material)
    {
        foreach (var model in CurrentInstance?.GetAllBelow<Model>(includeInactive: true) ?? [])
        {
            model.Material = material;
        }
    }

    private void ShowLook(string suffix, bool isBuilt)
    {
        ConsumableView?.Object.Active = isBuilt;
        if (_isPlaceholder)
        {
            _looks?.Unload();
            _isPlaceholder = false;
        }

        foreach (var slot in SlotsBelow(CurrentInstance))
        {
            Slots.Remove(slot);
        }

        Slots.AddRange(SlotsBelow(_looks?.Load(suffix)));
    }

    private static IEnumerable<SlotView> SlotsBelow(SceneObject? look) => look?.GetAllBelow<SlotView>(includeInactive: true) ?? [];
}
