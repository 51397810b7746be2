/*
 * Builds the animations of a loading screen whose areas move apart from the fade of the whole.
 * Showing starts with the bar and the tip scaled out, fades the screen in and then brings on the
 * areas; hiding scales the bar and the tip out before the fade. OnEnterButtonClick hands this
 * screen to the kernel together with the scene to enter.
 */
using System.Globalization;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>What the player sees while the game loads: how far it is, and a tip now and then.</summary>
public sealed class SplashScreen : LoadingScreen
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

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    /// <summary>Enters the game's scene behind this screen.</summary>
    public void OnEnterButtonClick() => Kernel.EnterScene(GameSceneId, this);

    protected override void PreShow()
    {
        // The base sets the progress back to 0; without this call the bar would keep its last
        // value.
        base.PreShow();
        _versionLabel.Text = _gameSettings.AppVersion.ToString(CultureInfo.InvariantCulture);
    }

    protected override Sequence ShowInternal() => HideAreas(0)
        .Append(UIAnimations.FadeIn(CanvasGroup))
        .Append(UIAnimations.BouncyScaleIn(_progressBarArea))
        .Append(UIAnimations.BouncyScaleIn(_tipArea))
        .Join(UIAnimations.AppearHorizontal(_versionArea, 0, VersionShift));

    /// <summary>
    /// The bar and the tip shrink for one Duration and a pause of another follows, so the fade
    /// begins after two.
    /// </summary>
    protected override Sequence HideInternal() => HideAreas(UIAnimations.Duration)
        .Interval(UIAnimations.Duration)
        .Append(UIAnimations.FadeOut(CanvasGroup));

    protected override void HideInstantlyInternal()
    {
        base.HideInstantlyInternal();
        HideAreas(0);
        // HideAreas leaves the version area out, so it is put away here by itself.
        UIAnimations.DisappearHorizontal(_versionArea, VersionShift, 0, duration: 0);
    }

    private Sequence HideAreas(float duration) => new Sequence()
        .Append(UIAnimations.BouncyScaleOut(_progressBarArea, duration: duration))
        .Join(UIAnimations.BouncyScaleOut(_tipArea, duration: duration));
}
