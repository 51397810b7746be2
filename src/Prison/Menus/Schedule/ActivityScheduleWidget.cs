/*
 * Fills one line of the timetable from a ScheduledActivity. SetData overwrites the icon, texts and
 * times on each call, so the same widget serves the rows of the list and the line for the current
 * activity, which is filled again when the activity changes. The times come from activity.Time,
 * where ListDay may have joined two spans over midnight.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Menus.Schedule;

/// <summary>A line of the timetable.</summary>
public sealed class ActivityScheduleWidget : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly Label _description = null!;

    [Field]
    private readonly Label _startTime = null!;

    [Field]
    private readonly Label _endTime = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    public void SetData(ScheduledActivity activity)
    {
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(activity.Entry.IconName);
        _name.Text = activity.GetName(_texts);
        _description.Text = activity.GetDescription(_texts);
        _startTime.Text = UnifiedTime.ToReadable24HoursFormat(activity.Time.UnifiedTimeStarts);
        _endTime.Text = UnifiedTime.ToReadable24HoursFormat(activity.Time.UnifiedTimeEnds);
        // The row needs an AlphaGroup on its own object, or this line throws.
        Object.Get<AlphaGroup>()!.FadeTo(0, UIAnimations.Duration).From();
    }
}
