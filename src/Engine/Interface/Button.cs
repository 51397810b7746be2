using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>A plain push button. It shrinks and darkens a little while it is held.</summary>
public sealed class Button : InterfacePart, IPointerDown, IPointerUp, IPointerClick
{
    private const float HeldScale = 0.9f;
    private const float HeldDarkness = 0.25f;
    private const float FeelTime = 0.2f;

    private Color? _restColor;

    public event Action? Clicked;

    [Field]
    public bool Interactable { get; set; } = true;

    /// <summary>Heard with each click.</summary>
    [Field]
    public string Sound { get; set; } = "ui_button_click";

    [Inject(Optional = true)]
    internal EffectsChannel? Sounds { get; private set; }

    /// <summary>Does what a click does, as the back key may ask.</summary>
    public void Click()
    {
        if (Interactable)
        {
            Sounds?.Play(Sound);
            Clicked?.Invoke();
        }
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Interactable && AlphaGroup.LetsReact(Object))
        {
            var color = _restColor ??= Object.Get<Graphic>()?.Color ?? Color.White;
            Feel(HeldScale, Color.Lerp(color, Color.Black with { A = color.A }, HeldDarkness), Ease.OutQuad);
        }
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (_restColor is { } color)
        {
            Feel(1f, color, Ease.OutBack)?.Then(() => _restColor = null);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (AlphaGroup.LetsReact(Object))
        {
            Click();
        }
    }

    private ValueTween? Feel(float scale, Color color, Ease ease)
    {
        Tween.KillAll(Object);
        Object.ScaleTo(scale, FeelTime).With(ease);
        if (Object.Get<Graphic>() is not { } graphic)
        {
            return null;
        }

        Tween.KillAll(graphic);
        return graphic.ColorTo(color, FeelTime);
    }
}
