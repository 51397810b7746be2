using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.People.Actions;

/// <summary>Something that a person of that kind does when his machine enters a state.</summary>
public abstract class PeopleAction<T> : StateAction
    where T : PeopleController
{
    /// <summary>Otherwise the action takes its time, and calls <see cref="StateAction.Finish"/> itself.</summary>
    protected virtual bool FinishesAtOnce => Finishes;

    public sealed override string? FindMistake(MachineFile file) =>
        Drivers.Find(file.Kind)?.IsAssignableTo(typeof(T)) == true ? null : $"is nothing that a {file.Kind} can do";

    public sealed override void OnEnter(StateMachine machine)
    {
        Act(PersonOf(machine), machine);
        if (FinishesAtOnce)
        {
            Finish(machine);
        }
    }

    protected static T PersonOf(StateMachine machine) => (T)machine.Owner!;

    protected abstract void Act(T person, StateMachine machine);
}

/// <summary>Something that anybody can do.</summary>
public abstract class PeopleAction : PeopleAction<PeopleController>;

/// <summary>A question that a person's machine asks on entering a state. The answer is an event, and leads on.</summary>
public abstract class PeopleCondition<T> : PeopleAction<T>
    where T : PeopleController
{
    [Field]
    public string YesEvent { get; init; } = "YES";

    [Field]
    public string NoEvent { get; init; } = "NO";

    public sealed override bool Finishes => false;

    public override IEnumerable<string> SentEvents => [YesEvent, NoEvent];

    protected sealed override void Act(T person, StateMachine machine) =>
        person.SendEvent(IsTrue(person, machine) ? YesEvent : NoEvent);

    protected abstract bool IsTrue(T person, StateMachine machine);
}

public abstract class PeopleCondition : PeopleCondition<PeopleController>;

/// <summary>The controllers of people, by the kind that machine files name.</summary>
file static class Drivers
{
    private static readonly Dictionary<string, Type> Own = typeof(PeopleController).Assembly.GetTypes()
        .Where(static type => type.IsAssignableTo(typeof(PeopleController))).ToDictionary(static type => type.Name);

    /// <returns>None for what is nobody.</returns>
    public static Type? Find(string kind) =>
        Own.GetValueOrDefault($"{kind}Controller") ?? (Enum.IsDefined(typeof(PeopleType), kind) ? typeof(WorkerController) : null);
}
