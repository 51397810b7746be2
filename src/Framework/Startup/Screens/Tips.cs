using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Shows one of the game's tips in its part of a screen, and another one every few seconds.</summary>
public sealed class Tips : Component, IUpdated
{
    [Field]
    private readonly Label _tipLabel = null!;

    /// <summary>The texts "UI_TIP_1", "UI_TIP_2" and so on.</summary>
    [Field]
    private readonly int _tipsCount = 1;

    [Field]
    private readonly float _secondsBetweenTips = 5;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly Chance _chance = null!;

    private float _secondsSinceLastTip;

    public void Update(float seconds)
    {
        _secondsSinceLastTip += seconds;
        if (_secondsSinceLastTip >= _secondsBetweenTips)
        {
            _secondsSinceLastTip = 0;
            var area = Object.Get<AlphaGroup>()!;
            UIAnimations.BouncyScaleOut(area).Append(UIAnimations.BouncyScaleIn(area));
        }
    }

    /// <summary>The part is off for a moment whenever it changes its tip.</summary>
    protected override void OnActivate() => _tipLabel.Text = _texts.Get($"UI_TIP_{_chance.Next(1, _tipsCount + 1)}", "UI");
}
