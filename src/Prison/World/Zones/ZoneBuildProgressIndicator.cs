using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Tells on a menu how far a building site is, and that nobody works there. Over the site itself stands a <see cref="ZoneBuildJobView"/>.</summary>
public sealed class ZoneBuildProgressIndicator : Component
{
    [Field]
    private readonly TextLocalize _nameLabel = null!;

    [Field]
    private readonly Label _remainingTimeLabel = null!;

    [Field]
    private readonly Slider _progressSlider = null!;

    /// <summary>Is seen while the work rests.</summary>
    [Field]
    private readonly SceneObject _pausedArea = null!;

    private ZoneController? _zone;

    public void Show(ZoneController zone)
    {
        _zone = zone;
        _nameLabel.Localize(zone.Model.Template.NameKey);
        (_progressSlider.Value, _remainingTimeLabel.Text) = (0f, "-");
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;

    public void Tick()
    {
        if (_zone is { Build: var build })
        {
            _pausedArea.Active = build.SpeedLevel < 1;
            _progressSlider.Value = build.Progress;
            _remainingTimeLabel.Text = ((int)build.RemainingTime).ToShortReadableTime();
        }
    }
}
