/*
 * Connects tutorial states with the services that run tutorials and record their progress. Each
 * action is instant and passes its fields on in a single step, except FinishTutorial, which gives
 * the input back first. Which tutorial is meant is fixed in the action itself, while steps, events
 * and switches are parameters read from the machine.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Tutorials.Actions;

public sealed class CompleteTutorialStep : InstantAction
{
    [Inject]
    private readonly TutorialProgressService _progress = null!;

    [Field]
    public ETutorial Tutorial { get; init; }

    [Field]
    public Parameter<int> Step { get; init; }

    protected override void Act(StateMachine machine) => _progress.CompleteStep(Tutorial, Step.In(machine));
}

/// <summary>Begins, ends or speaks to a tutorial.</summary>
public abstract class TutorialServiceAction : InstantAction
{
    [Inject]
    protected TutorialService Tutorials { get; private set; } = null!;
}

public sealed class StartTutorial : TutorialServiceAction
{
    [Field]
    public ETutorial Tutorial { get; init; }

    protected override void Act(StateMachine machine) => Tutorials.StartTutorial(Tutorial);
}

/// <summary>The player is free again, whatever was locked before.</summary>
public sealed class FinishTutorial : TutorialServiceAction
{
    [Inject]
    private readonly InputService _input = null!;

    [Field]
    public ETutorial Tutorial { get; init; }

    protected override void Act(StateMachine machine)
    {
        // Lifts both the filter on the interface and the one on zones and boosters. It comes
        // first, so a lock set during FinishTutorial would stay.
        _input.UnlockInput();
        Tutorials.FinishTutorial(Tutorial);
    }
}

public sealed class SendEventToCurrentTutorial : TutorialServiceAction
{
    [Field]
    public Parameter<string> EventToSend { get; init; }

    /// <summary>
    /// Knows only the constant: where that is null the list holds an empty name, while Act still
    /// sends the value read from the machine.
    /// </summary>
    public override IEnumerable<string> SentEvents => [EventToSend.Constant ?? ""];

    protected override void Act(StateMachine machine) => Tutorials.SendEventToCurrentTutorial(EventToSend.In(machine) ?? "");
}

public sealed class EnableTutorialCamera : TutorialServiceAction
{
    [Field]
    public Parameter<bool> Enabled { get; init; }

    protected override void Act(StateMachine machine) => Tutorials.EnableTutorialCamera(Enabled.In(machine));
}
