using System.Numerics;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus;

/// <summary>A menu that leaves a part of the prison in sight, and brings there what it tells about.</summary>
public class SideMenu : PrisonMenu
{
    [Inject]
    private readonly Screen _screen = null!;

    /// <summary>The part of the screen that the panel leaves free.</summary>
    [Field]
    protected Rectangle Sight { get; private set; } = null!;

    [Inject]
    protected PrisonLevelsCameraService Camera { get; private set; } = null!;

    protected void Focus(Vector3 place, float zoom)
    {
        Camera.Center = Sight.MiddleOnScreen / _screen.Size;
        Camera.MoveCamera(place, zoom, UIAnimations.Duration);
    }

    protected override void PostHide() => Camera.Center = null;
}
