using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Economy;

/// <summary>Lets the loaded prison live through the time in which nobody played, hour by hour and all at once.</summary>
public sealed class SimulationService(
    TimeService time,
    ScheduleService schedule,
    PrisonLevelsSystem levels,
    ZonesSystem zones,
    PeopleSystem people,
    PrisonersSystem prisoners,
    WorkerBuilderSubSystem builders,
    EntranceService entrance,
    GarbageSystem garbage,
    ProfitsService profits,
    ProfitsCalculatorService calculator,
    Chance chance)
{
    /// <summary>What one cook or janitor gets done.</summary>
    private const int PortionsPerHour = 3;

    /// <summary>The money is not touched; whoever asked decides what becomes of it.</summary>
    /// <param name="seconds">How long the prison was open.</param>
    public SimulationResult Simulate(int seconds)
    {
        var result = new SimulationResult();
        var now = levels.LoadedPrisonLevel!.Model.GameTime;
        var hours = time.ConvertRealDurationToUnifiedDuration(seconds) / UnifiedTime.Hour;

        // Whoever was on his way home is there. Some set off in the hour after that of their release.
        if (WasOn(Activities.Exit))
        {
            LetGo(result);
        }

        // Saves hold nobody who waits for a cell. Whoever came by the last bus has found one meanwhile.
        if (WasOn(Activities.Entrance))
        {
            entrance.PutBusloadIntoCells(now);
        }

        // Saves hold no supplies: there is what the cooks and janitors of the day before have left.
        for (var passed = 0; passed < UnifiedTime.Day; passed += UnifiedTime.Hour)
        {
            LiveOnSupplies(UnifiedTime.AddUnifiedDurationToTime(now, passed));
        }

        Log.Info($"#Simulation# {hours} hours go by from {UnifiedTime.ToReadable24HoursFormat(now)} on");
        for (var hour = 0; hour < hours; hour++)
        {
            var end = UnifiedTime.AddUnifiedDurationToTime(now, UnifiedTime.Hour);
            LiveThroughHour(now, isNewDay: end < now, result);
            now = end;
        }

        levels.Tick(seconds);
        time.Tick(seconds);

        // Only whole hours went by. What was due in the minutes after them, and no longer is, would be a day late.
        if (time.GameTime < now)
        {
            prisoners.OnGameDayElapsed();
        }

        if (HasEnded(Activities.Exit))
        {
            LetGo(result);
        }

        if (HasEnded(Activities.Entrance))
        {
            entrance.PutBusloadIntoCells(now);
        }

        builders.BuildUnwatched(seconds);
        if (hours > 0)
        {
            PutToBed();
            SimulateDirt();
        }

        return result;

        // Within the last two hours: so long it takes until everybody is at home, or in his cell.
        bool WasOn(string activity) => seconds > 0 && Enumerable.Range(1, 2).Any(hours =>
            schedule.IsScheduleEventActive(activity, UnifiedTime.AddUnifiedDurationToTime(now, -hours * UnifiedTime.Hour)));

        bool HasEnded(string activity) => schedule.IsScheduleEventActive(activity, now) && !schedule.IsScheduleEventActive(activity, time.GameTime);
    }

    private void LiveThroughHour(int start, bool isNewDay, SimulationResult result)
    {
        if (isNewDay)
        {
            prisoners.OnGameDayElapsed();
        }

        if (schedule.IsScheduleEventActive(Activities.Exit, start))
        {
            LetGo(result);
        }

        if (schedule.IsScheduleEventActive(Activities.Entrance, start))
        {
            entrance.PutBusloadIntoCells(start);
        }

        LiveOnSupplies(start);
        result.MoneyGenerated += calculator.CalculateIncomePerHour() * profits.TotalMultiplier;
        result.MoneySpent += calculator.CalculateExpensesPerHour();
    }

    private void LetGo(SimulationResult result)
    {
        foreach (var prisoner in prisoners.Prisoners.Where(static prisoner => prisoner.HasFinishedSentence).ToArray())
        {
            result.MoneyGenerated += prisoner.Model.Template.FinalMoney;
            prisoners.ReformPrisoner(prisoner, showAlert: false);
            prisoners.Remove(prisoner);
        }
    }

    /// <summary>Cooks and janitors fill the rooms, prisoners empty them, and all rooms of a kind get on alike.</summary>
    private void LiveOnSupplies(int start)
    {
        var end = UnifiedTime.AddUnifiedDurationToTime(start, UnifiedTime.Hour);
        if (schedule.IsScheduleEventActive(Activities.Cook, start) || schedule.IsScheduleEventActive(Activities.Cook, end))
        {
            var meals = PortionsPerHour * people.Count(PeopleType.Chef);
            ForEachStock(ZoneType.DinningRoom, (stock, rooms) => stock.Add((meals + rooms - 1) / rooms));
        }

        if (IsLastHour(Activities.Eat))
        {
            ForEachStock(ZoneType.DinningRoom, (stock, rooms) => stock.Remove(prisoners.Prisoners.Count / rooms));
        }

        if (schedule.IsScheduleEventActive(Activities.Laundry, start))
        {
            ForEachStock(ZoneType.Bathroom, (stock, rooms) => stock.Add(PortionsPerHour * people.Count(PeopleType.Janitor) / rooms));
        }

        if (IsLastHour(Activities.Shower))
        {
            ForEachStock(ZoneType.Bathroom, (stock, rooms) => stock.Remove(prisoners.Prisoners.Count / rooms));
        }

        // Before that nothing is used up: prisoners who are back in the middle of a meal begin it anew.
        bool IsLastHour(string activity) => schedule.IsScheduleEventActive(activity, start) && !schedule.IsScheduleEventActive(activity, end);
    }

    private void ForEachStock(ZoneType kind, Action<ConsumableController, int> change)
    {
        var rooms = zones.Find(zone => zone.ZoneType == kind && zone.IsBuilt);
        foreach (var room in rooms)
        {
            if (room.Consumable.ConsumableController is { } stock)
            {
                change(stock, rooms.Count);
            }
        }
    }

    private void PutToBed()
    {
        if (!schedule.IsScheduleEventActive(Activities.Sleep, time.GameTime))
        {
            return;
        }

        foreach (var prisoner in prisoners.Prisoners)
        {
            if (prisoner.Cell is { } cell)
            {
                var beds = cell.GetSlotsInChildren(static slot => slot is { IsFree: true, Type: SlotType.Use, OwnerZone.ZoneType: ZoneType.Bed });
                if (chance.Pick(beds) is { View: { } place } bed)
                {
                    prisoner.Slots.AssignSlot(bed);
                    prisoner.Navigation.Teleport(place.Position);
                }

                prisoner.SendEvent("SLEEP_SUB_FSM_ENTER");
            }
        }
    }

    /// <summary>As many slots are clean as the janitors hired are of those who could be.</summary>
    private void SimulateDirt()
    {
        var points = garbage.GarbagesInScene.ToArray();
        var janitors = people.Count(PeopleType.Janitor);
        var mostJanitors = Math.Max(1, people.FindStaticModel(PeopleType.Janitor)?.MaxAmount ?? 1);
        var clean = Math.Min(points.Length * janitors / mostJanitors, points.Length);
        chance.Shuffle<GarbageController>(points);
        for (var i = 0; i < points.Length; i++)
        {
            if (i < clean)
            {
                points[i].CleanGarbage();
            }
            else
            {
                points[i].SetAsDirty();
            }
        }
    }
}
