/*
 * Turns a button into a switch with two states. Clicks, Select and Deselect all go through Set,
 * which changes IsSelected, starts the animation with Show and then raises the matching event.
 * Show reads IsSelected to choose its targets, so the state has to be set before it is called.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>A switch that widens, takes other colours and shows its name while it is on.</summary>
public sealed class ButtonToggle : Component
{
    /// <summary>
    /// The latest change, kept so that the next one can stop it.
    /// </summary>
    private Sequence? _change;

    [Field]
    private readonly Button _button = null!;

    /// <summary>What asks for more room in its list.</summary>
    [Field]
    private readonly LayoutElement _element = null!;

    [Field]
    private readonly Label? _label = null;

    [Field]
    private readonly Image? _icon = null;

    [Field]
    private readonly AlphaGroup? _nameGroup = null;

    [Field]
    private readonly Vector2 _normalSize = new(100, 100);

    [Field]
    private readonly Vector2 _expandedSize = new(240, 100);

    [Field]
    private readonly Color _normalBackgroundColor = Color.White;

    [Field]
    private readonly Color _expandedBackgroundColor = Color.White;

    [Field]
    private readonly Color _normalLabelColor = Color.White;

    [Field]
    private readonly Color _expandedLabelColor = Color.White;

    public event Action? Selected;

    public event Action? Deselected;

    public bool IsSelected { get; private set; }

    public void Select() => Set(true);

    public void Deselect() => Set(false);

    protected override void OnCreate()
    {
        _button.Clicked += () => Set(!IsSelected);
        // Completed at once, so the first look appears without animation, and no event is raised.
        Show().Complete();
    }

    private void Set(bool isSelected)
    {
        // Asking for the present state does nothing: a second Select neither restarts the
        // animation nor raises Selected again.
        if (IsSelected != isSelected)
        {
            IsSelected = isSelected;
            // Listeners are called when the animation has only begun, but already read the new
            // IsSelected.
            Show();
            (isSelected ? Selected : Deselected)?.Invoke();
        }
    }

    private Sequence Show()
    {
        const float Duration = UIAnimations.Duration;
        var textColor = IsSelected ? _expandedLabelColor : _normalLabelColor;
        // Quick clicks would otherwise leave two sequences writing the same size and colours.
        _change?.Kill();
        _change = new Sequence().For(this)
            .Append(_element.ResizeTo(IsSelected ? _expandedSize : _normalSize, Duration))
            .Join(Tween.To(
                _button,
                button => button.GroundColor,
                (button, now) => button.GroundColor = now,
                IsSelected ? _expandedBackgroundColor : _normalBackgroundColor,
                Duration));
        foreach (var part in (Graphic?[])[_label, _icon])
        {
            if (part is not null)
            {
                _change.Insert(0, part.ColorTo(textColor, Duration));
            }
        }

        // Switching on, the fade runs from 0.75 to 1 of Duration and ends with the widening;
        // switching off, it is over at 0.25.
        if (_nameGroup is not null)
        {
            // The name comes when there is room for it, and goes first.
            _change.Insert(IsSelected ? 0.75 * Duration : 0, _nameGroup.FadeTo(IsSelected ? 1f : 0f, 0.25f * Duration));
        }

        return _change;
    }
}
