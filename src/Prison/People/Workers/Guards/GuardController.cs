namespace Gatehouse.Prison.People.Workers.Guards;

public sealed class GuardController : WorkerController
{
    public GuardController(PeopleModel model, PeopleSystem people, PatrolService routes)
        : base(model, people) => Patrol = new GuardPatrolSubController(this, routes);

    public GuardPatrolSubController Patrol { get; }

    /// <summary>He walks his round, and can be called away.</summary>
    public bool IsOnPatrol => Fsm?.Deepest.Tag == "Patrol";

    protected override void DisposeInternal() => Patrol.StopPatrolling();
}
