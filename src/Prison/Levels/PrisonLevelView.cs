using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Levels;

/// <summary>The root of a level's scene: its zones and the points that the rest of the game asks for.</summary>
public sealed class PrisonLevelView : Component
{
    [Field]
    private readonly SceneObject? _cameraBoundLower = null;

    [Field]
    private readonly SceneObject? _cameraBoundUpper = null;

    [Field]
    private readonly SceneObject? _exitPoint = null;

    [Field]
    private readonly SceneObject? _despawnPoint = null;

    [Field]
    private readonly SceneObject? _governorPoint = null;

    [Field]
    private readonly SceneObject? _managerSlotObject = null;

    [Field]
    private readonly ZoneZoomePoint? _zoomPoint = null;

    public IReadOnlyList<ZoneView> ZoneViews { get; private set; } = [];

    public SceneObject? CameraBoundLower => _cameraBoundLower.OrNone();

    public SceneObject? CameraBoundUpper => _cameraBoundUpper.OrNone();

    public SceneObject? ExitPoint => _exitPoint.OrNone();

    public SceneObject? DespawnPoint => _despawnPoint.OrNone();

    public SceneObject? GovernorPoint => _governorPoint.OrNone();

    public ZoneZoomePoint? ZoomPoint => _zoomPoint.OrNone();

    /// <summary>Where each manager stands, by the name of the slot's type in lower case.</summary>
    public Dictionary<string, SlotView> ManagerSlots { get; } = [];

    public void Initialize()
    {
        ZoneViews = [.. Object.GetAllBelow<ZoneView>(includeInactive: true)];
        foreach (var zone in ZoneViews)
        {
            zone.Initialize();
        }

        ManagerSlots.Clear();
        foreach (var slot in _managerSlotObject.OrNone()?.GetAllBelow<SlotView>() ?? [])
        {
            ManagerSlots[slot.Type.ToString().ToLowerInvariant()] = slot;
        }
    }

    /// <summary>Where vehicles of that kind stand with their door at the gate.</summary>
    public Vector3 FindVehicleStop(string kind) => Object.Find($"VehicleDoors/{kind}")?.WorldPosition ?? default;

    public void Dispose()
    {
        foreach (var zone in ZoneViews)
        {
            zone.Dispose();
        }

        ZoneViews = [];
        ManagerSlots.Clear();
    }
}
