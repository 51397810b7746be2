namespace Gatehouse.Prison.People.Workers.Guards;

/// <summary>A route, and who walks it. The longer nobody does, the more it wants a guard.</summary>
public sealed class PatrolRouteController(PatrolRouteView view, PatrolSettings settings)
{
    private float _elapsedTimeSinceLastPatrol;

    public PatrolRouteView View => view;

    public int GuardsCount { get; private set; }

    public int Priority => Math.Min(
        view.BasePriority + (int)MathF.Ceiling(_elapsedTimeSinceLastPatrol * settings.NotPatrolledPriorityDeltaPerSecond), settings.MaxPriority);

    public void StartPatrol() => (GuardsCount, _elapsedTimeSinceLastPatrol) = (GuardsCount + 1, 0f);

    public void FinishPatrol() => GuardsCount--;

    /// <summary>Past the end there is the last point.</summary>
    public PatrolRouteNodeView? GetPoint(int index) => view.Points.Count == 0 ? null : view.Points[Math.Clamp(index, 0, view.Points.Count - 1)];

    internal void Tick(float deltaTime)
    {
        if (GuardsCount == 0)
        {
            _elapsedTimeSinceLastPatrol += deltaTime;
        }
    }
}
