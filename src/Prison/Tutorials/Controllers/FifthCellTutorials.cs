using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Tutorials.Controllers;

/// <summary>Is for players who have not built their first cell yet.</summary>
public abstract class FifthCellTutorialController : TutorialController
{
    protected const string CellToBuild = "P00_CELL_05";

    public override bool ShouldBeCompleted => Zones.Find(CellToBuild) is not { IsBuilt: false, Build.IsBuilding: false };
}

/// <summary>A new cell is built, and the deputy shows around.</summary>
public sealed class BuildTutorialController : FifthCellTutorialController
{
    public override bool ShouldStart => !ShouldBeCompleted;

    protected override void Prepare()
    {
        Fsm.Set(nameof(CellToBuild), Zones.Find(CellToBuild)?.View?.CurrentInstance);
        Fsm.Set("PumpingStation", ZoomPointOf("P00_PUMPINGSTATION_01"));
        Fsm.Set("Isolation", Zones.Find("P00_SECTOR_01")?.Slots.Slots.FirstOrDefault(static slot => slot.Type == SlotType.Isolation)?.View?.Object);
        Forward<ZoneBuildStarted>(static _ => "Zone/Build");
    }
}

/// <summary>The governor pays a visit, and the deputy says goodbye.</summary>
public sealed class ReleaseTutorialController : FifthCellTutorialController
{
    [Inject]
    private readonly BoosterSystem _boosters = null!;

    [Inject]
    private readonly TutorialProgressService _progress = null!;

    /// <summary>Whoever has met the deputy hears him out, also if he left after ordering the cell.</summary>
    public override bool ShouldBeCompleted => base.ShouldBeCompleted && !_progress.IsCompleted(ETutorial.Initial);

    protected override void Prepare()
    {
        Fsm.Set("GovernorGameObject", _boosters.Find("VIP_01")?.View.Object);
        Fsm.Set("Cells", ZoomPointOf("P00_CELL_03"));
    }
}
