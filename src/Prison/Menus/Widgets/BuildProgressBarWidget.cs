using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>The progress of a building site, with the time that is left. It is grey while nobody works there.</summary>
public sealed class BuildProgressBarWidget : ProgressBarWidget
{
    [Field]
    private readonly Label _progressLabel = null!;

    [Field]
    private readonly Color _progressActiveColor = Color.White;

    [Field]
    private readonly Color _progressPauseColor = Color.White;

    public void UpdateProgress(float value, string time)
    {
        UpdateProgress(value);
        _progressLabel.Text = time;
    }

    public void SetActive() => Fill.Color = _progressActiveColor;

    public void SetPaused() => Fill.Color = _progressPauseColor;
}
