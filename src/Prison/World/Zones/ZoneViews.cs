using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Zones;

/// <summary>How dangerous the inmates of a sector are.</summary>
public enum Danger
{
    Low,
    Mid,
    High,
}

public sealed class ZoneSectorView : ZoneView
{
    [Field]
    public Danger DangerType { get; set; }
}

public sealed class ZoneCellView : ZoneView;

public sealed class ZoneCellsModuleView : ZoneView;

public sealed class ZoneDinningRoomView : ZoneView;

public sealed class ZoneFurnitureView : ZoneView;

public sealed class ZoneInfimaryView : ZoneView;

public sealed class ZoneBuilderRoomView : ZoneView;
