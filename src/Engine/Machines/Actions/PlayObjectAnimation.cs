using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Plays a clip on the machine's object or the first one below that can. Where none can, nothing moves.</summary>
public sealed class PlayObjectAnimation : StateAction
{
    [Field]
    public Parameter<string> Animation { get; init; }

    public override void OnEnter(StateMachine machine)
    {
        machine.Object.GetBelow<Animator>(includeInactive: true)?.Play(Animation.In(machine) ?? "");
        Finish(machine);
    }
}
