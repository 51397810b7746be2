using Gatehouse.Engine;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Garbage;

/// <summary>All slots where garbage gathers. The more of them are dirty, the less the prisoners' necesities can be met.</summary>
public sealed class GarbageSystem(PrisonGameStaticModel gameData, ZonesSystem zones, TimeService time, Chance chance) : IInitializable
{
    private readonly Dictionary<(string Zone, int Place), GarbageController> _points = [];
    private GarbageStaticModel _template = new();

    public IReadOnlyCollection<GarbageController> GarbagesInScene => _points.Values;

    /// <summary>0 is clean.</summary>
    public int Level { get; private set; }

    /// <summary>Seconds that a janitor sweeps.</summary>
    public float CleaningDuration => _template.CleaningDuration;

    /// <summary>The clock, as minutes since its start.</summary>
    internal int Minutes => (time.Day * UnifiedTime.MinutesInDay) + UnifiedTime.ToMinutes(time.GameTime);

    public void Initialize() => zones.SlotsRefreshed += Register;

    public void LoadPrisonGarbage(string prisonId) => _template = gameData.Garbages.Find(prisonId) ?? _template;

    public void Dispose()
    {
        _points.Clear();
        Level = 0;
    }

    /// <summary>Where it is dirty and nobody is on his way.</summary>
    public IEnumerable<GarbageController> FindPointsToClean() => _points.Values.Where(static point => point is { IsDirty: true, Slot.IsFree: true });

    public GarbageController? Find(SlotController slot) => _points.Values.FirstOrDefault(point => point.Slot == slot);

    public void OnGameMinuteElapsed()
    {
        foreach (var point in _points.Values)
        {
            point.OnGameMinuteElapsed();
        }
    }

    /// <summary>What the dirt takes off the best that a need can be.</summary>
    public int GetCurrentNecesityPenalty(NecesityType need) => Level == 0 ? 0 : need switch
    {
        NecesityType.Hunger => _template.HungerPenaltyLevels.At(Level),
        NecesityType.Hygiene => _template.HygienePenaltyLevels.At(Level),
        NecesityType.Security => _template.SecurityPenaltyLevels.At(Level),
        NecesityType.Fun => _template.FunPenaltyLevels.At(Level),
        NecesityType.Health => _template.HealthPenaltyLevels.At(Level),
        NecesityType.Comfort => _template.ComfortPenaltyLevels.At(Level),
        _ => 0,
    };

    internal int DrawInterval() => _template.ActivateInterval is [var least, var most] ? chance.Next(least, most) : UnifiedTime.MinutesInDay;

    internal void RefreshLevel()
    {
        var dirty = 0;
        foreach (var point in _points.Values)
        {
            dirty += point.IsDirty ? 1 : 0;
        }

        var percentage = _points.Count == 0 ? 0 : 100 * dirty / _points.Count;
        Level = _template.Levels;
        while (Level > 0 && percentage < _template.LevelsThreshold[Level - 1])
        {
            Level--;
        }
    }

    /// <summary>Follows a change of the slots in a zone. A point that stays keeps its dirt.</summary>
    private void Register(ZoneController zone)
    {
        var gone = _points.Keys.Where(key => key.Zone == zone.Id).ToHashSet();
        foreach (var slot in zone.Slots.Slots)
        {
            if (!zone.IsBuilt || slot.View is not GarbageSlotView view)
            {
                continue;
            }

            var key = (zone.Id, view.Id);
            gone.Remove(key);
            if (_points.TryGetValue(key, out var point))
            {
                point.Slot = slot;
            }
            else
            {
                _points[key] = point = new GarbageController(this) { Slot = slot };
            }

            point.Refresh();
        }

        foreach (var key in gone)
        {
            _points.Remove(key);
        }
    }
}
