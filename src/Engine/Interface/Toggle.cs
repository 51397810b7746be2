using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Engine.Interface;

/// <summary>Is on or off, and changes with each click. Its knob, the first part in it, slides to the side that it stands for.</summary>
public sealed class Toggle : InterfacePart, IPointerClick
{
    private const float SlideTime = 0.2f;

    private bool _isOn;

    /// <summary>Told of each change, but not of what is so already.</summary>
    public event Action<bool>? Changed;

    [Field]
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn != value)
            {
                _isOn = value;
                Show(IsActive ? SlideTime : 0f);
                Changed?.Invoke(value);
            }
        }
    }

    [Field]
    public bool Interactable { get; set; } = true;

    [Field]
    public Color OnColor { get; set; } = Color.White;

    [Field]
    public Color OffColor { get; set; } = Color.White;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable && AlphaGroup.LetsReact(Object))
        {
            IsOn = !IsOn;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Show(0f);
    }

    private void Show(float seconds)
    {
        var color = IsOn ? OnColor : OffColor;
        var knob = Object.Children.Count > 0 ? Rectangle.Of(Object.Children[0]) : null;
        var side = (Rectangle.Size.X - Rectangle.Size.Y) / 2f * (IsOn ? 1f : -1f);
        if (Object.Get<Graphic>() is { } ground)
        {
            Tween.KillAll(ground);
            if (seconds > 0f)
            {
                ground.ColorTo(color, seconds);
            }
            else
            {
                ground.Color = color;
            }
        }

        if (knob is not null)
        {
            Tween.KillAll(knob);
            var place = knob.AnchoredPosition with { X = side };
            if (seconds > 0f)
            {
                knob.MoveTo(place, seconds);
            }
            else
            {
                knob.AnchoredPosition = place;
            }
        }
    }
}
