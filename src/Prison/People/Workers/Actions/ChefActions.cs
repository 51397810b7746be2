using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

/// <summary>Takes a free slot of the kitchen or its furniture, but none where he was last.</summary>
public sealed class SearchFreeKitchenSlot : SearchFreeSlot
{
    protected override ZoneType Room => ZoneType.Kitchen;

    protected override IReadOnlyList<SlotController> FindPlaces(ZoneController room, Func<SlotController, bool> isFree, string lastZone) =>
        room.GetSlotsInChildren(slot => isFree(slot) && slot.OwnerZone.Id != lastZone);
}

/// <summary>Goes to a cook's slot of the kitchen, also to one that somebody has.</summary>
public sealed class GoToRandomChefSlot : ArriveAt<WorkerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override Vector3? FindPlace(WorkerController person)
    {
        if (_food.Kitchen?.Slots.GetRandomSlot(static slot => slot.Type == SlotType.Chef) is not { } slot)
        {
            return null;
        }

        person.Slots.AssignSlot(slot);
        return slot.View?.Position;
    }
}

public sealed class PayFoodRation : PeopleAction<WorkerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override void Act(WorkerController person, StateMachine machine) => _food.PayFoodRation();
}

/// <summary>Makes the dining room his target zone that has the fewest rations for everybody who eats there.</summary>
public sealed class SearchDinningRoomToDeliver : PeopleAction<WorkerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        person.Area.UnassignTargetZone();
        if (_food.FindDinningRooms().Where(static room => room is { IsBuilt: true, Consumable.ConsumableController.FreeQuantity: > 0 }).MinBy(GetShare) is { } room)
        {
            person.Area.AssignTargetZone(room.Id);
        }
    }

    private static float GetShare(DinningRoomController room)
    {
        var stock = room.Consumable.ConsumableController!;
        return room.Eaters > 0 ? (stock.MaxQuantity - stock.FreeQuantity) / (float)room.Eaters : float.PositiveInfinity;
    }
}

/// <summary>Takes the nearest free counter where the fewest cooks serve for everybody who eats there.</summary>
public sealed class SearchFreeServeSlot : PeopleAction<WorkerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (person.Slots.Slot is null
            && _food.FindDinningRooms().Where(static room => room.IsBuilt)
                .SelectMany(static room => room.GetSlotsInChildren(IsFreeCounter), static (room, counter) => new { Room = room, Counter = counter })
                .OrderBy(place => Vector3.DistanceSquared(place.Counter.View!.Position, person.View!.Position))
                .MaxBy(static place => GetNeed(place.Room)) is { } nearest)
        {
            person.Area.AssignTargetZone(nearest.Room.Id);
            person.Slots.AssignSlot(nearest.Counter);
        }
    }

    private static bool IsFreeCounter(SlotController slot) => slot is { Type: SlotType.Chef, IsFree: true };

    /// <summary>Where nobody serves yet, even a few people come first: they would get nothing at all.</summary>
    private static (bool IsUnserved, float EatersForEachCook) GetNeed(DinningRoomController room)
    {
        var cooks = room.GetSlotsInChildren(static slot => slot is { Type: SlotType.Chef, IsFree: false }).Count;
        return (cooks == 0 && room.Eaters > 0, (float)room.Eaters / Math.Max(cooks, 1));
    }
}
