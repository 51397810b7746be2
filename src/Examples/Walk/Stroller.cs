using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Somebody whose state machine decides where to walk, and hears when he is there.</summary>
public sealed class Stroller : WalkingBody
{
    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    public override float Speed => 3f;

    public override float RotationSpeed => 900f;

    protected override void OnStart()
    {
        var machine = Object.Get<StateMachine>();
        var navigation = Object.Get<WalkNavigationController>()!;
        navigation.Initialize(this, _walkSystem);
        navigation.NavigationCompleted += () => machine?.SendEvent("NAVIGATION_COMPLETED");
    }
}
