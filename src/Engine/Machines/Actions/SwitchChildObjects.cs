/*
 * Sets Active on the named objects to the one value that the subclass passes in. Entering and
 * leaving set the same value, so leaving does not undo what entering did. InstantAction calls
 * Finish after Act, so the action finishes at once even when _onEnter is false.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Switches the machine's own object or the first one below, for each name, when its state begins, ends or both.</summary>
public abstract class SwitchChildObjects(bool active) : InstantAction
{
    [Field]
    private readonly string[] _objectNames = [];

    [Field]
    private readonly bool _onEnter = true;

    [Field]
    private readonly bool _onExit = false;

    public sealed override void OnExit(StateMachine machine)
    {
        if (_onExit)
        {
            Switch(machine.Object);
        }
    }

    protected sealed override void Act(StateMachine machine)
    {
        if (_onEnter)
        {
            Switch(machine.Object);
        }
    }

    private void Switch(SceneObject top)
    {
        foreach (var name in _objectNames)
        {
            if (top.FindAtOrBelow(name) is { } found)
            {
                found.Active = active;
            }
            else
            {
                // A name that is not found is logged and skipped, and the names after it are still
                // switched.
                Log.Error($"Unable to find object with name {name} under {top.Name}");
            }
        }
    }
}

public sealed class EnableChildObjects() : SwitchChildObjects(active: true);

public sealed class DisableChildObjects() : SwitchChildObjects(active: false);
