/*
 * Adds a time label and two pairs of colours to the plain progress bar; the caller picks the pair
 * with SetActive or SetPaused, and updates that carry a time leave the colours alone.
 */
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
    private readonly Color _backgroundActiveColor = Color.White;

    [Field]
    private readonly Color _progressActiveColor = Color.White;

    [Field]
    private readonly Color _backgroundPauseColor = Color.White;

    [Field]
    private readonly Color _progressPauseColor = Color.White;

    private Graphic Background => field ??= Object.Get<Graphic>()!;

    public void UpdateProgress(float value, string time)
    {
        // With one argument this is the inherited method with a duration of 0: a slide still
        // running is completed, then the slider jumps to the value without a flash.
        UpdateProgress(value);
        _progressLabel.Text = time;
    }

    public void SetActive() => (Background.Color, Fill.Color) = (_backgroundActiveColor, _progressActiveColor);

    public void SetPaused() => (Background.Color, Fill.Color) = (_backgroundPauseColor, _progressPauseColor);
}
