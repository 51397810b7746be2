using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Shows objects as long as its state lasts. Those that are not there are left out.</summary>
public sealed class ShowChildObjects : InstantAction
{
    [Field]
    private readonly string[] _objectNames = [];

    public override void OnExit(StateMachine machine) => Switch(machine.Object, active: false);

    protected override void Act(StateMachine machine) => Switch(machine.Object, active: true);

    private void Switch(SceneObject top, bool active)
    {
        foreach (var name in _objectNames)
        {
            top.FindAtOrBelow(name)?.Active = active;
        }
    }
}
