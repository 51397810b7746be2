/*
 * Covers the loading of the game with a progress bar, the user's id, the version and a tip that
 * changes on a timer. InitializeInternal sets the first tip, and Update replaces it whenever
 * enough seconds have added up. PreShow fills the other labels before the animations bring the
 * screen on. OnEnterButtonClick hands this screen to the kernel together with the scene to enter.
 */
using System.Globalization;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup;

/// <summary>What the player sees while the game loads: how far it is, and a tip now and then.</summary>
public sealed class SplashScreen : LoadingScreen, IUpdated
{
    private const int GameSceneId = 1;
    private const float VersionShift = -90f;

    [Field]
    private readonly AlphaGroup _progressBarArea = null!;

    [Field]
    private readonly AlphaGroup _tipArea = null!;

    [Field]
    private readonly AlphaGroup _versionArea = null!;

    [Field]
    private readonly Label _versionLabel = null!;

    [Field]
    private readonly Label _userIdLabel = null!;

    [Field]
    private readonly Label _tipLabel = null!;

    [Field]
    private readonly int _tipsCount = 17;

    [Field]
    private readonly float _secondsBetweenTips = 5;

    [Inject]
    private readonly UserModel _userModel = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly Chance _chance = null!;

    private float _secondsSinceLastTip;

    /// <summary>Enters the game's scene behind this screen.</summary>
    public void OnEnterButtonClick() => Kernel.EnterScene(GameSceneId, this);

    /// <summary>
    /// The + 1 counts on Next leaving out its upper bound: 17 tips give UI_TIP_1 to UI_TIP_17. The
    /// same tip can come twice in a row.
    /// </summary>
    public void ChangeTipForRandomTip() =>
        _tipLabel.Text = _texts.Get($"UI_TIP_{_chance.Next(1, _tipsCount + 1)}", "UI");

    public void Update(float seconds)
    {
        _secondsSinceLastTip += seconds;
        if (_secondsSinceLastTip >= _secondsBetweenTips)
        {
            // What exceeds the limit is dropped: with a limit of 5, a count of 5.2 starts again at
            // 0, not at 0.2. One long frame therefore changes the tip only once.
            _secondsSinceLastTip = 0;
            // The text changes between the two animations, while the tip is scaled out, so the
            // player doesn't see it jump.
            UIAnimations.BouncyScaleOut(_tipArea)
                .Call(ChangeTipForRandomTip)
                .Append(UIAnimations.BouncyScaleIn(_tipArea));
        }
    }

    protected override void InitializeInternal() => ChangeTipForRandomTip();

    protected override void PreShow()
    {
        base.PreShow();
        _userIdLabel.Text = _userModel.IdUser;
        _versionLabel.Text = _gameSettings.AppVersion.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The tip is appended and waits for the bar; the version is joined and comes in together with
    /// the tip.
    /// </summary>
    protected override Sequence ShowInternal() => HideAreas(0)
        .Append(UIAnimations.FadeIn(CanvasGroup))
        .Append(UIAnimations.BouncyScaleIn(_progressBarArea))
        .Append(UIAnimations.BouncyScaleIn(_tipArea))
        .Join(UIAnimations.AppearHorizontal(_versionArea, 0, VersionShift));

    protected override Sequence HideInternal() => HideAreas(UIAnimations.Duration)
        .Interval(UIAnimations.Duration)
        .Append(UIAnimations.FadeOut(CanvasGroup));

    protected override void HideInstantlyInternal()
    {
        base.HideInstantlyInternal();
        HideAreas(0);
        // HideAreas covers only the bar and the tip, so the version area needs its own step.
        UIAnimations.DisappearHorizontal(_versionArea, VersionShift, 0, duration: 0);
    }

    private Sequence HideAreas(float duration) => new Sequence()
        .Append(UIAnimations.BouncyScaleOut(_progressBarArea, duration: duration))
        .Join(UIAnimations.BouncyScaleOut(_tipArea, duration: duration));
}
