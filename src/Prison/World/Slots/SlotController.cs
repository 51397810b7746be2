using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Slots;

/// <summary>Somebody has reached his slot.</summary>
public readonly record struct PeopleArrivedAtSlot(SlotController Slot) : IMessageBusEvent;

/// <summary>A slot: a place in a zone that one person holds. First he takes it, then he walks there, later he frees it.</summary>
public sealed class SlotController(ZoneController ownerZone, int id, SlotView view)
{
    public const int NoPersonId = -1;

    public ZoneController OwnerZone => ownerZone;

    /// <summary>The slot's number within its zone.</summary>
    public int Id => id;

    /// <summary>Where the slot is. None when the zone has lost it.</summary>
    public SlotView? View { get; internal set; } = view;

    public SlotType Type => View?.Type ?? SlotType.Unknown;

    public int PersonId { get; private set; } = NoPersonId;

    public bool IsPersonInSlot { get; private set; }

    public bool IsFree => PersonId == NoPersonId;

    public bool HasDependency => View?.SlotDependency is not null;

    /// <summary>The slot that must be taken as well, such as the cook's behind the counter.</summary>
    public SlotController? DependencySlot => View?.SlotDependency is { } dependency ? ownerZone.Slots.FindSlot(dependency) : null;

    public bool IsPersonInSlotDependency => !HasDependency || DependencySlot is { IsPersonInSlot: true };

    /// <summary>Whether its holder is there, and everybody whom he needs.</summary>
    public bool CanStartUsing
    {
        get
        {
            var slot = this;
            for (var steps = ownerZone.Slots.Slots.Count; steps > 0 && slot is { IsPersonInSlot: true, HasDependency: true }; steps--)
            {
                slot = slot.DependencySlot;
            }

            return slot?.IsPersonInSlot == true;
        }
    }

    public void Associate(int personId) => PersonId = personId;

    public void OnPersonReachesSlot()
    {
        IsPersonInSlot = true;
        ownerZone.Zones.Messages.Notify(new PeopleArrivedAtSlot(this));
    }

    public void OnPersonLeavesSlot() => IsPersonInSlot = false;

    public void Free() => (PersonId, IsPersonInSlot) = (NoPersonId, false);
}
