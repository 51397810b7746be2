using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Tutorials.Actions;

internal static class TutorialElements
{
    /// <summary>What data names. Without it the tutorial goes on all the same.</summary>
    public static SceneObject? FindIn(this Parameter<SceneObject> element, StateMachine machine)
    {
        var found = element.In(machine);
        if (found is null)
        {
            Log.Error($"#Tutorial# {machine.Machine} has nothing to show in its state {machine.State?.Name}");
        }

        return found;
    }
}
