/*
 * Keeps the ids of the prisoners who live in a cell, apart from the question of who stands in
 * which of its slots. AssignPrisoner and FreePrisoner change the list and raise OccupantsChanged
 * only when it really changed. The slot search and the doors leave the list alone.
 */
using System.Globalization;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.World.Zones;

/// <summary>A cell and the prisoners who live in it.</summary>
public sealed class CellController(ZoneModel model, ZonesSystem zones) : ZoneController(model, zones)
{
    private const int FirstNumber = 100;

    private readonly List<int> _prisoners = [];

    /// <summary>Somebody has moved in or out.</summary>
    public event Action? OccupantsChanged;

    public IReadOnlyList<int> Prisoners => _prisoners;

    /// <summary>
    /// Capacity is read anew each time. Should it fall below the count, nobody is moved out; there
    /// is merely no room for more.
    /// </summary>
    public bool HasFreeSpot => _prisoners.Count < Stats.TotalCapacity;

    public void AssignPrisoner(int id)
    {
        // A full cell or a repeated id is passed over silently: with a capacity of 2 and two ids
        // listed, a third is dropped and no event tells of it.
        if (HasFreeSpot && !_prisoners.Contains(id))
        {
            _prisoners.Add(id);
            OccupantsChanged?.Invoke();
        }
    }

    public void FreePrisoner(int id)
    {
        if (_prisoners.Remove(id))
        {
            OccupantsChanged?.Invoke();
        }
    }

    public SlotController? FindRandomFreeSlot()
    {
        var slot = Slots.GetRandomSlot(static slot => slot is { IsFree: true, Type: SlotType.Prisoner });
        if (slot is null)
        {
            Log.Info($"#Prisoner# No slot available in cell {Id} for this prisoner.");
        }

        return slot;
    }

    public void OpenDoor() => (View as ZoneCellView)?.DoorView?.Open();

    public void CloseDoor() => (View as ZoneCellView)?.DoorView?.Close();

    /// <summary>Cells are numbered by the end of their id: "07" is number 107.</summary>
    public string GetCellNumberName(TextService texts) =>
        texts.Format("UI_CELL_FORMATTED", "UI", FirstNumber + int.Parse(Id.AsSpan(Id.Length - 2), CultureInfo.InvariantCulture));
}
