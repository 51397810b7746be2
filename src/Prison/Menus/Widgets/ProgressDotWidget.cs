using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Lights up its pictures one after the other for as long as it is shown: something is under way.</summary>
public sealed class ProgressDotWidget : Component
{
    private const float Duration = 0.3f;

    [Field]
    private readonly Color _regularColor = Color.White;

    [Field]
    private readonly Color _loadingColor = Color.White;

    private Sequence? _lights;

    protected override void OnActivate()
    {
        _lights = new Sequence().For(this);
        foreach (var dot in Object.GetAllBelow<Image>(includeInactive: true))
        {
            dot.Color = _regularColor;
            _lights.Append(dot.ColorTo(_loadingColor, Duration).ThereAndBack(2));
        }

        _lights.Repeat();
    }

    protected override void OnDeactivate() => _lights?.Kill();
}
