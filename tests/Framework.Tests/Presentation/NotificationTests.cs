/*
 * Checks when reminders are due, how waiting ones are kept from one run to the next, and how a
 * push token is reported, using services taken from one ClientHost built on a passing player
 * folder. Apart from dates read directly, results are read where they end up: in
 * notifications.json, in the preferences, or in the calls announced on the message bus. The host's
 * time starts at eight o'clock, and the expected times are counted from there.
 */
using System.Globalization;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Notifications;
using Gatehouse.Framework.Tests.Backend;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

/// <summary>What calls the player back. It is the first of January, eight o'clock.</summary>
public sealed class NotificationTests : IDisposable
{
    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly ClientHost _client;

    public NotificationTests() => _client = new ClientHost(_folder);

    public void Dispose()
    {
        // The client was built on the folder, so it is disposed first.
        _client.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// The minutes are kept and the hour moves to eight: 03:25 becomes 08:25 on the same day, 23:40
    /// becomes 08:40 on the next. 22:59 and 08:00 already lie in the day and stay.
    /// </summary>
    [Theory]
    [InlineData("03:25", "08:25")]
    [InlineData("08:00", "08:00")]
    [InlineData("22:59", "22:59")]
    [InlineData("23:40", "08:40")]
    public void Nobody_is_woken_at_night(string wanted, string comes)
    {
        var notification = Notification(DateTime.Parse("2026-01-05 " + wanted, CultureInfo.InvariantCulture));
        Assert.Equal(comes, notification.Date.ToString("HH:mm", CultureInfo.InvariantCulture));
        Assert.Equal(wanted[0] == '2' && comes[0] == '0' ? 6 : 5, notification.Date.Day);
    }

    [Fact]
    public void The_list_is_there_while_the_player_is_away()
    {
        var (life, clock) = (_client.Get<ApplicationLife>(), _client.Get<IClock>());
        using var scheduler = new NotificationScheduler(_client.Get<PlayerFolder>(), life);
        var settings = new LocalPushNotificationSettings
        {
            PlayNotifications = [new(3, "PLAY", "", "")],
            WakeUpNotifications = [new(0, 7, "LATE", "", ""), new(1, 5, "WAKE", "", "")],
        };
        // The days of the wake-up entries count from the first session, which is now. LATE, for
        // hour 7 of day 0, has passed and is missing from the list below; WAKE, for hour 5 of day
        // 1, falls in the night and moves to 08:00.
        _client.Get<UserModel>().FirstSession = clock.UtcNow.ToTimestamp();
        var stored = new StoredNotifications(_client.Get<Preferences>());
        using var notifications = new LocalPushNotificationApi(
            settings, stored, scheduler, life, clock, _client.Get<GameSettings>(), _client.Get<UserModel>(), _client.Get<TextService>());
        notifications.Initialize();
        notifications.SubscribeNotificationGenerator(() => [notifications.Create("GAME", "", "", 60)]);
        stored.Add(Notification(new DateTime(2026, 1, 1, 9, 0, 0)));

        var seen = new List<string>();
        // Handlers run in the order they were added, so this one, added after Initialize, reads
        // the file as the earlier ones have left it.
        life.PauseChanged += _ => seen.Add(Titles());
        _client.Host.StayMinimised(3600);
        // Two changes are seen: the list on leaving, nothing on return. Titles shows no dates, so
        // WAKE at 08:00 behind 09:00 belongs to a later morning. The 3 of PLAY makes 08:03 in a
        // debug build, otherwise an 08:00 behind WAKE.
        Assert.Equal([$"GAME 08:01, {(Debug.IsDebugBuild ? "PLAY 08:03, stored 09:00, WAKE 08:00" : "stored 09:00, WAKE 08:00, PLAY 08:00")}", ""], seen);
        Assert.Empty(stored.All);
    }

    [Fact]
    public void What_the_game_has_asked_for_outlives_it_and_a_broken_entry_harms_no_other()
    {
        var preferences = _client.Get<Preferences>();
        var stored = new StoredNotifications(preferences);
        Assert.Equal([0, 1], new[] { stored.Add(Notification(new DateTime(2026, 2, 1, 9, 0, 0))), stored.Add(Notification(new DateTime(2026, 2, 2, 9, 0, 0))) });
        stored.Remove(0);
        // Entries lie in one JSON object under their ids. Id 2 gets a text instead of an object, 3
        // a date that can't be parsed, 4 a good entry whose date is read month first, as 3
        // February.
        var text = JObject.Parse(preferences.GetText("PendingNotifications"));
        (text["2"], text["3"], text["4"]) = ("no object", """{"title": "no date", "date": "one day"}""", """{"title": "as it was", "date": "02/03/2026 10:00:00"}""");
        preferences.Set("PendingNotifications", text.ToString());

        var found = new StoredNotifications(preferences);
        Assert.Equal(["stored 2.2.", "as it was 3.2."], found.All.Select(one => $"{one.Title} {one.Date.Day}.{one.Date.Month}."));
        // Ids 1 and 4 are in use; 0, freed by Remove, is given out again.
        Assert.Equal(0, found.Add(Notification(new DateTime(2026, 2, 4, 9, 0, 0))));
    }

    [Fact]
    public void The_server_learns_the_address_once_for_each_version()
    {
        var preferences = _client.Get<Preferences>();
        var sent = 0;
        _client.Get<MessageBus>().Subscribe<CallStartedEvent>(started => sent += started.Call.Command == "User/UpdateToken" ? 1 : 0);
        using var sender = new PushTokenSender(
            _client.Get<MessageBusController>(), preferences, _client.Get<WebCallJsonEngine>(), _client.Get<GameSettings>(), new Installation(preferences));
        sender.Initialize();
        _client.Login();
        _client.Get<MessageBusController>().Notify(new EventRequestToken());
        _client.Host.Run(0.2);
        Assert.Equal((1, 0.5f), (sent, preferences.GetFloat("last_token_version")));

        // A lower version in the preferences, 0.4 against 0.5, makes the token due again at the
        // next login.
        preferences.Set("last_token_version", 0.4f);
        _client.Login();
        Assert.Equal(2, sent);
    }

    private static PendingNotification Notification(DateTime date) => new("stored", "", "", "", date);

    /// <summary>
    /// Prefers an entry's text and falls back to its title if the text is missing or empty. No file
    /// gives an empty string.
    /// </summary>
    private string Titles()
    {
        var file = Path.Combine(_client.Get<PlayerFolder>().Root, "notifications.json");
        return !File.Exists(file) ? "" : string.Join(", ", JArray.Parse(File.ReadAllText(file)).Select(one =>
            $"{((string?)one["text"] is { Length: > 0 } text ? text : one["title"])} {(DateTime)one["time"]!:HH:mm}"));
    }
}
