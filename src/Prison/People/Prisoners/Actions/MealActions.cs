/*
 * Takes a prisoner through a meal: checks on the dining room, the line, the counter, a seat and
 * the eating itself. Most steps look up the dining room anew by the prisoner's danger, so they
 * share no reference to it and each copes with its absence. What does carry over is kept on the
 * prisoner: his target zone, his assigned slot and the HasEated flag. An eat slot must be assigned
 * before StartEating, which takes the zone from that slot and the reward from the kitchen.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

public sealed class IsDinningRoomBuild : PrisonerCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _food.FindDinningRoomByDanger(person.Danger) is { IsBuilt: true };
}

/// <summary>Nobody can join a line that is closed either.</summary>
public sealed class IsDinningRoomQueueFull : PrisonerCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    /// <summary>
    /// True unless there is a line that is open and has room. A missing dining room, a missing line
    /// and a closed line therefore answer true as well.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _food.FindDinningRoomByDanger(person.Danger)?.Queue is not { IsOpen: true, IsFull: false };
}

/// <summary>Without a dining room there is nothing that could run out.</summary>
public sealed class IsFoodStock : PrisonerCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    /// <summary>
    /// False only if a consumable controller exists and its quantity is exactly 0. With no room or
    /// no controller the answer is true.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _food.FindDinningRoomByDanger(person.Danger)?.Consumable.ConsumableController is not { Quantity: 0 };
}

public sealed class GoToDinningRoom : ArriveAt<PrisonerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override Vector3? FindPlace(PrisonerController person)
    {
        if (_food.FindDinningRoomByDanger(person.Danger) is not { } room)
        {
            // Null means that there is no place to walk to, and his target zone is left alone.
            return null;
        }

        // The target zone is set even if the room has no view or entry point and the place
        // returned is null.
        person.Area.AssignTargetZone(room.Id);
        return room.View?.EntryPoint?.WorldPosition;
    }
}

public sealed class EnterDinningRoomQueue : PrisonerAction
{
    [Inject]
    private readonly FoodService _food = null!;

    public override IEnumerable<string> SentEvents => ["QUEUE_CANCELED"];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Neither open nor full is tested here. IsDinningRoomQueueFull answers that question
        // beforehand.
        if (_food.FindDinningRoomByDanger(person.Danger)?.Queue is { } queue)
        {
            person.Queue.Enqueue(queue);
        }
    }
}

/// <summary>Takes a free slot in his dining room.</summary>
public abstract class GoToDinningRoomSlot : ArriveAt<PrisonerController>
{
    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly Chance _chance = null!;

    /// <summary>
    /// Tells which slots of the dining room qualify. The test must include being free if that
    /// matters, since FindPlace adds no such check.
    /// </summary>
    protected abstract bool IsWanted(SlotController slot);

    protected override Vector3? FindPlace(PrisonerController person)
    {
        // No dining room gives an empty choice and so no slot. A picked slot without a view is
        // refused too, and is then not assigned.
        if (_chance.Pick(_food.FindDinningRoomByDanger(person.Danger)?.GetSlotsInChildren(IsWanted) ?? []) is not { View: { } place } slot)
        {
            return null;
        }

        // He gets the slot before he sets out, not on arrival, so later steps find it in his
        // Slots.
        person.Slots.AssignSlot(slot);
        return place.Position;
    }
}

public sealed class GoToDinningRoomServeSlot : GoToDinningRoomSlot
{
    protected override bool IsWanted(SlotController slot) => DinningRoomController.Serves(slot);
}

/// <summary>Takes a place at a counter, and stays where he is.</summary>
public sealed class AssignDinningRoomServeSlot : PrisonerAction
{
    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly Chance _chance = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // The view is not checked, unlike in GoToDinningRoomSlot, because he does not walk to the
        // slot.
        if (_chance.Pick(_food.FindDinningRoomByDanger(person.Danger)?.GetSlotsInChildren(DinningRoomController.Serves) ?? []) is { } slot)
        {
            person.Slots.AssignSlot(slot);
        }
    }
}

public sealed class GoToDinningRoomEatSlot : GoToDinningRoomSlot
{
    /// <summary>
    /// The same test as in IsEatSlotFree. Change both together, or the condition may promise a seat
    /// that this step cannot find.
    /// </summary>
    protected override bool IsWanted(SlotController slot) => slot is { IsFree: true, Type: SlotType.Use };
}

public sealed class IsEatSlotFree : PrisonerCondition
{
    [Inject]
    private readonly FoodService _food = null!;

    /// <summary>
    /// The comparison with true turns the null of a missing dining room into false.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _food.FindDinningRoomByDanger(person.Danger)?.HasSlotInChildren(static slot => slot is { IsFree: true, Type: SlotType.Use }) == true;
}

/// <summary>Eats at his table what the kitchen has cooked.</summary>
public sealed class StartEating : PrisonerAction
{
    [Inject]
    private readonly FoodService _food = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Both are needed: the slot tells where he eats, the kitchen what the meal does to his
        // necesities. If either is missing, no job is started.
        if (person.Slots.Slot is { } slot && _food.Kitchen is { } kitchen)
        {
            person.Job.Use(slot.OwnerZone, person.Necesities.CreateEffects(kitchen.Consumable.GetReward));
        }
    }
}

public sealed class SetAsEated : PrisonerAction
{
    /// <summary>
    /// The flag lives on the model, where HasEated reads it.
    /// </summary>
    protected override void Act(PrisonerController person, StateMachine machine) => person.PrisonerModel.HasEated = true;
}

public sealed class HasEated : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.PrisonerModel.HasEated;
}
