/*
 * Offers the notification service a generator between Initialize and Dispose. Each enumeration of
 * GenerateNotifications works the times out afresh from the away limit, the saved time stamps and
 * the running video multiplier, and Create turns a key and a delay in seconds into the
 * notification.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Notifications;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Game;

/// <summary>Calls the player when his prisons stop earning, and when his double income has run out.</summary>
public sealed class PrisonLocalNotificationGenerator(
    LocalPushNotificationApi notifications, PrisonLevelsSystem levels, AwayService away, ProfitsService profits) : IInitializable, IDisposable
{
    public void Initialize() => notifications.SubscribeNotificationGenerator(GenerateNotifications);

    public void Dispose() => notifications.UnsubscribeNotificationGenerator(GenerateNotifications);

    public IEnumerable<PendingNotification> GenerateNotifications()
    {
        // The prison that is played now closes last.
        var limit = away.CalculateAwayTimeLimit();
        // With a limit of 7200 and other prisons left 3000 and 8000 seconds ago, 4200 and -800
        // remain; the closed one is dropped and 4200 wins. If none is left, DefaultIfEmpty
        // supplies 0, as Min would throw on an empty sequence.
        var left = levels.PrisonLevels.Where(level => level != levels.LoadedPrisonLevel && level.Model.TimeStamp > 0)
            .Select(level => limit - away.CalculateSecondsAway(level.Model.TimeStamp))
            .Where(seconds => seconds > 0).DefaultIfEmpty().Min();
        if (left > 0)
        {
            yield return Create("FIRST_PRISON_CLOSED", left);
        }

        yield return Create("ALL_PRISON_CLOSED", limit);
        if (profits.VideoMultiplier is { IsActive: true, RemainingTime: > 0 and var seconds })
        {
            yield return Create("VIDEO_MULTIPLIER", seconds);
        }
    }

    private PendingNotification Create(string key, int seconds) => notifications.Create(key + "_TITLE", key + "_TICKER", key, seconds);
}
