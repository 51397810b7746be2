using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>How a button looks while it is held, and how fast it gets there.</summary>
/// <param name="Scale">Its size; 1 leaves it alone.</param>
/// <param name="Light">The colour that its ground takes on.</param>
/// <param name="Share">How much of that colour, from 0 to 1.</param>
/// <param name="Seconds">The time for the way there, and for the way back.</param>
public readonly record struct ButtonFeel(float Scale, Color Light, float Share, float Seconds);

/// <summary>A push button. It shrinks and darkens a little while it is held; special buttons may feel otherwise.</summary>
public class Button : InterfacePart, IPointerDown, IPointerUp, IPointerClick
{
    private Sequence? _feeling;
    private Color? _restColor;

    public event Action? Clicked;

    /// <summary>It has come to rest after a press.</summary>
    public event Action? Released;

    [Field]
    public bool Interactable
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                OnInteractableSet();
            }
        }
    } = true;

    /// <summary>Heard with each click.</summary>
    [Field]
    public string Sound { get; set; } = "ui_button_click";

    public bool IsHeld { get; private set; }

    /// <summary>The colour of its ground, whatever a press does to it at the moment.</summary>
    public Color GroundColor
    {
        get => _restColor ?? Object.Get<Graphic>()?.Color ?? Color.White;
        set
        {
            _feeling?.Complete();
            _restColor = IsHeld ? value : null;
            if (Object.Get<Graphic>() is { } ground)
            {
                ground.Color = value;
            }
        }
    }

    [Inject(Optional = true)]
    private EffectsChannel? Sounds { get; set; }

    protected virtual ButtonFeel Feel => new(0.9f, Color.Black, 0.25f, 0.2f);

    /// <summary>Does what a click does, as the back key may ask.</summary>
    public void Click()
    {
        if (Interactable)
        {
            ShowClickFeedback();
            Clicked?.Invoke();
        }
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!IsHeld && Interactable && AlphaGroup.LetsReact(Object))
        {
            StartClick();
        }
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (IsHeld)
        {
            ReleaseClick(pointer.CanClick);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (AlphaGroup.LetsReact(Object))
        {
            Click();
        }
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        IsHeld = false;
        if (_restColor is { } color)
        {
            _feeling?.Kill();
            GroundColor = color;
            if (Feel.Scale != 1f)
            {
                Object.Scale = Vector3.One;
            }
        }
    }

    /// <summary>What a click lets one hear, and see.</summary>
    protected virtual void ShowClickFeedback() => Sounds?.Play(Sound);

    protected virtual void OnInteractableSet()
    {
    }

    protected virtual void StartClick()
    {
        IsHeld = true;
        var color = _restColor ??= GroundColor;
        MoveTo(Feel.Scale, Color.Lerp(color, Feel.Light with { A = color.A }, Feel.Share), Ease.OutQuad);
    }

    /// <param name="canClick">Off when the press has become something else, as when a list is scrolled by its buttons.</param>
    protected virtual void ReleaseClick(bool canClick)
    {
        IsHeld = false;
        MoveTo(1f, GroundColor, Ease.OutBack).Then(() =>
        {
            _restColor = null;
            Released?.Invoke();
        });
    }

    private Sequence MoveTo(float scale, Color color, Ease ease)
    {
        _feeling?.Kill();
        _feeling = new Sequence().For(this).Interval(Feel.Seconds);
        if (Feel.Scale != 1f)
        {
            _feeling.Insert(0, Object.ScaleTo(scale, Feel.Seconds).With(ease));
        }

        if (Object.Get<Graphic>() is { } ground)
        {
            _feeling.Insert(0, ground.ColorTo(color, Feel.Seconds));
        }

        return _feeling;
    }
}
