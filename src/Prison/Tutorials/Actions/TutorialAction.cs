using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>Something that a tutorial does when it enters a state.</summary>
public abstract class TutorialAction : StateAction
{
    /// <summary>What data names. Without it the tutorial goes on all the same.</summary>
    protected static SceneObject? Find(Parameter<SceneObject> element, StateMachine machine)
    {
        var found = element.In(machine);
        if (found is null)
        {
            Log.Error($"#Tutorial# {machine.Machine} has nothing to show in its state {machine.State?.Name}");
        }

        return found;
    }
}

/// <summary>Something that is done at once.</summary>
public abstract class InstantAction : TutorialAction
{
    public sealed override void OnEnter(StateMachine machine)
    {
        Act(machine);
        Finish(machine);
    }

    protected abstract void Act(StateMachine machine);
}
