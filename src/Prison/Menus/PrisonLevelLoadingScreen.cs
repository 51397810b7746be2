using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus;

/// <summary>What the player sees on the way to another prison: its name, its picture, and tips.</summary>
public sealed class PrisonLevelLoadingScreen : LoadingScreen
{
    /// <summary>However fast the prison is there, a tip that is shown can be read.</summary>
    private const float SecondsToRead = 2;

    /// <summary>So full is the bar by then. The rest waits for the prison.</summary>
    private const float ProgressWhileRead = 0.8f;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Image _icon = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    public override void Report(float value) => Progress = float.Lerp(ProgressWhileRead, 1f, value);

    protected override void PreShow()
    {
        base.PreShow();
        var id = _levels.PrisonLevelIdToLoad;
        _nameLabel.Text = PrisonLevelStaticModel.GetName(id, _texts);
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>($"sprite_travel_{id.ToLowerInvariant()}");
    }

    protected override Sequence ShowInternal() => base.ShowInternal()
        .Append(Tween.To(this, static screen => screen.Progress, static (screen, now) => screen.Progress = now, ProgressWhileRead, SecondsToRead));
}
