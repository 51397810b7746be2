/*
 * Joins a walking body to its state machine: at its start it hands itself to the walk controller
 * as unit and as listener, and it passes each completed walk on to the machine as an event.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Libraries.Walk;

namespace Gatehouse.Framework.Libraries.Navigation.Demo;

/// <summary>Somebody whose state machine decides where to walk, and hears when he is there.</summary>
public sealed class Stroller : WalkingBody, INavigationEventsListener
{
    private StateMachine? _machine;

    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    public override float Speed => 3f;

    public override float RotationSpeed => 450f;

    public void OnNavigationCompleted() => _machine?.SendEvent("NAVIGATION_COMPLETED");

    public void OnNavigationSegmentCompleted(Vector3 directionNextPoint)
    {
    }

    public void OnNavigationError(string errorMessage)
    {
    }

    protected override void OnStart()
    {
        // May be null, and then completed walks go unheard; the walk controller fetched next has
        // to be on the object.
        _machine = Object.Get<StateMachine>();
        var navigation = Object.Get<WalkNavigationController>()!;
        navigation.Initialize(this, _walkSystem);
        navigation.SetAdditionalListener(this);
    }
}
