/*
 * Shows the game time as text and the prisoners' current activity as an icon. Callers push both
 * values in through separate methods that share no state. The icon shown at the moment serves as
 * the memory of the last activity.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>The clock, and a picture of what the prisoners do now.</summary>
public sealed class ScheduleTabWidget : Component
{
    [Field]
    private readonly Label _timeLabel = null!;

    [Field]
    private readonly Image _activityIcon = null!;

    [Inject]
    private readonly TimeService _time = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    public void SetTime(int unifiedTime) => _timeLabel.Text = _time.ToReadableGameTime(unifiedTime);

    /// <summary>What only the staff does is not shown.</summary>
    public void SetNewActivity(string id)
    {
        // An unknown id or an entry that is not for prisoners leaves the last icon standing. The
        // "is var" part matches whatever comes and only names the sprite, so two activities in a
        // row with the same icon cause no second fade.
        if (_schedule.GetScheduleEntry(id) is { PrisonerActivity: true } activity
            && _assets.ProvideResourceByName<Sprite>(activity.IconName) is var icon && icon != _activityIcon.Sprite)
        {
            _activityIcon.Sprite = icon;
            // From turns the tween round: the icon starts transparent and ends at the colour it
            // has now.
            _activityIcon.ColorTo(_activityIcon.Color.WithAlpha(0), UIAnimations.Duration).From();
        }
    }
}
