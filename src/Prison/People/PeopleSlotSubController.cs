using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.People;

/// <summary>The slot that a person holds.</summary>
public sealed class PeopleSlotSubController(PeopleController person)
{
    public SlotController? Slot { get; private set; }

    /// <summary>The zone whose slot he gave up last. He does not go back there at once.</summary>
    public string LastSlotId { get; private set; } = "";

    public void AssignSlot(SlotController slot)
    {
        if (slot != Slot)
        {
            Release();
        }

        Slot = slot;
        slot.Associate(person.Id);
    }

    public void FreeSlot()
    {
        if (Slot is { } slot)
        {
            LastSlotId = slot.OwnerZone.Id;
            Release();
            Slot = null;
        }
    }

    public void ResetLastSlot() => LastSlotId = "";

    // Where all slots are taken, somebody else may hold this one by now.
    private void Release()
    {
        if (Slot?.PersonId == person.Id)
        {
            Slot.Free();
        }
    }
}
