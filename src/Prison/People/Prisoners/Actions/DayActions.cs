/*
 * Steps and questions that a prisoner's state machine uses for his daily round: choosing a room or
 * yard, using a zone, changing his looks and sitting out isolation. An action does its work in Act
 * on the person it is given, while a condition answers from the prisoner's present state or from
 * the zones. Steps leave their results on the prisoner for later ones: StartAssignedSlotProcess,
 * for one, needs a slot assigned beforehand. ProcessIsolation differs in that it does its work on
 * updates and ends itself.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Chooses a room of his sector to spend his time in.</summary>
public sealed class AssignPrisonerToSectorChildrenArea : PrisonerAction
{
    [Inject]
    private readonly SectorService _sectors = null!;

    [Inject]
    private readonly Chance _chance = null!;

    [Field]
    public ZoneType ZoneType { get; init; }

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Without a sector for his danger the result is null, which becomes an empty choice below,
        // so his target zone stays as it was.
        var rooms = _sectors.FindSectorByDanger(person.Danger)?.Hierarchy.Find(zone => zone.IsBuilt && zone.ZoneType == ZoneType);
        if (_chance.Pick(rooms ?? []) is { } room)
        {
            person.Area.AssignTargetZone(room.Id);
        }
    }
}

public sealed class IsYardBuilt : PrisonerCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// The yard must match his own danger type. A yard that is missing counts the same as one that
    /// is not built.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _zones.FindByZoneType(ZoneType.PrisonYard).Find(yard => yard.DangerType == person.Danger) is { IsBuilt: true };
}

/// <summary>Uses the zone that his slot belongs to, which does him good.</summary>
public sealed class StartAssignedSlotProcess : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Without a slot nothing is started, so a slot has to be assigned before this step.
        if (person.Slots.Slot is { } slot)
        {
            person.Use(slot.OwnerZone);
        }
    }
}

public sealed class CancelUseOfZone : PrisonerAction
{
    public override IEnumerable<string> SentEvents => ["PROCESSING_FINISHED"];

    /// <summary>
    /// Ends the job he is doing, if there is one. Act sends no event itself.
    /// </summary>
    protected override void Act(PrisonerController person, StateMachine machine) => person.Job.Job?.Finish();
}

public sealed class IsUsingZone : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.Job.IsUsingJob;
}

public sealed class PauseNecesities : PrisonerAction
{
    [Field]
    public bool ShouldPause { get; init; }

    protected override void Act(PrisonerController person, StateMachine machine) => person.Necesities.NecesitiesPaused = ShouldPause;
}

public sealed class HideNecesityAlerts : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.Signs?.HideAllAlerts();
}

public sealed class ChangeClothes : PrisonerAction
{
    [Field]
    public PrisonerVisual Visual { get; init; }

    public override IEnumerable<string> SentEvents => [PrisonerView.VisualsChanged];

    protected override void Act(PrisonerController person, StateMachine machine) => person.PrisonerView?.ChangeVisual(Visual);
}

public sealed class SetAsDirty : PrisonerAction
{
    [Field]
    public bool Active { get; init; } = true;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Flag and picture change together. With Active false he goes back to the Normal look,
        // whatever he wore before. Without a view neither is changed.
        if (person.PrisonerView is { } view)
        {
            view.IsDirty = Active;
            view.ChangeVisual(Active ? PrisonerVisual.Dirt : PrisonerVisual.Normal);
        }
    }
}

public sealed class GoToIsolationCell : PrisonerAction
{
    private const string Full = "ISOLATION_FULL";

    [Inject]
    private readonly SectorService _sectors = null!;

    public override IEnumerable<string> SentEvents => [Full];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // A slot without a view gives no place to walk to, so it is handled like a full isolation
        // wing: nothing is assigned and the event goes out.
        if (_sectors.FindIsolationSlot(person.Danger) is { View: { } place } slot)
        {
            person.Slots.AssignSlot(slot);
            person.Navigation.MoveTo(place.Position);
        }
        else
        {
            person.SendEvent(Full);
        }
    }
}

public sealed class EnterIsolation : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.EnterIsolation();
}

public sealed class ExitIsolation : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine) => person.ExitIsolation();
}

/// <summary>Waits until his time in isolation is over.</summary>
public sealed class ProcessIsolation : PrisonerAction
{
    private const string Finished = "PROCESSING_FINISHED";

    /// <summary>
    /// The end comes from OnUpdate, which calls Finish once the prisoner's time is up.
    /// </summary>
    public override bool Finishes => false;

    public override IEnumerable<string> SentEvents => [Finished];

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        if (PersonOf(machine) is { HasFinishedIsolation: true } person)
        {
            // Finish comes before the event, so that whatever answers the event runs after this
            // action has ended.
            Finish(machine);
            person.SendEvent(Finished);
        }
    }

    /// <summary>
    /// Nothing to do on entry, since the waiting happens in OnUpdate.
    /// </summary>
    protected override void Act(PrisonerController person, StateMachine machine)
    {
    }
}
