/*
 * Moves the machine's object up and down with a tween, whose end finishes the action.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Examples.Machines;

/// <summary>Jumps up once, and is finished when it is down again.</summary>
public sealed class Hop : StateAction
{
    [Field]
    public float Height { get; init; } = 0.6f;

    [Field]
    public float Seconds { get; init; } = 0.4f;

    public override void OnEnter(StateMachine machine)
    {
        // Starts from height 0, so a hop cut short in the air does not raise the next one.
        var place = machine.Object.Position with { Y = 0 };
        machine.Object.Position = place;
        machine.Object.MoveTo(place + new Vector3(0, Height, 0), Seconds / 2).ThereAndBack(2).Then(FinishLater(machine));
    }
}
