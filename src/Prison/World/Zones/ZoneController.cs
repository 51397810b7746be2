using Gatehouse.Engine.Logging;
using Gatehouse.Framework.World;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.World.Zones;

/// <summary>A zone of the loaded prison: a sector, a room or a single piece of furniture.</summary>
public class ZoneController
{
    private const float TimeBetweenChecks = 0.5f;

    private float _checkDelay;

    public ZoneController(ZoneModel model, ZonesSystem zones)
    {
        (Model, Zones) = (model, zones);
        Build = new ZoneBuildSubController(this);
        Hierarchy = new ZoneHierarchySubController(this);
        Slots = new ZoneSlotsSubController(this);
        Stats = new ZoneStatsSubController(this);
        Jobs = new ZoneJobsSubController(this);
        Consumable = new ZoneConsumableSubController(this);
    }

    public ZoneModel Model { get; }

    public ZoneBuildSubController Build { get; }

    public ZoneHierarchySubController Hierarchy { get; }

    public ZoneSlotsSubController Slots { get; }

    public ZoneStatsSubController Stats { get; }

    public ZoneJobsSubController Jobs { get; }

    public ZoneConsumableSubController Consumable { get; }

    /// <summary>The line in front of the zone, where it has one.</summary>
    public QueueController? Queue { get; private set; }

    /// <summary>How the zone looks; none before a view is bound.</summary>
    public ZoneView? View { get; private set; }

    public string Id => Model.Id;

    public ZoneType ZoneType => Model.Template.ZoneType;

    public ZoneGroupType GroupType => Model.Template.GroupType;

    /// <summary>A zone counts as built only when everything around it is built, too.</summary>
    public bool IsBuilt => Model.Level >= 1 && IsParentBuilt;

    public bool IsParentBuilt => Hierarchy.ParentZone?.IsBuilt ?? true;

    /// <summary>A sector or a block: it holds cells, and rooms that serve them.</summary>
    public bool IsWing => ZoneType is ZoneType.Sector or ZoneType.Module;

    /// <summary>The danger of the sector around the zone.</summary>
    public Danger DangerType
    {
        get
        {
            if (View is ZoneSectorView sector)
            {
                return sector.DangerType;
            }

            if (Hierarchy.ParentZone is { } parent)
            {
                return parent.DangerType;
            }

            Log.Warning($"Zone {Id} lies in no sector, so no danger belongs to it");
            return Danger.Low;
        }
    }

    /// <summary>Whether the next one in the line finds room inside.</summary>
    public virtual bool ShouldDequeue => HasSlotInChildren(static slot => slot is { IsFree: true, Type: SlotType.Prisoner });

    internal ZonesSystem Zones { get; }

    public void Dispose()
    {
        Build.Dispose();
        Hierarchy.Dispose();
        Slots.Dispose();
        Jobs.Dispose();
        Consumable.UnbindView();
    }

    /// <summary>Goes on where a saved zone stopped.</summary>
    public void Load(int level, BuildJobSaveModel? buildJob)
    {
        Model.Level = level;
        if (IsBuilt)
        {
            View?.ShowLevel(level);
            Hierarchy.ShowChildren();
            Slots.RefreshSlots();
        }

        Build.Load(buildJob);
    }

    public void Tick(float deltaTime)
    {
        Build.Tick(deltaTime);
        View?.Tick(deltaTime);
        if (Queue is not null && GroupType == ZoneGroupType.Container && (_checkDelay += deltaTime) >= TimeBetweenChecks)
        {
            _checkDelay = 0f;
            if (Queue is { IsOpen: true, QueueCount: > 0 } && ShouldDequeue)
            {
                Queue.Dequeue();
            }
        }
    }

    public void BindView(ZoneView view)
    {
        View = view;
        view.VisualLevels = Model.Template.VisualLevels;
        view.ShowLevel(Model.Level);
        if (IsBuilt)
        {
            Hierarchy.ShowChildren();
        }

        Slots.RefreshSlots();
        if (view.QueueView is { } line)
        {
            Queue = new QueueController(line);
            Queue.Open();
        }

        Consumable.BindView(view.ConsumableView);
    }

    /// <summary>The slots of the zone and of the built zones right inside it.</summary>
    public List<SlotController> GetSlotsInChildren(Func<SlotController, bool> filter)
    {
        var found = Slots.FindSlots(filter);
        foreach (var child in Hierarchy.Children)
        {
            if (child.IsBuilt)
            {
                found.AddRange(child.Slots.FindSlots(filter));
            }
        }

        return found;
    }

    public bool HasSlotInChildren(Func<SlotController, bool> filter)
    {
        if (Slots.HasSlot(filter))
        {
            return true;
        }

        foreach (var child in Hierarchy.Children)
        {
            if (child.IsBuilt && child.Slots.HasSlot(filter))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>How many prisoners the zone and the built ones inside it hold. Its own places count built or not.</summary>
    public int CalculateTotalCapacity()
    {
        var capacity = Model.Template.Capacity;
        foreach (var child in Hierarchy.Children)
        {
            capacity += child.IsBuilt ? child.CalculateTotalCapacity() : 0;
        }

        return capacity;
    }

    /// <summary>How far the zones inside are, from 0 to 1.</summary>
    public float CalculateZoneProgress()
    {
        var (levels, all) = (0, 0);
        foreach (var child in Hierarchy.Children)
        {
            levels += child.Model.Level;
            all += child.Model.Template.MaxLevel;
        }

        return all == 0 ? 0f : (float)levels / all;
    }

    public ZoneController? GetNextZoneInHierachy() => Hierarchy.Sibling(1);

    public ZoneController? GetPreviousZoneInHierachy() => Hierarchy.Sibling(-1);
}
