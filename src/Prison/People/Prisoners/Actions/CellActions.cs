/*
 * Gives a prisoner's state machine the steps of his life in a cell: getting one, walking there,
 * using its furniture, sleeping and giving it up. PrisonersSystem assigns and frees the cell, and
 * the other steps reach it through the prisoner. The searches leave their choice in his Slots,
 * where StartSleepProcess reads it, so SearchFreeBed has to come before sleep. Searches, doors and
 * sleep do nothing when the cell or slot they need is missing.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.People.Prisoners.Actions;

public sealed class AssignPrisonerToFreeCell : PrisonerAction
{
    private const string NoCellAvailable = "NO_CELL_AVAILABLE_EXCEPTION";

    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    public override IEnumerable<string> SentEvents => [NoCellAvailable];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (_prisoners.FindFreeCell(person.Danger) is { } cell)
        {
            _prisoners.AssignToCell(person, cell);
        }
        else
        {
            // The machine has to handle this event, as he is left without a cell and nothing here
            // tries again.
            person.SendEvent(NoCellAvailable);
        }
    }
}

public sealed class HasCellAssociated : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.PrisonerModel.HasCellAssociated;
}

public sealed class GoToCell : ArriveAt<PrisonerController>
{
    protected override Vector3? FindPlace(PrisonerController person)
    {
        // Gives no place if he has no cell, no slot is free, or the slot has no view. The slot is
        // only a destination: this step does not assign it to him.
        var place = person.Cell?.FindRandomFreeSlot()?.View?.Position;
        if (place is null)
        {
            Log.Info($"#Entrance# Prisoner {person.Id} has no place in a cell to go to.");
        }

        return place;
    }
}

/// <summary>Takes a free slot at the furniture of his cell.</summary>
public abstract class SearchInCell(bool wantsBed) : PrisonerAction
{
    [Inject]
    private readonly Chance _chance = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (person.Cell is not { } cell)
        {
            return;
        }

        // Set even if no slot turns up below, so his target zone is the cell either way.
        person.Area.AssignTargetZone(cell.Id);
        // The comparison with wantsBed keeps only beds or only other furniture. For other
        // furniture the zone he gave up last is left out: if he has just left A and both A and B
        // are free, only B remains. A bed may be taken again.
        var places = cell.GetSlotsInChildren(slot =>
            slot is { IsFree: true, Type: SlotType.Use } && (slot.OwnerZone.ZoneType == ZoneType.Bed) == wantsBed
            && (wantsBed || slot.OwnerZone.Id != person.Slots.LastSlotId));
        if (_chance.Pick(places) is { } place)
        {
            person.Slots.AssignSlot(place);
        }
    }
}

public sealed class SearchCellZone() : SearchInCell(wantsBed: false);

public sealed class SearchFreeBed() : SearchInCell(wantsBed: true);

public sealed class FreePrisonerFromCell : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _prisoners.FreeFromCell(person);
}

public sealed class OpenCellDoor : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.Cell?.OpenDoor();
}

public sealed class CloseCellDoor : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.Cell?.CloseDoor();
}

/// <summary>Nobody has to be in his cell now.</summary>
public sealed class IsFree : PrisonerCondition
{
    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly TimeService _time = null!;

    /// <summary>
    /// Both activities have to be off; either one alone keeps him in his cell.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        !_schedule.IsScheduleEventActive(Activities.Cell, _time.GameTime) && !_schedule.IsScheduleEventActive(Activities.Sleep, _time.GameTime);
}

/// <summary>Sleeps until the timetable wakes everybody.</summary>
public sealed class StartSleepProcess : PrisonerAction
{
    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly TimeService _time = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (person.Slots.Slot is { } slot)
        {
            // The time left is in game time, while a job runs in real seconds, hence the
            // conversion.
            person.Use(slot.OwnerZone, _time.ConvertUnifiedDurationToRealSeconds(GetTimeLeft(_time.GameTime)));
        }
    }

    /// <summary>The windows of a night follow each other: from the one that is on, all that are left.</summary>
    private int GetTimeLeft(int now)
    {
        var left = 0;
        var isOn = false;
        foreach (var (starts, ends) in _schedule.GetScheduleEntry(Activities.Sleep)?.ScheduleTimes ?? [])
        {
            // Only the first window that contains now, both ends included, is cut short; later
            // ones count in full and earlier ones not at all. With 60 minutes left of the first
            // window and a second of 360, the sum is 420. If now lies in no window, or there is no
            // entry for sleep, it stays 0.
            var isCurrent = !isOn && starts <= now && now <= ends;
            isOn |= isCurrent;
            left += isOn ? UnifiedTime.ToMinutes(UnifiedTime.CalculateDuration(isCurrent ? now : starts, ends)) : 0;
        }

        return UnifiedTime.FromMinutes(left);
    }
}
