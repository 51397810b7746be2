using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.People.Actions;

public sealed class SetIdleAnimation : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.View!.SetIdle();
}

public sealed class SetWalkType : PeopleAction
{
    [Field]
    public PeopleWalkType Type { get; init; }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        person.View!.SetWalkType(Type);
        person.View.SetIdle();
    }
}

/// <summary>Plays one movement on a person.</summary>
public abstract class PlayPeopleAnimation : PeopleAction
{
    protected abstract string AnimationName { get; }

    protected override void Act(PeopleController person, StateMachine machine) => person.View!.PlayAnimation(AnimationName);
}

/// <summary>Ends what he has to do with somebody, on his side only or on both.</summary>
public sealed class FreeTargetPerson : PeopleAction
{
    [Field]
    public InteractionType OwnInteractionType { get; init; }

    [Field]
    public Parameter<bool> FreeBoth { get; init; }

    [Field]
    public InteractionType TargetInteractionType { get; init; }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (FreeBoth.In(machine))
        {
            person.Interaction.Target(OwnInteractionType)?.Interaction.FreeTarget(TargetInteractionType);
        }

        person.Interaction.FreeTarget(OwnInteractionType);
    }
}

public sealed class SendEventToPeople : PeopleAction
{
    [Field]
    public Parameter<string> EventToSend { get; init; }

    [Field]
    public InteractionType InteractionType { get; init; }

    public override IEnumerable<string> SentEvents => [EventToSend.Constant ?? ""];

    protected override void Act(PeopleController person, StateMachine machine) =>
        person.Interaction.SendEvent(InteractionType, EventToSend.In(machine) ?? "");
}

public sealed class DespawnWorker : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.People.Despawn(person.Id);
}

public sealed class ShowStatusIndicator : PeopleAction
{
    [Field]
    public Parameter<bool> Active { get; init; }

    protected override void Act(PeopleController person, StateMachine machine) => person.View!.ShowStatus(Active.In(machine));
}

/// <summary>An effect plays around somebody for as long as he is in that state, so that it is noticed from afar.</summary>
public sealed class ShowMoment : PeopleAction
{
    [Field]
    public string Effect { get; init; } = "";

    public override void OnExit(StateMachine machine) => PersonOf(machine).View?.ShowMoment(null);

    protected override void Act(PeopleController person, StateMachine machine) => person.View!.ShowMoment(Effect);
}

/// <summary>Whether something of the timetable is on, or will be after a while.</summary>
public sealed class IsScheduleEventActive : PeopleCondition
{
    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly TimeService _time = null!;

    /// <summary>In game time, as hours times 100 and minutes. A negative one looks back.</summary>
    [Field]
    public int UnifiedTimeDelay { get; init; }

    [Field]
    public Parameter<string> EventName { get; init; }

    protected override bool IsTrue(PeopleController person, StateMachine machine) =>
        EventName.In(machine) is { } id
        && (_schedule.IsScheduleEventActive(id, _time.GameTime)
            || _schedule.IsScheduleEventActive(id, UnifiedTime.AddUnifiedDurationToTime(_time.GameTime, UnifiedTimeDelay)));
}
