using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Startup.Screens;

namespace Gatehouse.Framework.Monetisation.Videos;

public sealed record VideoAdCardSettings
{
    /// <summary>Until the reward is earned.</summary>
    public float Seconds { get; init; } = 5;
}

/// <summary>A card that counts down in place of a video. There is always one more.</summary>
public sealed class VideoAdCard : PlatformSheet, IAdNetwork
{
    [Field]
    private readonly Label _timeLabel = null!;

    [Field]
    private readonly Slider _progress = null!;

    [Inject]
    private readonly VideoAdCardSettings _settings = null!;

    [Inject]
    private readonly TextService _texts = null!;

    private int _secondsLeft;

    public bool IsVideoAvailable => true;

    public Task<bool> ShowVideo() => Ask();

    protected override void PreShow()
    {
        _secondsLeft = 0;
        ShowTime(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        ShowTime(VisibleElapsedTime);
        if (VisibleElapsedTime >= _settings.Seconds)
        {
            Answer(true);
        }
    }

    private void ShowTime(float elapsed)
    {
        _progress.Value = elapsed / _settings.Seconds;
        var left = (int)MathF.Ceiling(_settings.Seconds - elapsed);
        if (left != _secondsLeft)
        {
            _secondsLeft = left;
            _timeLabel.Text = _texts.Format("UI_CAP_AD_TIME", "UI", left);
        }
    }
}
