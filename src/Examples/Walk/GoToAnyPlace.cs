/*
 * Picks a point between From and To when its state is entered, and sends the walker on the
 * machine's object there. Without a walker on that object, nothing happens.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Walks to a random place in a rectangle of the ground. "NAVIGATION_COMPLETED" comes on arrival.</summary>
public sealed class GoToAnyPlace : StateAction
{
    /// <summary>
    /// OnEnter only starts the walk, which goes on after it returns.
    /// </summary>
    public override bool Finishes => false;

    [Field]
    public Vector2 From { get; init; }

    [Field]
    public Vector2 To { get; init; } = new(10, 10);

    [Inject]
    private readonly Chance _chance = null!;

    public override void OnEnter(StateMachine machine)
    {
        // The Y of both corners is depth on the ground, so it becomes Z here.
        var place = new Vector3(_chance.Between(From.X, To.X), 0, _chance.Between(From.Y, To.Y));
        machine.Object.Get<WalkNavigationController>()?.MoveTo(place);
    }
}
