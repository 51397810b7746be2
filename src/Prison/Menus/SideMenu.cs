using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus;

/// <summary>A menu that leaves a part of the prison in sight, and brings there the zone that it tells about.</summary>
/// <remarks>A click on another zone turns to that, one on anything else in the prison closes the menu.</remarks>
public class SideMenu : PrisonMenu
{
    [Inject]
    private readonly Screen _screen = null!;

    private (ZoneController? Zone, bool IsBuilt, Vector3 Focus, float ZoomFactor) _before;

    /// <summary>A part of the screen that the panel leaves free.</summary>
    [Field]
    protected Rectangle Sight { get; private set; } = null!;

    [Inject]
    protected PrisonLevelsCameraService Camera { get; private set; } = null!;

    [Inject]
    protected Gestures Gestures { get; private set; } = null!;

    [Inject]
    protected SelectService Selection { get; private set; } = null!;

    protected ZoneController? Zone { get; set; }

    public void Show(ZoneController zone)
    {
        Zone = zone;
        ShowMenu();
    }

    /// <summary>Whether the menu has something to tell about a zone.</summary>
    public virtual bool IsFor(ZoneController zone) => false;

    public virtual void TurnTo(ZoneController zone) => Zone = zone;

    protected void Focus(Vector3 place, float zoom)
    {
        Camera.Center = Sight.MiddleOnScreen / _screen.Size;
        Camera.MoveCamera(place, zoom, UIAnimations.Duration);
    }

    protected override void SubscribeToEventsInternal() => Gestures.Tapped += OnTapped;

    protected override void UnSubscribeToEventsInternal() => Gestures.Tapped -= OnTapped;

    protected override void PreShow()
    {
        _before = (Zone, Zone!.IsBuilt, Camera.Focus, Camera.ZoomFactor);
        TurnTo(Zone);
    }

    /// <summary>Leads back to what the player looked at, unless he has moved the view himself or opened a new room.</summary>
    protected override void PreHide()
    {
        if (Zone is not null && Camera.IsLed)
        {
            Camera.Center = new Vector2(0.5f);
            var isSame = Zone == _before.Zone && Zone.IsBuilt == _before.IsBuilt;
            Camera.MoveCamera(isSame ? _before.Focus : PlaceOf(Zone), _before.ZoomFactor, UIAnimations.Duration);
            Camera.SetZoomAnimated(_before.ZoomFactor, UIAnimations.Duration);
        }
    }

    protected override void PostHide()
    {
        Camera.Center = null;
        Zone = null;
    }

    protected static Vector3 PlaceOf(ZoneController zone) => zone.View!.ZoomPoint?.Position ?? zone.View.Object.WorldPosition;

    protected virtual void OnTapped(Vector2 screen)
    {
        if (Ui.IsTutorialRunning || IsTransitioning)
        {
            return;
        }

        var zone = Selection.FindZone(screen);
        if (zone is null || zone == Zone)
        {
            HideMenu();
        }
        else
        {
            Ui.ShowZone(zone).Forget();
        }
    }
}
