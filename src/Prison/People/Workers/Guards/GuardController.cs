/*
 * Joins a guard to his patrol, whose state also decides whether he can be called.
 */
using Gatehouse.Prison.People.Prisoners;

namespace Gatehouse.Prison.People.Workers.Guards;

public sealed class GuardController : WorkerController
{
    public GuardController(PeopleModel model, PeopleSystem people, PatrolService routes)
        : base(model, people) => Patrol = new GuardPatrolSubController(this, routes);

    public GuardPatrolSubController Patrol { get; }

    /// <summary>The prisoner whom he attends to.</summary>
    public PrisonerController? Prisoner => Interaction.Target(InteractionType.Generic) as PrisonerController;

    /// <summary>He walks his round.</summary>
    public bool IsOnPatrol => Fsm?.Deepest.Tag == "Patrol";

    public override bool CanBeCalled => IsOnPatrol && base.CanBeCalled;

    protected override void DisposeInternal()
    {
        // Lowers the guard count of his route. Otherwise the route would still count as walked:
        // its priority would not grow, and FindNextRouteToUse would put it behind empty ones.
        Patrol.StopPatrolling();
        base.DisposeInternal();
    }
}
