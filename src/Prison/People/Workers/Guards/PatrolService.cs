using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Guards;

public sealed record PatrolSettings
{
    public int MaxPriority { get; init; } = 100;

    public float NotPatrolledPriorityDeltaPerSecond { get; init; } = 1f;
}

/// <summary>Tells guards which way to go.</summary>
public sealed class PatrolService(PatrolSettings settings, PrisonLevelsSystem levels, ZonesSystem zones)
{
    private readonly List<PatrolRouteController> _routes = [];

    /// <summary>Routes through rooms count as soon as those are built.</summary>
    public void Refresh()
    {
        foreach (var view in levels.LoadedPrisonLevel?.View?.Object.GetAllBelow<PatrolRouteView>() ?? [])
        {
            if (view.Points.Count > 0 && IsOpen(view) && !_routes.Exists(route => route.View == view))
            {
                _routes.Add(new PatrolRouteController(view, settings));
            }
        }
    }

    public void Tick(float deltaTime)
    {
        foreach (var route in _routes)
        {
            route.Tick(deltaTime);
        }
    }

    /// <summary>The most urgent route that nobody walks, or else the one with the fewest guards.</summary>
    public PatrolRouteController? FindNextRouteToUse() =>
        _routes.OrderBy(static route => route.GuardsCount).ThenByDescending(static route => route.Priority).FirstOrDefault();

    public void Dispose() => _routes.Clear();

    private bool IsOpen(PatrolRouteView view) => zones.Find(view.Object.GetAbove<ZoneView>()?.Id) is not { IsBuilt: false };
}
