/*
 * Slides a button in from a hidden X to its resting place, and out again. Show and Hide both
 * finish a running slide first, so the position they read is the resting one. A click hands the
 * booster of the last Show to the popup.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Buttons;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>Slides in from the side while a booster waits, and leads to what he brings.</summary>
public sealed class BoosterButton : ButtonBase
{
    /// <summary>Beyond the edge of the screen.</summary>
    [Field]
    private readonly float _xHiddenPosition = 0;

    [Inject]
    private readonly VipPopup _popup = null!;

    private VipBoosterController? _booster;

    private Vector2 HiddenPosition => Rectangle.AnchoredPosition with { X = _xHiddenPosition };

    public void Show(VipBoosterController booster)
    {
        // Must come before the button is switched on, since a slide begun by Hide ends by
        // switching it off.
        Tween.CompleteAll(Rectangle);
        (_booster, Object.Active) = (booster, true);
        Rectangle.MoveTo(HiddenPosition, UIAnimations.Duration).From();
    }

    public void Hide()
    {
        Tween.CompleteAll(Rectangle);
        if (Object.Active)
        {
            // Put back once the button is off, because Show slides to wherever it stands.
            var place = Rectangle.AnchoredPosition;
            Rectangle.MoveTo(HiddenPosition, UIAnimations.Duration).Then(() => (Object.Active, Rectangle.AnchoredPosition) = (false, place));
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Clicked += () => _popup.Show(_booster!);
    }
}
