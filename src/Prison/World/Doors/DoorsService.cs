/*
 * Closes the cell doors after a delay, or opens them at once, passing over zones that are not
 * cells. The routine of the latest closing is kept, so that a new closing, an opening or Dispose
 * can stop it.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Doors;

/// <summary>Closes and opens the doors of all cells.</summary>
public sealed class DoorsService(ZonesSystem zones, Waits waits, SceneService scenes)
{
    private Routine? _closing;

    public void CloseAllCellDoors(float delay)
    {
        _closing?.Stop();
        _closing = new Routine(scenes.Active!);
        Close(delay, _closing).Forget();
    }

    public void OpenAllCellDoors()
    {
        // Otherwise a closing that still waits would shut the doors again.
        Dispose();
        foreach (var zone in zones.ZonesInScene)
        {
            (zone as CellController)?.OpenDoor();
        }
    }

    /// <summary>Whoever was to be locked up stays free.</summary>
    public void Dispose()
    {
        _closing?.Stop();
        _closing = null;
    }

    private async Task Close(float delay, Routine routine)
    {
        await waits.Seconds(delay, routine);
        // Looked up after the wait, so it covers the zones in the scene by then.
        foreach (var zone in zones.ZonesInScene)
        {
            (zone as CellController)?.CloseDoor();
        }
    }
}
