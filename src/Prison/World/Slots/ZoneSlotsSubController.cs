/*
 * Keeps one controller for each slot marker of the zone's view, so that a slot's place in the list
 * is also its id. RefreshSlots matches the list to the markers and then tells the zones system;
 * the searches read that same list, and Dispose empties it without telling.
 */
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Slots;

/// <summary>The slots of a zone, in the order of its present look.</summary>
public sealed class ZoneSlotsSubController(ZoneController zone)
{
    private readonly List<SlotController> _slots = [];

    public IReadOnlyList<SlotController> Slots => _slots;

    /// <summary>Follows a change of the look. Whoever holds a slot keeps it when there is one of its kind under the same number.</summary>
    public void RefreshSlots()
    {
        if (zone.View is not { } view)
        {
            // Without a view the slots stay as they are, and the zones system isn't told.
            return;
        }

        for (var i = 0; i < view.Slots.Count; i++)
        {
            var marker = view.Slots[i];
            if (i >= _slots.Count)
            {
                _slots.Add(new SlotController(zone, i, marker));
            }
            else if (_slots[i].Type == marker.Type)
            {
                // The controller stays the same, so its PersonId and IsPersonInSlot survive the
                // new marker.
                _slots[i].View = marker;
            }
            else
            {
                // Whoever still refers to the old controller then finds it free and without a
                // view.
                Drop(_slots[i]);
                _slots[i] = new SlotController(zone, i, marker);
            }
        }

        // With five slots and three markers, slots 4 and 3 go; taking them from the end keeps the
        // other ids right.
        while (_slots.Count > view.Slots.Count)
        {
            Drop(_slots[^1]);
            _slots.RemoveAt(_slots.Count - 1);
        }

        zone.Zones.OnSlotsRefreshed(zone);
    }

    public SlotController? FindSlot(SlotView view)
    {
        foreach (var slot in _slots)
        {
            if (slot.View == view)
            {
                return slot;
            }
        }

        return null;
    }

    public List<SlotController> FindSlots(Func<SlotController, bool> filter) => [.. _slots.Where(filter)];

    public SlotController? GetRandomSlot(Func<SlotController, bool> filter) => zone.Zones.Chance.Pick(FindSlots(filter));

    public bool HasSlot(Func<SlotController, bool> filter)
    {
        foreach (var slot in _slots)
        {
            if (filter(slot))
            {
                return true;
            }
        }

        return false;
    }

    public void Dispose()
    {
        _slots.ForEach(Drop);
        _slots.Clear();
    }

    private static void Drop(SlotController slot)
    {
        slot.Free();
        slot.View = null;
    }
}
