using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Lets the slider that carries it show how far something is.</summary>
public class ProgressBarWidget : Component
{
    private const float FlashTime = 0.15f;

    private Slider Slider => field ??= Object.Get<Slider>()!;

    protected Graphic Fill => field ??= Object.Children[0].Get<Graphic>()!;

    /// <summary>Shows a part from 0 to 1, at once or with a flash in some seconds.</summary>
    public void UpdateProgress(float value, float duration = 0f)
    {
        Tween.CompleteAll(Slider);
        if (duration <= 0f || value == Slider.Value)
        {
            Slider.Value = value;
            return;
        }

        Fill.ColorTo(Color.White, FlashTime).From();
        Slider.ValueTo(value, duration);
    }
}
