using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Lets prisoners in only where a cook stands ready to serve them.</summary>
public sealed class DinningRoomController(ZoneModel model, ZonesSystem zones) : ZoneController(model, zones)
{
    /// <summary>How many people live where the room serves.</summary>
    public int Eaters => Hierarchy.ParentZone?.Stats.TotalPrisoners ?? 0;

    public override bool ShouldDequeue => HasSlotInChildren(Serves);

    /// <summary>A free place at a counter with a cook behind it.</summary>
    public static bool Serves(SlotController slot) => slot is { IsFree: true, Type: SlotType.Prisoner, IsPersonInSlotDependency: true };
}
