/*
 * Steps of a state machine that lock the player's input entirely, narrow it to one target or
 * release it. Each does so at once through the shared InputService, and the lock stays after the
 * step has ended.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>Decides what the player can touch.</summary>
public abstract class InputAction : InstantAction
{
    [Inject]
    protected InputService Input { get; private set; } = null!;
}

public sealed class LockInput : InputAction
{
    protected override void Act(StateMachine machine) => Input.LockInput();
}

/// <summary>Leaves one part of the interface.</summary>
public sealed class LockInputToElement : InputAction
{
    [Field]
    public Parameter<string> ElementName { get; init; }

    protected override void Act(StateMachine machine)
    {
        Input.LockInput(ElementName.In(machine) ?? "");
        // Comes after the lock, so that the answer kept by a dialog is repeated under the new
        // limit.
        Input.RepeatAnswer();
    }
}

/// <summary>Leaves one zone or booster.</summary>
public sealed class LockInputToSelection : InputAction
{
    [Field]
    public Parameter<string> Id { get; init; }

    protected override void Act(StateMachine machine)
    {
        Input.LockInputToElementID(Id.In(machine) ?? "");
        // As with an element, the selection has to be set before the answer is repeated.
        Input.RepeatAnswer();
    }
}

public sealed class UnlockInput : InputAction
{
    protected override void Act(StateMachine machine) => Input.UnlockInput();
}
