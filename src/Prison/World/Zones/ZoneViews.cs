/*
 * Gives zones their own view types, of which the sector adds the danger that
 * ZoneController.DangerType finds by climbing the parents.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.World.Doors;

namespace Gatehouse.Prison.World.Zones;

public sealed class ZoneSectorView : ZoneView
{
    [Field]
    public Danger DangerType { get; set; }
}

public sealed class ZoneCellView : ZoneView
{
    public DoorView? DoorView { get; private set; }

    /// <summary>
    /// ShowLevel calls this once the look is loaded, so the first door, even an inactive one,
    /// replaces the last look's.
    /// </summary>
    protected override void PostLevelInstantiated() =>
        DoorView = CurrentInstance?.GetAllBelow<DoorView>(includeInactive: true) is [var door, ..] ? door : null;
}

public sealed class ZoneCellsModuleView : ZoneView;

public sealed class ZoneDinningRoomView : ZoneView;

public sealed class ZoneFurnitureView : ZoneView;

public sealed class ZoneInfimaryView : ZoneView;

public sealed class ZoneBuilderRoomView : ZoneView;
