/*
 * Moves consumables from one room's stock to another's by way of a worker. The GoToStock classes
 * name a room, and the base turns it into the position of its stock; loading and unloading then
 * work on the stocks directly, without checking where he stands. The target zone is read afresh
 * from person.Area at each step, so it has to be assigned before loading and stay the same until
 * he has unloaded.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

/// <summary>Walks to where a room keeps its consumables.</summary>
public abstract class GoToStock : ArriveAt<WorkerController>
{
    [Inject]
    protected ZonesSystem Zones { get; private set; } = null!;

    protected abstract ZoneController? FindRoom(WorkerController person);

    /// <summary>
    /// Null if there is no such room, or if it has no consumable controller.
    /// </summary>
    protected override Vector3? FindPlace(WorkerController person) =>
        FindRoom(person)?.Consumable.ConsumableController?.View.Object.WorldPosition;
}

public sealed class GoToAssignedConsumableSpot : GoToStock
{
    protected override ZoneController? FindRoom(WorkerController person) => Zones.Find(person.Area.TargetZoneId);
}

public sealed class GoToKitchenStock : GoToStock
{
    /// <summary>
    /// Takes the first kitchen found, by the same lookup with which LoadConsumables picks its
    /// source, so walk and load agree when that action is set to Kitchen.
    /// </summary>
    protected override ZoneController? FindRoom(WorkerController person) => Zones.FindFirstByZoneType(ZoneType.Kitchen);
}

public sealed class GoToLaundryStock : GoToStock
{
    protected override ZoneController? FindRoom(WorkerController person) => Zones.FindFirstByZoneType(ZoneType.Laundry);
}

public sealed class IsCarryingConsumables : PeopleCondition<WorkerController>
{
    protected override bool IsTrue(WorkerController person, StateMachine machine) => person.Consumable.IsCarrying;
}

/// <summary>Loads what his target zone has room for.</summary>
public sealed class LoadConsumables : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>The kind of the room that has it.</summary>
    [Field]
    public ZoneType UniqueTypeZoneToRemoveConsumables { get; init; }

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (_zones.FindFirstByZoneType(UniqueTypeZoneToRemoveConsumables)?.Consumable.ConsumableController is { } source)
        {
            // The target's stock is passed on even when it is null, because the zone is missing or
            // has none; only a missing source prevents the call.
            person.Consumable.Load(source, _zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController);
        }
    }
}

public sealed class UnloadConsumables : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        // Without a stock in the target zone Unload isn't called, and he keeps what he carries.
        if (_zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController is { } target)
        {
            person.Consumable.Unload(target);
        }
    }
}

/// <summary>What he carries is not seen until it changes.</summary>
public sealed class HideConsumableView : PeopleAction<WorkerController>
{
    protected override void Act(WorkerController person, StateMachine machine) => person.Consumable.View?.Hide();
}

/// <summary>Shows over his head that he has made something.</summary>
public sealed class ShowConsumableGenerated : PeopleAction<WorkerController>
{
    /// <summary>
    /// Inactive objects are searched too, so the widget is found even while it is switched off.
    /// </summary>
    protected override void Act(WorkerController person, StateMachine machine) =>
        person.View!.Object.GetBelow<AddConsumableView>(includeInactive: true)?.ShowWidget(1);
}
