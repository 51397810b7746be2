/*
 * Prepares the prison for a tutorial: its clock, the player's money, its prisoners, and a staged
 * escape with one guard and one prisoner. The actions are instant, so the state machine moves on
 * even where something was missing and only an error was logged, or nothing at all.
 * CreateScapeForTutorial writes the ids of its two people into the machine's parameters, and
 * DeleteTutorialPeople needs those same ids to take them away again, so it has to run later.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>Sets the clock of the prison, and lets everybody know at once.</summary>
public sealed class SetGameTime : InstantAction
{
    [Inject]
    private readonly TimeService _time = null!;

    [Field]
    public Parameter<int> Hour { get; init; }

    [Field]
    public Parameter<int> Minute { get; init; }

    protected override void Act(StateMachine machine)
    {
        // Minutes are added unscaled, so 8:30 becomes 8 * UnifiedTime.Hour + 30. Neither value is
        // checked for its range.
        _time.SetGameTime((Hour.In(machine) * UnifiedTime.Hour) + Minute.In(machine));
        // Comes after the new time is set, so that this tick already works with it.
        _time.Tick(1);
    }
}

/// <summary>Gives the player what he lacks for the next level of a zone: where buying it is the only way on, he must not be poor.</summary>
public sealed class EnsureEnoughMoneyForZoneLevelUp : InstantAction
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Field]
    public Parameter<string> ZoneId { get; init; }

    protected override void Act(StateMachine machine)
    {
        var id = ZoneId.In(machine);
        if (_zones.Find(id) is not { } zone)
        {
            Log.Error($"#Tutorial# There is no zone {id} to buy.");
        }
        else if (zone.Build.Price > _currency.Money)
        {
            // Adds just the difference: with a price of 500 and 320 in hand the player gets 180.
            // Whoever has the price or more gets nothing.
            _currency.AddMoney(zone.Build.Price - _currency.Money);
        }
    }
}

/// <summary>An empty prison gets a busload of prisoners, straight into their cells.</summary>
public sealed class EnsurePrisonersExists : InstantAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly EntranceService _entrance = null!;

    protected override void Act(StateMachine machine)
    {
        // A single prisoner is enough to keep the bus away.
        if (_prisoners.Prisoners.Count == 0)
        {
            _entrance.PutBusloadIntoCells();
        }
    }
}

/// <summary>Lets a prisoner run for his life, with a guard at his heels.</summary>
public sealed class CreateScapeForTutorial : InstantAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly WorkerGuardSubSystem _guards = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Field]
    public Parameter<int> GuardId { get; init; }

    [Field]
    public Parameter<int> PrisonerId { get; init; }

    [Field]
    public Parameter<SceneObject> PrisonerGameObject { get; init; }

    protected override void Act(StateMachine machine)
    {
        // The prisoner is made first, and without him no guard is spawned. On this way out the
        // three parameters stay as they were.
        if (_prisoners.Create(Danger.Low) is not { } prisoner || _guards.Spawn() is not { } guard)
        {
            return;
        }

        // These are results, not inputs: later actions read them to show, follow or remove the
        // two.
        GuardId.Set(machine, guard.Id);
        PrisonerId.Set(machine, prisoner.Id);
        PrisonerGameObject.Set(machine, prisoner.View!.Object);
        Place(guard, "TUTORIAL_GUARD_POS");
        guard.Interaction.AssignTarget(InteractionType.Generic, prisoner.Id);
        Place(prisoner, "TUTORIAL_PRISONER_POS");
        prisoner.StartThinking();
        prisoner.SendEvent("SCAPE_SUB_FSM_ENTER");
        prisoner.PrisonerModel.ActivateNeedGuard("STOP_FIGHT", hasDistanceMax: true);
        // The link goes both ways: the guard has the prisoner's id as his Generic target, the
        // prisoner has the guard's id as his Guard target.
        prisoner.Interaction.AssignTarget(InteractionType.Guard, guard.Id);
    }

    /// <summary>
    /// Without its marker the person stays where he was created, and the scene plays on from there.
    /// </summary>
    private void Place(PeopleController person, string marker)
    {
        if (_scenes.FindByName(marker) is { } place)
        {
            person.Navigation.Teleport(place.WorldPosition, place.WorldRotation);
        }
        else
        {
            Log.Error($"#Tutorial# This prison has no place {marker}.");
        }
    }
}

/// <summary>The two have played their part.</summary>
public sealed class DeleteTutorialPeople : InstantAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly WorkerGuardSubSystem _guards = null!;

    [Field]
    public Parameter<int> GuardId { get; init; }

    [Field]
    public Parameter<int> PrisonerId { get; init; }

    /// <summary>
    /// The two are looked up independently, so one who is already gone does not keep the other from
    /// being removed.
    /// </summary>
    protected override void Act(StateMachine machine)
    {
        if (_prisoners.Find(PrisonerId.In(machine)) is { } prisoner)
        {
            _prisoners.Remove(prisoner);
        }

        // The search is over before Despawn is called, so the workers are not changed while they
        // are being enumerated.
        if (_guards.WorkersInScene.FirstOrDefault(guard => guard.Id == GuardId.In(machine)) is { } guard)
        {
            _guards.Despawn(guard);
        }
    }
}
