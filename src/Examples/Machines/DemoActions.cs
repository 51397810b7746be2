/*
 * Holds the steps of a demo of nested state machines. Some turn or colour a cube, and two hand
 * control between machines: DemoGoToChild enables one, and DemoReturnToParent disables one and
 * sends its parent an event. The objects are parameters looked up in the running machine, and
 * where one is missing the step does nothing.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Machines;

namespace Gatehouse.Examples.Machines;

/// <summary>Turns the cube by so many degrees at each update.</summary>
public abstract class AnimateCube(Vector3 axis) : StateAction
{
    [Field]
    public Parameter<SceneObject> Cube { get; init; }

    [Field]
    public Parameter<float> Speed { get; init; }

    /// <summary>
    /// The turning has no end of its own, so something else, such as an event, must lead out of the
    /// state.
    /// </summary>
    public override bool Finishes => false;

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        if (Cube.In(machine) is { } cube)
        {
            // The seconds are not used: at a speed of 5 the cube turns 5 degrees an update, a full
            // round in 72, however long an update takes.
            cube.Rotation *= Angles.ToRotation(axis * Speed.In(machine));
        }
    }
}

public sealed class AnimateHorizontal() : AnimateCube(Vector3.UnitY);

public sealed class AnimateVertical() : AnimateCube(Vector3.UnitX);

/// <summary>Turns the cube back to where it began.</summary>
public sealed class Reset : InstantAction
{
    [Field]
    public Parameter<SceneObject> Cube { get; init; }

    protected override void Act(StateMachine machine)
    {
        if (Cube.In(machine) is { } cube)
        {
            cube.Rotation = Quaternion.Identity;
        }
    }
}

public sealed class SetRandomMaterialColor : InstantAction
{
    [Field]
    public Parameter<SceneObject> Cube { get; init; }

    [Inject]
    private readonly Chance _chance = null!;

    protected override void Act(StateMachine machine)
    {
        if (Cube.In(machine)?.Get<Model>() is { } model)
        {
            // A new material replaces the old one instead of recolouring it, so other users of the
            // old one keep their colour.
            model.Material = new Material("randomColor", new Color(AnyShade(), AnyShade(), AnyShade()));
        }
    }

    private byte AnyShade() => (byte)_chance.Next(0, 256);
}

/// <summary>Starts the machine on another object.</summary>
public sealed class DemoGoToChild : InstantAction
{
    [Field]
    public Parameter<SceneObject> ChildObject { get; init; }

    protected override void Act(StateMachine machine) => ChildObject.In(machine)?.Get<Fsm>()?.Enable();
}

/// <summary>Ends the machine on an object and tells the one above it.</summary>
public sealed class DemoReturnToParent : InstantAction
{
    [Field]
    public Parameter<SceneObject> FsmObject { get; init; }

    [Field]
    public string EventToParent { get; init; } = "";

    public override IEnumerable<string> SentEvents => [EventToParent];

    protected override void Act(StateMachine machine)
    {
        if (FsmObject.In(machine)?.Get<Fsm>() is { } fsm)
        {
            // Disabled before the event goes out, so that the parent does not react while this
            // machine is still enabled.
            fsm.Disable();
            fsm.Parent?.SendEvent(EventToParent);
        }
    }
}
