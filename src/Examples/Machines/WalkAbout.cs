/*
 * Walks an object in a straight line to a random point, turning it on the way. OnEnter draws the
 * goal into the memory kept for the machine, OnUpdate steps towards it until it is reached, and
 * OnExit ends the walking animation.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Machines;

/// <summary>Walks to a random point around the middle of the scene, and is finished there.</summary>
public sealed class WalkAbout : StateAction<Vector3>
{
    private const float TurnsPerSecond = 8f;

    [Field]
    public Vector2 Area { get; init; } = new(6, 4);

    /// <summary>Metres a second. Legs fit the ground at 3, those of runners at 5.5.</summary>
    [Field]
    public float Speed { get; init; } = 3f;

    [Field]
    public int WalkType { get; init; }

    [Inject]
    private readonly Chance _chance = null!;

    public override void OnEnter(StateMachine machine)
    {
        // With an area of 6 by 4 this gives x from -3 to 3 and z from -2 to 2.
        Memory(machine) = new Vector3(_chance.Between(-0.5f, 0.5f) * Area.X, 0, _chance.Between(-0.5f, 0.5f) * Area.Y);
        var animator = machine.Object.Get<Animator>();
        animator?.SetInteger("walkType", WalkType);
        animator?.SetBool("isMoving", true);
    }

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        var walker = machine.Object;
        var way = Memory(machine) - walker.Position;
        var step = Speed * seconds;
        // Ends within a step of the goal, which avoids both running past it and normalizing a way
        // of length zero.
        if (way.Length() <= step)
        {
            Finish(machine);
            return;
        }

        walker.Position += Vector3.Normalize(way) * step;
        walker.Rotation = Quaternion.Slerp(walker.Rotation, Angles.Look(way), Math.Min(1, TurnsPerSecond * seconds));
    }

    public override void OnExit(StateMachine machine) => machine.Object.Get<Animator>()?.SetBool("isMoving", false);
}
