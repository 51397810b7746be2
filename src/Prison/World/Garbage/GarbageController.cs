using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.World.Garbage;

/// <summary>A slot where garbage gathers, some hours after a janitor has swept it.</summary>
public sealed class GarbageController(GarbageSystem garbage)
{
    /// <summary>Game minutes after which a janitor who has not come loses the slot to another.</summary>
    private const int BusyThreshold = 400;

    private int? _nextDirtyTime;
    private int _busyMinutes;

    /// <summary>The slot as it is now: building in the zone gives it a new one.</summary>
    public required SlotController Slot { get; set; }

    public bool IsDirty { get; private set; }

    private GarbageSlotView? View => Slot.View as GarbageSlotView;

    public void SetAsDirty() => Show(isDirty: true);

    public void CleanGarbage()
    {
        Schedule();
        Show(isDirty: false);
    }

    internal void Refresh()
    {
        if (IsDirty)
        {
            View?.ShowDirty();
        }
        else
        {
            View?.ShowClean();
        }
    }

    internal void OnGameMinuteElapsed()
    {
        if (!IsDirty)
        {
            if (_nextDirtyTime is null)
            {
                Schedule();
            }
            else if (_nextDirtyTime < garbage.Minutes)
            {
                SetAsDirty();
            }
        }
        else if (!Slot.IsFree && ++_busyMinutes > BusyThreshold)
        {
            _busyMinutes = 0;
            Slot.Free();
        }
    }

    private void Schedule()
    {
        _nextDirtyTime = garbage.Minutes + garbage.DrawInterval();
        _busyMinutes = 0;
    }

    private void Show(bool isDirty)
    {
        IsDirty = isDirty;
        Refresh();
        garbage.RefreshLevel();
    }
}
