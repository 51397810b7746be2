/*
 * Turns the start and end of timetable entries into calls to the systems concerned.
 * ScheduleService raises Started and Ended with the id of an entry, and one switch for each picks
 * what to do. Both handlers then refresh the views of the supplies and see to the activity in the
 * header. Entries may overlap, so an ending is checked against what is still active.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers.Chefs;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from the timetable.</summary>
public sealed class ScheduleEvents(
    ScheduleService schedule,
    TimeService time,
    PrisonersSystem prisoners,
    WorkerChefsSubSystem cooks,
    EntranceService entrance,
    ConsumablesSystem consumables,
    FoodService food,
    ClothesService clothes,
    DoorsService doors,
    PrisonHeader header) : IInitializable
{
    /// <summary>Seconds in which everybody gets to his cell.</summary>
    private const float LockUpDelay = 5;

    public void Initialize()
    {
        schedule.Started += OnScheduleStarts;
        schedule.Ended += OnScheduleEnds;
    }

    private void OnScheduleStarts(string id)
    {
        switch (id)
        {
            case Activities.Entrance:
                entrance.SpawnBus();
                break;
            case Activities.Exit:
                prisoners.LeaveInfirmaryLine();
                prisoners.CheckPrisonersSentences();
                break;
            // Both entries close the doors, so when sleep follows the hour in the cell the call is
            // made a second time.
            case Activities.Cell or Activities.Sleep:
                doors.CloseAllCellDoors(LockUpDelay);
                prisoners.LeaveInfirmaryLine();
                break;
            case Activities.Eat:
                food.OnEatTimeStarts();
                prisoners.OnEatTimeStarts();
                prisoners.LeaveInfirmaryLine();
                break;
            case Activities.Laundry:
                // Each danger level among the present prisoners is passed once, in the order of
                // the enum: five prisoners of two levels give two entries, no prisoners give none.
                clothes.OnLaundryTimeStarts(prisoners.Prisoners.Select(static prisoner => prisoner.Danger).Distinct().Order());
                break;
            case Activities.DeliverClothes:
                clothes.OnDeliveryTimeStarts();
                break;
            case Activities.Shower:
                clothes.OnShowerTimeStarts();
                prisoners.OnShowerTimeStarts();
                break;
        }

        // Reached by every id, also by one without a case above, such as Cook.
        header.SetNewActivity(id);
        consumables.RefreshViews();
    }

    private void OnScheduleEnds(string id)
    {
        // If Cell ends while Sleep is active, the guard fails and the doors stay shut. They open
        // only when neither is active at the current game time, so the ended entry must no longer
        // count as active by then.
        switch (id)
        {
            // The hour in the cell leads over to sleep, and sleep to the next one.
            case Activities.Cell or Activities.Sleep when !IsOn(Activities.Cell) && !IsOn(Activities.Sleep):
                doors.OpenAllCellDoors();
                break;
            case Activities.Cook:
                food.OnCookTimeEnds();
                break;
            case Activities.Eat:
                food.OnEatTimeEnds();
                cooks.OnServeTimeEnds();
                break;
            case Activities.Shower:
                clothes.OnShowerTimeEnds();
                break;
        }

        consumables.RefreshViews();

        // Something else may have begun earlier and still go on.
        if (schedule.ScheduleEntries.Values.LastOrDefault(entry => entry.PrisonerActivity && entry.IsActive(time.GameTime)) is { } present)
        {
            // Of several active prisoner activities the last in ScheduleEntries is shown,
            // whichever began last. With none, the header keeps what it has.
            header.SetNewActivity(present.Id);
        }
    }

    private bool IsOn(string id) => schedule.IsScheduleEventActive(id, time.GameTime);
}
