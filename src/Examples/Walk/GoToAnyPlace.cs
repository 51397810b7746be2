using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Libraries.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Walks to a random place in a rectangle of the ground. "NAVIGATION_COMPLETED" comes on arrival.</summary>
public sealed class GoToAnyPlace : StateAction
{
    public override bool Finishes => false;

    [Field]
    public Vector2 From { get; init; }

    [Field]
    public Vector2 To { get; init; } = new(10, 10);

    public override void OnEnter(StateMachine machine)
    {
        var place = From + ((To - From) * new Vector2(Random.Shared.NextSingle(), Random.Shared.NextSingle()));
        machine.Object.Get<WalkNavigationController>()?.MoveTo(new Vector3(place.X, 0, place.Y));
    }
}
