/*
 * Handles a prisoner's arrival: idling until he has a cell, being processed at the reception and
 * bringing his entry money. EnterIdle sets the pose in Act and then counts time on updates,
 * sending its event at intervals while no cell is associated with him.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Stands about. Whoever has no cell goes and asks for one again and again.</summary>
public sealed class EnterIdle : PrisonerAction
{
    private const string Entrance = "ENTRANCE_SUB_FSM_ENTER";

    /// <summary>In seconds.</summary>
    [Field]
    public float CheckDelay { get; init; } = 2f;

    public override bool Finishes => false;

    public override IEnumerable<string> SentEvents => [Entrance];

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        var person = PersonOf(machine);
        // The time is kept on the person, and Act does not reset it, so it carries over from one
        // idle spell to the next.
        if ((person.IdleTime += seconds) >= CheckDelay)
        {
            // Subtracting keeps the surplus and so the rhythm: 1.9 seconds plus an update of 0.2
            // gives 2.1, and 0.1 counts towards the next check. One update makes at most one
            // check.
            person.IdleTime -= CheckDelay;
            if (!person.PrisonerModel.HasCellAssociated)
            {
                person.SendEvent(Entrance);
            }
        }
    }

    protected override void Act(PrisonerController person, StateMachine machine) => person.View!.SetIdle();
}

public sealed class StartReceptionProcess : PrisonerAction
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // Without a reception no process is started.
        if (_zones.FindFirstByZoneType(ZoneType.Reception) is { } reception)
        {
            person.Use(reception);
        }
    }
}

/// <summary>A prisoner brings money when he comes.</summary>
public sealed class SpawnEntryMoney : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _prisoners.ReceiveEntryMoney(person);
}
