namespace Gatehouse.Prison.People.Workers.Guards;

/// <summary>Leads a guard from point to point of his route.</summary>
public sealed class GuardPatrolSubController(GuardController guard, PatrolService routes)
{
    private PatrolRouteController? _patrolRoute;
    private int _targetNodeIndex;

    /// <summary>The point where he stands, or goes.</summary>
    public PatrolRouteNodeView? Node => _patrolRoute?.GetPoint(_targetNodeIndex);

    public bool HasFinished => _targetNodeIndex == _patrolRoute?.View.Points.Count;

    /// <summary>Seconds that he has stood at the point.</summary>
    public float TimeAtNode { get; set; }

    /// <returns>False when there is no route.</returns>
    public bool TryStartPatrolling()
    {
        if (routes.FindNextRouteToUse() is not { } route)
        {
            return false;
        }

        StopPatrolling();
        _patrolRoute = route;
        route.StartPatrol();
        MoveToNode(0);
        return true;
    }

    public void MoveToNextNode() => MoveToNode(_targetNodeIndex + 1);

    public void StopPatrolling()
    {
        guard.Navigation.StopMoving();
        _patrolRoute?.FinishPatrol();
        (_patrolRoute, _targetNodeIndex) = (null, 0);
    }

    private void MoveToNode(int index)
    {
        _targetNodeIndex = index;
        if (Node is { } node)
        {
            guard.Navigation.MoveTo(node.Position);
        }
    }
}
