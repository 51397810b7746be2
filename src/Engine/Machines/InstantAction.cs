namespace Gatehouse.Engine.Machines;

/// <summary>An action that is done at once.</summary>
public abstract class InstantAction : StateAction
{
    public sealed override void OnEnter(StateMachine machine)
    {
        Act(machine);
        Finish(machine);
    }

    protected abstract void Act(StateMachine machine);
}
