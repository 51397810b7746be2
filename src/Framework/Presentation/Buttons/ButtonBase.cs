using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>
/// A button of the game's menus. It clicks wherever the finger leaves it, holds the list around it still meanwhile,
/// takes softer colours while it does not react, and can carry a dot that calls for attention.
/// </summary>
public class ButtonBase : Button
{
    private Color _enabledColor;
    private bool _isInitialized;
    private ScrollView? _heldScroll;

    [Field]
    private readonly bool _shouldAnimateWithScale = true;

    [Field]
    private readonly SceneObject? _notificationAlert = null;

    /// <summary>Plays with each click.</summary>
    [Field]
    private readonly ClickFx? _onClickedFx = null;

    /// <summary>The ground's colour while the button does not react; none keeps its own.</summary>
    [Field]
    private readonly Color? _disabledColor = null;

    /// <summary>The colours of its texts and icons, while it reacts and while it does not. Those of another colour keep it.</summary>
    [Field]
    private readonly Color? _enabledTextColor = null;

    [Field]
    private readonly Color? _disabledTextColor = null;

    protected override ButtonFeel Feel => _shouldAnimateWithScale ? base.Feel : base.Feel with { Scale = 1f };

    /// <summary>No list around the button moves while it is held.</summary>
    protected virtual bool HoldsScroll => true;

    public void SetNotificationAlert(bool active)
    {
        if (_notificationAlert is not null)
        {
            _notificationAlert.Active = active;
        }
    }

    /// <summary>The release has clicked already.</summary>
    public sealed override void OnPointerClick(PointerEvent pointer)
    {
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        (_enabledColor, _isInitialized) = (GroundColor, true);
        if (!Interactable)
        {
            OnInteractableSet();
        }
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        LetScroll();
    }

    protected override void ShowClickFeedback()
    {
        base.ShowClickFeedback();
        _onClickedFx?.Play();
    }

    protected override void OnInteractableSet()
    {
        // Before that, the button's parts may still be missing.
        if (!_isInitialized)
        {
            return;
        }

        GroundColor = Interactable ? _enabledColor : _disabledColor ?? _enabledColor;
        var (before, now) = Interactable ? (_disabledTextColor, _enabledTextColor) : (_enabledTextColor, _disabledTextColor);
        foreach (var part in Object.GetAllBelow<Graphic>(includeInactive: true))
        {
            if (part.Object != Object && part.Color == before && now is { } color)
            {
                part.Color = color;
            }
        }
    }

    protected override void StartClick()
    {
        base.StartClick();
        if (HoldsScroll && Object.GetAbove<ScrollView>() is { Enabled: true } scroll)
        {
            _heldScroll = scroll;
            scroll.Enabled = false;
        }
    }

    protected override void ReleaseClick(bool canClick)
    {
        base.ReleaseClick(canClick);
        LetScroll();
        if (canClick && AlphaGroup.LetsReact(Object))
        {
            Click();
        }
    }

    private void LetScroll()
    {
        if (_heldScroll is not null)
        {
            _heldScroll.Enabled = true;
            _heldScroll = null;
        }
    }
}
