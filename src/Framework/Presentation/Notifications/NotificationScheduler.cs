using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>
/// Reminds the player by the desktop's own notices, as long as the program lies in the background. What is to come stands in
/// his folder.
/// </summary>
public sealed class NotificationScheduler(PlayerFolder folder, ApplicationLife life) : IDisposable
{
    private const string FileName = "notifications.json";

    private const string Profile = "core_notification_profile";
    private const int NoBadge = -1;

    /// <summary>No timer waits longer.</summary>
    private static readonly TimeSpan Longest = TimeSpan.FromDays(49);

    private Timer[] _timers = [];

    /// <param name="notifications">They take the place of all earlier ones.</param>
    /// <param name="now">On the same clock.</param>
    public void Schedule(IReadOnlyCollection<PendingNotification> notifications, DateTime now)
    {
        Dispose();
        _timers = [.. from notification in notifications
                      where notification.Date - now < Longest
                      select new Timer(_ => life.Remind(notification.Title, notification.SubTitle), null, notification.Date - now, Timeout.InfiniteTimeSpan)];
        try
        {
            if (notifications.Count == 0)
            {
                File.Delete(Path.Combine(folder.Root, FileName));
                return;
            }

            var list = notifications.Select(static (notification, id) => new
            {
                id,
                time = notification.Date,
                title = notification.Title,
                text = notification.SubTitle,
                profile = Profile,
                badge = NoBadge,
            });
            File.WriteAllText(folder.PathOf(FileName), JsonConvert.SerializeObject(list, Formatting.Indented));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of notifications can't be written: {error.Message}");
        }
    }

    public void Dispose()
    {
        Array.ForEach(_timers, static timer => timer.Dispose());
        _timers = [];
    }
}
