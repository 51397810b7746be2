using Gatehouse.Engine;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Vehicles;

/// <summary>Everybody has got off the bus. The first of them stands for the group.</summary>
public readonly record struct PrisonersGroupSpawnedFromBus(PrisonerController PrisonerInGroup) : IMessageBusEvent;

/// <summary>Brings new prisoners by bus, as many as find room.</summary>
public sealed class EntranceService(
    PrisonersSystem prisoners, PrisonLevelsSystem levels, ZonesSystem zones, SectorService sectors, BusSystem buses, MessageBus messages, Chance chance)
{
    private static readonly Danger[] Dangers = Enum.GetValues<Danger>();

    public BusView SpawnBus() => buses.Spawn("prisoners", SpawnPrisonersFromBus);

    /// <summary>Makes a busload of new prisoners, who wait to be put somewhere.</summary>
    public List<PrisonerController> CreatePrisonersForBus()
    {
        var least = levels.LoadedPrisonLevel!.Model.StaticModel.MinPrisonerBus;
        var room = GetMaxPrisonersToReceive();
        var count = chance.Next(Math.Min(least, room), room + 1);
        var group = new List<PrisonerController>();
        while (group.Count < count && prisoners.Create(GetRandomDanger()) is { } prisoner)
        {
            group.Add(prisoner);
        }

        return group;
    }

    /// <summary>Brings a busload straight into their cells.</summary>
    public void PutBusloadIntoCells()
    {
        foreach (var prisoner in CreatePrisonersForBus())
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

    /// <summary>Opened while the bus is due, the game sends it again for those who had no cell yet. A day still brings one busload at most.</summary>
    private int GetMaxPrisonersToReceive()
    {
        var queue = zones.FindFirstByZoneType(ZoneType.Reception)?.Queue;
        var cells = zones.FindByZoneType(ZoneType.Module).Sum(static block => block.Stats.TotalCapacity);
        var room = Math.Min((queue?.Capacity ?? 0) - (queue?.QueueCount ?? 0), cells - Dangers.Sum(prisoners.CalculatePrisonersCountByType));
        var today = prisoners.Prisoners.Count(static prisoner => prisoner.PrisonerModel.DaysInPrison == 0);
        return Math.Max(0, Math.Min(room, levels.LoadedPrisonLevel!.Model.StaticModel.MaxPrisonerBus - today));
    }

    private Danger GetRandomDanger() => chance.Pick(Array.FindAll(
        Dangers, danger => prisoners.CalculatePrisonersCountByType(danger) < sectors.GetMaxCapacityByDanger(danger)));
}
