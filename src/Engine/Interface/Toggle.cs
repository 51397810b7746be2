using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Is on or off, and changes with each click. Its knob, the first part in it, slides to the side that it stands for.</summary>
public sealed class Toggle : InterfacePart, IPointerClick
{
    private const float SlideTime = 0.2f;
    private const float Paleness = 0.6f;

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
                SetState(value);
                Changed?.Invoke(value);
            }
        }
    }

    /// <summary>Off, it does not react and is paler, where it has an alpha group.</summary>
    [Field]
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (Object.Get<AlphaGroup>() is { } group)
            {
                group.Alpha = value ? 1f : Paleness;
            }
        }
    } = true;

    /// <summary>Heard with each click.</summary>
    [Field]
    public string Sound { get; set; } = "ui_button_click";

    [Field]
    public Color OnColor { get; set; } = Color.White;

    [Field]
    public Color OffColor { get; set; } = Color.White;

    [Inject(Optional = true)]
    private EffectsChannel? Sounds { get; set; }

    /// <summary>Shows what is so already: nobody is told.</summary>
    public void SetState(bool isOn)
    {
        _isOn = isOn;
        Show(IsActive ? SlideTime : 0f);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable && AlphaGroup.LetsReact(Object))
        {
            // First the change: the switch for sounds is heard when it lets them in.
            IsOn = !IsOn;
            Sounds?.Play(Sound);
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
