using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Plays a clip on the machine's object or the first one below that can. Where none can, nothing moves.</summary>
public sealed class PlayObjectAnimation : InstantAction
{
    [Field]
    public Parameter<string> Animation { get; init; }

    protected override void Act(StateMachine machine) => machine.Object.GetBelow<Animator>(includeInactive: true)?.Play(Animation.In(machine) ?? "");
}
