using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Covers a scene change and shows how far it is. The old scene stays until the screen is fully there.</summary>
public abstract class LoadingScreen : Menu, IProgress<float>
{
    [Field]
    private readonly Slider _progressBar = null!;

    [Inject]
    protected Kernel Kernel { get; private set; } = null!;

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => _progressBar.Value;
        set => _progressBar.Value = value;
    }

    public virtual void Report(float value) => Progress = value;

    public void AddProgress(float progressDelta) => Progress += progressDelta;

    protected override void PreShow() => Progress = 0;

    protected override void PostShow() => Kernel.MarksLoadingScreenAsShown();

    protected override Sequence ShowInternal() => UIAnimations.FadeIn(CanvasGroup);

    protected override Sequence HideInternal() => UIAnimations.FadeOut(CanvasGroup);
}
