using Gatehouse.Engine;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Vehicles;

/// <summary>Everybody has got off the bus. The first of them stands for the group.</summary>
public readonly record struct PrisonersGroupSpawnedFromBus(PrisonerController PrisonerInGroup) : IMessageBusEvent;

/// <summary>Brings new prisoners by bus, as many as find room.</summary>
public sealed class EntranceService(
    PrisonersSystem prisoners,
    PrisonLevelsSystem levels,
    ZonesSystem zones,
    SectorService sectors,
    ScheduleService schedule,
    TimeService clock,
    BusSystem buses,
    MessageBus messages,
    Chance chance)
{
    private static readonly Danger[] Dangers = Enum.GetValues<Danger>();

    public BusView SpawnBus() => buses.Spawn("prisoners", SpawnPrisonersFromBus);

    /// <summary>Makes a busload of new prisoners, who wait to be put somewhere.</summary>
    /// <param name="time">When they come, if it isn't now.</param>
    public List<PrisonerController> CreatePrisonersForBus(int? time = null)
    {
        var least = levels.LoadedPrisonLevel!.Model.StaticModel.MinPrisonerBus;
        var room = GetMaxPrisonersToReceive(time ?? clock.GameTime);
        var count = chance.Next(Math.Min(least, room), room + 1);
        var group = new List<PrisonerController>();
        while (group.Count < count && prisoners.Create(GetRandomDanger()) is { } prisoner)
        {
            group.Add(prisoner);
        }

        return group;
    }

    /// <summary>Brings a busload straight into their cells.</summary>
    /// <param name="time">When they come, if it isn't now.</param>
    public void PutBusloadIntoCells(int? time = null)
    {
        foreach (var prisoner in CreatePrisonersForBus(time))
        {
            if (chance.Pick([.. prisoners.FindFreeCells(prisoner.Danger)]) is { } cell)
            {
                prisoners.PutIntoCell(prisoner, cell);
            }

            prisoner.StartThinking();
        }
    }

    private void SpawnPrisonersFromBus(BusView bus)
    {
        var group = CreatePrisonersForBus();
        group.ForEach(bus.Board);
        buses.LetOut(bus, group, bus.LetOut, () =>
        {
            if (group.Count > 0)
            {
                messages.Notify(new PrisonersGroupSpawnedFromBus(group[0]));
            }

            bus.Leave();
        });
    }

    /// <summary>Opened while the bus is due, the game sends it again for those who had no cell yet. Each bus of the day still brings one load at most.</summary>
    private int GetMaxPrisonersToReceive(int time)
    {
        var queue = zones.FindFirstByZoneType(ZoneType.Reception)?.Queue;
        var cells = zones.FindByZoneType(ZoneType.Module).Sum(static block => block.Stats.TotalCapacity);
        var room = Math.Min((queue?.Capacity ?? 0) - (queue?.QueueCount ?? 0), cells - Dangers.Sum(prisoners.CalculatePrisonersCountByType));
        var today = prisoners.Prisoners.Count(static prisoner => prisoner.PrisonerModel.DaysInPrison == 0);
        var load = levels.LoadedPrisonLevel!.Model.StaticModel.MaxPrisonerBus;

        // The lessons send one before the first is due.
        var due = Math.Max(1, schedule.GetScheduleEntry(Activities.Entrance)?.ScheduleTimes.Count(bus => bus.UnifiedTimeStarts <= time) ?? 0);
        return Math.Max(0, Math.Min(room, Math.Min(load, (load * due) - today)));
    }

    private Danger GetRandomDanger() => chance.Pick(Array.FindAll(
        Dangers, danger => prisoners.CalculatePrisonersCountByType(danger) < sectors.GetMaxCapacityByDanger(danger)));
}
