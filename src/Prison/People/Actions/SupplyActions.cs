/*
 * Moves goods into and out of the stock of zones, and lets machines ask how much is there. The
 * stock is a zone's ConsumableController, reached through the person's target zone, his slot or a
 * service that knows the room. Where the zone or its stock is missing, the changes do nothing and
 * the Has conditions answer no. The two conditions about showers and dining rooms ask whether no
 * room has space left, so for them missing rooms mean yes.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Actions;

/// <summary>Makes the kitchen his target zone.</summary>
public sealed class AssignKitchen : PeopleAction
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override void Act(PeopleController person, StateMachine machine)
    {
        // Without a kitchen his target zone stays what it was, so a later question about the
        // assigned area still concerns the old zone.
        if (_food.Kitchen is { } kitchen)
        {
            person.Area.AssignTargetZone(kitchen.Id);
        }
    }
}

/// <summary>Adds what he has made at his slot to the consumables of the room.</summary>
public sealed class AddConsumable : PeopleAction
{
    /// <summary>
    /// The slot belongs to a zone inside the room, and the stock is kept by the room, hence the
    /// step up to ParentZone. If a link of this chain is null, nothing is added.
    /// </summary>
    protected override void Act(PeopleController person, StateMachine machine) =>
        person.Slots.Slot?.OwnerZone.Hierarchy.ParentZone?.Consumable.ConsumableController?.Add(1);
}

public sealed class RemoveFromConsumable : PeopleAction
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// One unit is taken unless the machine file says otherwise.
    /// </summary>
    [Field]
    public Parameter<int> Quantity { get; init; } = 1;

    /// <summary>
    /// Takes from his target zone, whereas AddConsumable goes by his slot, so the two reach the
    /// same stock only if both lead to the same room.
    /// </summary>
    protected override void Act(PeopleController person, StateMachine machine) =>
        _zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController?.Remove(Quantity.In(machine));
}

public sealed class HasStockOnAssignedArea : PeopleCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        _zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController is { Quantity: > 0 };
}

public sealed class HasMaxStockOnAssignedArea : PeopleCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// With a maximum of 10, a stock of 10 gives yes and 9 gives no. A zone without stock is not
    /// full, so it gives no as well.
    /// </summary>
    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        _zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController is { } stock && stock.Quantity >= stock.MaxQuantity;
}

public sealed class HasStockOnKitchen : PeopleCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        _food.Kitchen?.Consumable.ConsumableController is { Quantity: > 0 };
}

public sealed class HasStockOnLaundry : PeopleCondition
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        _clothes.LaundryZone?.Consumable.ConsumableController is { Quantity: > 0 };
}

/// <summary>Also where there are no showers at all.</summary>
public sealed class AreShowersFullOfStock : PeopleCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// One built room with space is enough for a no: free quantities of 0 and 3 give no, 0 and 0
    /// give yes. Rooms that are unbuilt or have no stock don't count as space.
    /// </summary>
    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        !_zones.FindByZoneType(ZoneType.Bathroom).Any(static room => room is { IsBuilt: true, Consumable.ConsumableController.FreeQuantity: > 0 });
}

/// <summary>Also where there is no dining room at all.</summary>
public sealed class IsEveryDinningRoomFull : PeopleCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    /// <summary>
    /// Follows the same rule as the showers, so a dining room still to be built doesn't keep the
    /// answer from being yes.
    /// </summary>
    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        !_food.FindDinningRooms().Any(static room => room is { IsBuilt: true, Consumable.ConsumableController.FreeQuantity: > 0 });
}
