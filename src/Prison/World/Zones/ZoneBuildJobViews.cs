/*
 * Keeps one pooled view for each zone under construction, in a dictionary by zone. BuildStarted
 * takes a view from the pool and binds it; BuildFinished drops the entry and lets the view shrink
 * before it goes back. Initialize must come before the builds that are to be shown, since only the
 * event adds a view.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Foundation;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Shows over every building site how far it is.</summary>
public sealed class ZoneBuildJobViews(ZonesSystem zones, ScenePools pools, TextService texts)
{
    private readonly Dictionary<ZoneController, ZoneBuildJobView> _views = [];

    private InternalPool<ZoneBuildJobView> Pool =>
        field ??= pools.Create<ZoneBuildJobView>("Prison/World_UI/ZoneBuildJobView", 4, isMarker: true);

    public void Initialize()
    {
        zones.BuildStarted += Show;
        zones.BuildFinished += Hide;
    }

    public void Dispose()
    {
        zones.BuildStarted -= Show;
        zones.BuildFinished -= Hide;
        // These views go back at once, without shrinking.
        foreach (var view in _views.Values)
        {
            Pool.Despawn(view);
        }

        _views.Clear();
    }

    /// <summary>The zone whose progress is shown at a point of the screen.</summary>
    public ZoneController? FindAt(Vector2 screenPoint) =>
        _views.FirstOrDefault(view => Rectangle.Of(view.Value.Object).Contains(screenPoint)).Key;

    private void Show(ZoneController zone)
    {
        if (!_views.ContainsKey(zone))
        {
            var view = Pool.Spawn();
            view.BindTo(zone, texts.Get(zone.Model.Template.NameKey, "ZONES"));
            _views.Add(zone, view);
        }
    }

    private void Hide(ZoneController zone)
    {
        // The entry goes first, so FindAt no longer finds the shrinking view, and a new build in
        // the same zone gets a view of its own.
        if (_views.Remove(zone, out var view))
        {
            view.Hide(() => Pool.Despawn(view));
        }
    }
}
