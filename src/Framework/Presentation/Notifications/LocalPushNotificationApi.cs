/*
 * Gathers reminders when the game pauses or quits, from the stored ones, the two lists in the
 * settings and the subscribed generators, and hands them sorted by date to the scheduler. When the
 * game resumes, it empties the schedule again. RefreshNotifications stands between the life events
 * and these two actions and lets only a change of state through. Times are local to the clock's
 * zone, and PendingNotification may move them out of the night.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Presentation.Notifications;

public sealed record LocalPushNotificationSettings
{
    public PlayNotification[] PlayNotifications { get; init; } = [];

    public WakeUpNotification[] WakeUpNotifications { get; init; } = [];

    /// <summary>Comes when nobody has played for so many days.</summary>
    public sealed record PlayNotification(int DaysWithoutPlaying, string TitleKey, string TickerKey, string TrackingType);

    /// <summary>Comes on a day after the first one.</summary>
    public sealed record WakeUpNotification(int DaysFromRegister, int Hour, string TitleKey, string TickerKey, string TrackingType);
}

/// <summary>Calls the player back to the game: schedules what there is to say when he leaves, and drops it when he returns.</summary>
public sealed class LocalPushNotificationApi(
    LocalPushNotificationSettings settings,
    StoredNotifications stored,
    NotificationScheduler scheduler,
    ApplicationLife life,
    IClock clock,
    GameSettings gameSettings,
    UserModel user,
    TextService texts) : IInitializable, IDisposable
{
    private const string Sheet = "NATIVE";

    private readonly List<Func<IEnumerable<PendingNotification>>> _generators = [];
    /// <summary>
    /// True from the moment a leave is handled until the return. A pause followed by quitting
    /// therefore schedules only once.
    /// </summary>
    private bool _notificationsSent;

    private DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(clock.UtcNow, clock.TimeZone);

    public void Initialize()
    {
        life.PauseChanged += RefreshNotifications;
        life.Quitting += OnQuitting;
        // Called directly, since the flag starts as false and RefreshNotifications(false) would
        // return at once, leaving the list of an earlier run in place.
        CancelNotifications();
    }

    public void Dispose()
    {
        life.PauseChanged -= RefreshNotifications;
        life.Quitting -= OnQuitting;
    }

    /// <summary>Whoever subscribes is asked each time the player leaves.</summary>
    public void SubscribeNotificationGenerator(Func<IEnumerable<PendingNotification>> generator) => _generators.Add(generator);

    public void UnsubscribeNotificationGenerator(Func<IEnumerable<PendingNotification>> generator) => _generators.Remove(generator);

    /// <summary>A notification in the game's name, so many seconds from now.</summary>
    public PendingNotification Create(string titleKey, string tickerKey, string trackingType, double seconds) =>
        Create(titleKey, tickerKey, trackingType, Now.AddSeconds(seconds));

    private PendingNotification Create(string titleKey, string tickerKey, string trackingType, DateTime date) =>
        new(gameSettings.AppName, texts.Get(titleKey, Sheet), texts.Get(tickerKey, Sheet), trackingType, date);

    private void OnQuitting() => RefreshNotifications(true);

    private void RefreshNotifications(bool send)
    {
        if (send == _notificationsSent)
        {
            return;
        }

        _notificationsSent = send;
        if (send)
        {
            SendNotifications();
        }
        else
        {
            CancelNotifications();
        }
    }

    private void SendNotifications()
    {
        // Read once, so that the filters and the scheduler's waiting times are measured from the
        // same moment.
        var now = Now;
        stored.RemoveUntil(now);
        // Wake-ups are tested by their raw time first, because a moved date could still pass the
        // later test. With Hour 7 and a leave at 7:30, the date becomes 8:00, yet the reminder is
        // dropped. Without a first session there are none. Generators run here, at each leave.
        PendingNotification[] due =
        [
            .. stored.All
                .Concat(settings.PlayNotifications.Select(Create))
                .Concat(settings.WakeUpNotifications.Where(wakeUp => user.FirstSession > 0 && TimeOf(wakeUp) > now).Select(Create))
                .Concat(_generators.SelectMany(static generator => generator()))
                .Where(notification => notification.Date > now)
                .OrderBy(static notification => notification.Date),
        ];
        // Each date left is later than now, so no timer gets a negative wait, which Timer would
        // reject.
        scheduler.Schedule(due, now);
        Log.Info($"#LocalPush# {due.Length} notifications are scheduled");
    }

    private void CancelNotifications()
    {
        // An empty list stops the timers and deletes the file. Stored reminders that are still to
        // come stay in the store for the next leave.
        scheduler.Schedule([], Now);
        stored.RemoveUntil(Now);
    }

    /// <summary>For developers, days are minutes.</summary>
    private PendingNotification Create(LocalPushNotificationSettings.PlayNotification play) =>
        Create(play.TitleKey, play.TickerKey, play.TrackingType, Debug.IsDebugBuild ? Now.AddMinutes(play.DaysWithoutPlaying) : Now.AddDays(play.DaysWithoutPlaying));

    private PendingNotification Create(LocalPushNotificationSettings.WakeUpNotification wakeUp) =>
        Create(wakeUp.TitleKey, wakeUp.TickerKey, wakeUp.TrackingType, TimeOf(wakeUp));

    /// <summary>Before the night moves it: what was due while the player was here does not come in the morning.</summary>
    private DateTime TimeOf(LocalPushNotificationSettings.WakeUpNotification wakeUp)
    {
        // ConvertTimeFromUtc throws on a local time, hence the explicit kind. Days count from
        // local midnight of the first session: begun at 22:30, with DaysFromRegister 1 and Hour
        // 19, it gives 19:00 the next day, 20.5 hours later.
        var firstDay = TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(user.FirstSession.ToDateTime(), DateTimeKind.Utc), clock.TimeZone).Date;
        return firstDay.AddDays(wakeUp.DaysFromRegister).AddHours(wakeUp.Hour);
    }
}
