using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.Tutorials.Controllers;

/// <summary>Leads up to the bookshelf of the first cell. Once it stands, there is nothing left to teach.</summary>
public abstract class FirstCellTutorialController : TutorialController
{
    public override bool ShouldBeCompleted => HasBookshelf;

    /// <summary>Also when this prison has no such cell, or no such piece in it.</summary>
    protected bool HasBookshelf =>
        Zones.Find("P00_CELL_01")?.Hierarchy.Find(static piece => piece.Model.Template.Id == "P00_BOOKSHELF") is not [{ IsBuilt: false }, ..];
}

/// <summary>The first picture: a man runs for his life, and the deputy says hello.</summary>
public sealed class InitialTutorialController : FirstCellTutorialController
{
    public override bool ShouldBeCompleted => base.ShouldBeCompleted || Levels.IsUnlocked(SecondPrison);
}

/// <summary>A bus brings prisoners, and with them comes money.</summary>
public sealed class EntranceTutorialController : FirstCellTutorialController
{
    protected override void Prepare()
    {
        Fsm.Set("Reception", ZoomPointOf("P00_RECEPTION_01"));
        Forward<PrisonersGroupSpawnedFromBus>(bus =>
        {
            Fsm.Set("PersonToFollow", bus.PrisonerInGroup.View?.Object);
            return "PRISONERS_SPAWNED";
        });
        Forward<PeopleArrivedAtSlot>(static arrival => $"PRISONER_ARRIVED_SLOT/{arrival.Slot.OwnerZone.ZoneType}");
        Forward<JobFinishedEvent>(static job => $"JOB_FINISHED/{job.ZoneType}");
        Forward<MoneyChangedEvent>(static change => change.Delta > 0 ? "MONEY_ADDED" : null);
    }
}

/// <summary>What a cell is, and how it is made nicer.</summary>
public sealed class CellTutorialController : FirstCellTutorialController
{
    public override bool ShouldStart => !HasBookshelf;

    public override bool ShouldBeCompleted => base.ShouldBeCompleted || Levels.IsUnlocked(SecondPrison);

    protected override void Prepare()
    {
        Fsm.Set("CellGameObject", ZoomPointOf("P00_CELL_01"));
        Fsm.Set("KitchenGameObject", ZoomPointOf("P00_KITCHEN_01"));
        Forward<ZoneButtonSelected>(static tab => $"Ui/Select/{tab.ButtonName}");
        Forward<ZoneBuildButtonClicked>(static button => $"Ui/Select/{button.ButtonName}");
    }
}
