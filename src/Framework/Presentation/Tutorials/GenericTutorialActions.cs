using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Presentation.Tutorials;

/// <summary>Something that is done at once, with the tutorial on the same object.</summary>
public abstract class GenericTutorialAction : InstantAction
{
    protected sealed override void Act(StateMachine machine) => Act(machine, machine.Object.Get<GenericTutorialController>()!);

    protected abstract void Act(StateMachine machine, GenericTutorialController tutorial);
}

/// <summary>Leaves the player one thing to touch, by default none. The machine gets "OnTouchHandled" or "OnTouchUnhandled".</summary>
public sealed class FilterInput : GenericTutorialAction
{
    [Field]
    public Parameter<string> ClickableObject { get; init; } = FilteredInputModule.LockAllFilter;

    /// <summary>Can be touched as well, without a word to the machine.</summary>
    [Field]
    public string[]? ClickableWithoutCallbackObjects { get; init; }

    protected override void Act(StateMachine machine, GenericTutorialController tutorial) =>
        tutorial.FilterInput(ClickableObject.In(machine) ?? "", ClickableWithoutCallbackObjects);
}

public sealed class UnfilterInput : GenericTutorialAction
{
    protected override void Act(StateMachine machine, GenericTutorialController tutorial) => tutorial.UnfilterInput();
}

/// <summary>Ends the tutorial. That it is completed is for <see cref="SetTutorialProgress"/> to say.</summary>
public sealed class FinishGenericTutorial : GenericTutorialAction
{
    protected override void Act(StateMachine machine, GenericTutorialController tutorial) => tutorial.Finish();
}

public sealed class SetTutorialProgress : GenericTutorialAction
{
    [Field]
    public Parameter<int> ProgressLevel { get; init; }

    protected override void Act(StateMachine machine, GenericTutorialController tutorial) => tutorial.SetProgress(ProgressLevel.In(machine));
}

public sealed class TrackTutorialStep : GenericTutorialAction
{
    [Field]
    public Parameter<int> TutorialStep { get; init; }

    protected override void Act(StateMachine machine, GenericTutorialController tutorial) => tutorial.TrackStep(TutorialStep.In(machine));
}

/// <summary>Marks a state in which a tutorial can begin. A game derives its own steps, which know when that makes sense.</summary>
public class ResumableTutorialStep : StateAction
{
    [Field]
    public int TutorialStep { get; init; } = -1;

    public virtual bool ShouldResume => false;

    /// <summary>Leaves the game as if the player had done the step.</summary>
    public virtual void SkipTutorialStep()
    {
    }

    public override void OnEnter(StateMachine machine) => Finish(machine);
}
