using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>A message that stops the start of the game. There is no way to close it.</summary>
public abstract class StartPopup : Menu
{
    [Field]
    private readonly AlphaGroup _contentArea = null!;

    protected override Sequence ShowInternal() =>
        new Sequence().Append(UIAnimations.FadeIn(CanvasGroup)).Join(UIAnimations.BouncyScaleIn(_contentArea));

    protected override Sequence HideInternal() =>
        new Sequence().Append(UIAnimations.FadeOut(CanvasGroup)).Join(UIAnimations.BouncyScaleOut(_contentArea));
}
