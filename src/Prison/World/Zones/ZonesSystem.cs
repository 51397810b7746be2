/*
 * Keeps the zone controllers of a scene under the ids of their views, and is where other code
 * finds them, ticks them and hears of their changes. Create makes or finds the controller for a
 * view, and LinkHierarchy has to come after the Create calls, since it looks parents up by id. The
 * controllers get this object when they are made, reach money, jobs and supplies through its
 * internal properties, and report back through the internal On methods, which raise the public
 * events.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Owns the zones of the loaded prison, in the order in which they stand in its scene: parents first.</summary>
public sealed class ZonesSystem(
    PrisonGameStaticModel gameData,
    ZonesSettings settings,
    CurrencyService currency,
    TimeToGemsService timeToGems,
    JobsSystem jobs,
    ConsumablesSystem consumables,
    MessageBus messages,
    Chance chance)
{
    /// <summary>
    /// Lists the zones in the order of adding, which a plain Dictionary doesn't promise, and gives
    /// Tick access by index.
    /// </summary>
    private readonly OrderedDictionary<string, ZoneController> _zones = [];

    public event Action<ZoneController>? BuildStarted;

    /// <summary>The zone stands, with its new level.</summary>
    public event Action<ZoneController>? BuildFinished;

    /// <summary>The slots in a zone are others than before.</summary>
    public event Action<ZoneController>? SlotsRefreshed;

    public IReadOnlyCollection<ZoneController> ZonesInScene => _zones.Values;

    /// <summary>How many prisoners there is room for.</summary>
    public int TotalCapacity
    {
        get
        {
            // Counted anew at each read, and a zone that isn't built adds nothing: a built one for
            // 4 and an unbuilt one for 6 make 4.
            var capacity = 0;
            foreach (var zone in _zones.Values)
            {
                capacity += zone.IsBuilt ? zone.Model.Template.Capacity : 0;
            }

            return capacity;
        }
    }

    internal ZonesSettings Settings => settings;

    internal CurrencyService Currency => currency;

    internal TimeToGemsService TimeToGems => timeToGems;

    /// <summary>
    /// Set by the container after construction, so it is still null while the constructor runs.
    /// </summary>
    [Inject]
    internal EnergyService Energy { get; private set; } = null!;

    [Inject]
    internal WaterService Water { get; private set; } = null!;

    internal JobsSystem Jobs => jobs;

    internal ConsumablesSystem Consumables => consumables;

    internal MessageBus Messages => messages;

    internal Chance Chance => chance;

    /// <summary>Makes the zone that a view shows, and joins the two. A zone that is there keeps its level.</summary>
    /// <returns>None for a view that is no zone, or of no known kind.</returns>
    public ZoneController? Create(ZoneView view)
    {
        if (view.Id.Length == 0)
        {
            return null;
        }

        // Looked up before anything is added, so an unknown template leaves no half-made zone
        // behind.
        if (!gameData.Zones.TryGetValue(view.TemplateId, out var template))
        {
            Log.Error($"{view.Object.Path}: there is no zone \"{view.TemplateId}\" in game-data.json.{Suggest.For(view.TemplateId, gameData.Zones.Keys)}");
            return null;
        }

        // InitialLevel counts only for a new zone; one that is there already keeps its model.
        if (!_zones.TryGetValue(view.Id, out var zone))
        {
            var model = new ZoneModel(view.Id, template) { Level = view.InitialLevel };
            zone = template.ZoneType switch
            {
                ZoneType.Cell => new CellController(model, this),
                ZoneType.DinningRoom => new DinningRoomController(model, this),
                _ => new ZoneController(model, this),
            };
            _zones.Add(view.Id, zone);
        }
        else if (zone.View is not null)
        {
            // A zone without a view may simply get one; one that still has a view means that an id
            // is used twice. The error stops nothing, and the later view is bound all the same.
            Log.Error($"{view.Object.Path}: another zone is called {view.Id} as well, and will never change");
        }

        zone.BindView(view);
        return zone;
    }

    /// <summary>Lets every zone know what it lies in, so that nothing shows inside one that isn't built.</summary>
    public void LinkHierarchy()
    {
        foreach (var zone in _zones.Values)
        {
            if (zone.View?.ParentZoneView is { } around)
            {
                // A parent that was never made is passed over. The zone joins its parent before
                // its own slots are refreshed.
                Find(around.Id)?.Hierarchy.Add(zone);
            }

            zone.Slots.RefreshSlots();
        }
    }

    public void Dispose()
    {
        foreach (var zone in _zones.Values)
        {
            zone.Dispose();
        }

        // From here on Find gives null, and Create starts again from InitialLevel.
        _zones.Clear();
    }

    public void Tick(float deltaTime)
    {
        // By index, because a foreach would throw if a zone were added during a tick; one added at
        // the end still gets its turn in this pass.
        for (var i = 0; i < _zones.Count; i++)
        {
            _zones.GetAt(i).Value.Tick(deltaTime);
        }
    }

    /// <summary>
    /// The dictionary throws on a null key, so null is answered before it is asked.
    /// </summary>
    public ZoneController? Find(string? id) => id is null ? null : _zones.GetValueOrDefault(id);

    /// <summary>
    /// The result is a list of its own, so zones may come or go while a caller walks through it.
    /// </summary>
    public List<ZoneController> Find(Func<ZoneController, bool> filter) => [.. _zones.Values.Where(filter)];

    public List<ZoneController> FindByZoneType(ZoneType type) => Find(zone => zone.ZoneType == type);

    public List<ZoneController> FindByTemplate(string templateId) => Find(zone => zone.Model.Template.Id == templateId);

    public ZoneController? FindFirstByZoneType(ZoneType type)
    {
        foreach (var zone in _zones.Values)
        {
            if (zone.ZoneType == type)
            {
                return zone;
            }
        }

        return null;
    }

    internal void OnZoneBuildStarted(ZoneController zone)
    {
        // Subscribers run before the message goes out, and one that throws keeps the message from
        // being sent.
        BuildStarted?.Invoke(zone);
        messages.Notify(new ZoneBuildStarted());
    }

    internal void OnZoneBuildFinished(ZoneController zone) => BuildFinished?.Invoke(zone);

    internal void OnSlotsRefreshed(ZoneController zone) => SlotsRefreshed?.Invoke(zone);
}
