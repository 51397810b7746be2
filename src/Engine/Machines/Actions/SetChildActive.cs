using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Switches an object below the machine's own on or off. One that is not there is left out.</summary>
public sealed class SetChildActive : InstantAction
{
    [Field]
    public Parameter<SceneObject> Child { get; init; }

    [Field]
    public Parameter<bool> Active { get; init; } = true;

    protected override void Act(StateMachine machine)
    {
        if (Child.In(machine) is { } target)
        {
            target.Active = Active.In(machine);
        }
    }
}
