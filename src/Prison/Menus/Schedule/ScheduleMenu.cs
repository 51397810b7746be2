/*
 * Lists the day's activities and follows the game clock while subscribed to TimeChanged.
 * InitializeInternal reads the schedule into _activities and makes the rows; Refresh then picks
 * the current activity from that same array and updates the clock, the line for it and its bar.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Menus.Schedule;

/// <summary>The timetable: what the prisoners do now, and what the day brings.</summary>
public sealed class ScheduleMenu : PrisonMenu
{
    [Field]
    private readonly Label _timeLabel = null!;

    [Field]
    private readonly ActivityScheduleWidget _currentActivityWidget = null!;

    [Field]
    private readonly ProgressBarWidget _currentActivityTimeBar = null!;

    [Field]
    private readonly ScrollView _scrollRect = null!;

    [Field]
    private readonly ActivityScheduleWidget _activityRowPrefab = null!;

    [Inject]
    private readonly TimeService _time = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private ScheduledActivity[] _activities = [];
    private ScheduledActivity? _currentActivity;

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _activities = ScheduledActivity.ListDay(_schedule.ScheduleEntries.Values);
        // Hidden entries get no row but stay in _activities, so one of them can still become the
        // current activity.
        new Rows<ActivityScheduleWidget>(_activityRowPrefab, _container).Show(
            Array.FindAll(_activities, static activity => activity.Entry.VisibleOnMenu), static (row, activity) => row.SetData(activity));
    }

    protected override void PreShow()
    {
        _scrollRect.VerticalPosition = 1;
        // Fills the clock and the bar at once instead of waiting for the next TimeChanged.
        Refresh(_time.GameTime);
    }

    protected override void SubscribeToEventsInternal() => _time.TimeChanged += Refresh;

    protected override void UnSubscribeToEventsInternal() => _time.TimeChanged -= Refresh;

    private void Refresh(int now)
    {
        _timeLabel.Text = _time.ToReadableGameTime(now);

        // Between two activities the earlier one stays.
        if (Array.FindLast(_activities, activity => activity.Entry.PrisonerActivity && activity.IsOn(now)) is { } current && current != _currentActivity)
        {
            // Reached when the activity differs from the remembered one. Without that test SetData
            // would start the row's fade again at each change of time. Where activities overlap,
            // FindLast takes the one that starts latest in the day.
            _currentActivity = current;
            _currentActivityWidget.SetData(current);
        }

        // In a gap the remembered activity is over, and GetProgress caps at 1, so the bar stays
        // full. Before any activity was found it is 0.
        _currentActivityTimeBar.UpdateProgress(_currentActivity?.GetProgress(now) ?? 0);
    }
}
