/*
 * Checks how VideoAdSystem chooses among video sources, counts what was watched and reports it.
 * Two Source objects stand in for providers: a test sets Next to decide how a video ends and reads
 * Asked to see who was called. Videos builds a system over both with a limit of two videos a day,
 * and Show plays one through it. Further tests cover the provider that wraps an ad network, and
 * the main menu's button, which needs the scene prepared with the client.
 */
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Videos;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Monetisation;

/// <summary>Who shows a video, and what comes of it.</summary>
public sealed class VideoTests : IDisposable
{
    private const int SecondsInDay = 86_400;

    /// <summary>
    /// The menu component names its buttons by the objects "Video" and "Sales", so these names must
    /// match the children below it.
    /// </summary>
    private readonly ClientHost _client = new(prepare: test => test.Scene("Menu", """
        {"objects": [{"name": "Menu", "components": {"Canvas": {}, "AlphaGroup": {}, "ProbeMainMenu": {"videoAdsButton": "Video", "salesButton": "Sales"}}, "children": [
          {"name": "Video", "components": {"Button": {}}}, {"name": "Sales", "components": {"Button": {}}}]}]}
        """));
    private readonly Source _first = new("First");
    private readonly Source _second = new("Second");

    /// <summary>
    /// Leaves out the video events without a zone, so that what remains belongs to a place where a
    /// video was asked for.
    /// </summary>
    private IEnumerable<VideoAdEvent> Reports => _client.Analytics.Events.OfType<VideoAdEvent>().Where(report => report.Zone is not null);

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// The first source fails by default, so the second one is asked each time. A closed video
    /// counts as watched but earns nothing, a cancelled one is reported without a provider, and a
    /// failure leaves no report.
    /// </summary>
    [Theory]
    [InlineData(VideoEnd.Rewarded, true, 1, "Saw Second")]
    [InlineData(VideoEnd.Closed, false, 1, "Saw Second")]
    [InlineData(VideoEnd.Cancelled, false, 0, "Cancelled ")]
    [InlineData(VideoEnd.Failed, false, 0, "")]
    public async Task One_answer_comes_from_the_first_source_that_has_a_video(VideoEnd end, bool isRewarded, int watched, string report)
    {
        _second.Next = Task.FromResult(end);
        var videos = Videos();
        Assert.Equal(isRewarded, await Show(videos));
        Assert.Equal((watched, watched), (videos.WatchedVideosCount, videos.WatchedVideosTodayCount));
        Assert.Equal(report, string.Join(", ", Reports.Select(event_ => $"{event_.Action} {event_.AdProvider}")));
        // Showing again proves that no ending leaves the system busy: the second source is asked
        // once more.
        await Show(videos);
        Assert.Equal(2, _second.Asked);
    }

    [Fact]
    public async Task The_server_says_who_is_asked_unless_it_names_nobody_who_is_here()
    {
        _first.Next = _second.Next = Task.FromResult(VideoEnd.Rewarded);
        Assert.True(await Show(Videos("Second", "First")));
        Assert.Equal((0, 1), (_first.Asked, _second.Asked));

        // The named provider is not among the sources, so the order falls back to the one they
        // were passed in, and the first is asked.
        Assert.True(await Show(Videos("Third")));
        Assert.Equal((1, 1), (_first.Asked, _second.Asked));
    }

    [Fact]
    public async Task A_second_tap_does_not_earn_a_second_reward()
    {
        // Keeps the first video open until SetResult, so the second tap arrives while it is still
        // playing.
        var video = new TaskCompletionSource<VideoEnd>();
        _first.Next = video.Task;
        var videos = Videos();
        var first = Show(videos);
        // The second tap is turned down at once and reaches no source, which the single count in
        // Asked confirms.
        Assert.False(await Show(videos));
        video.SetResult(VideoEnd.Rewarded);
        Assert.True(await first);
        Assert.Equal((1, 1), (_first.Asked, videos.WatchedVideosCount));
    }

    [Fact]
    public async Task A_day_has_so_many_videos_and_the_next_one_begins_anew()
    {
        // A closed video brings no reward but uses up the daily allowance, so two of them reach
        // the limit.
        _first.Next = Task.FromResult(VideoEnd.Closed);
        var videos = Videos();
        videos.Initialize();
        Assert.True(await videos.PreloadVideo());
        await Show(videos);
        await Show(videos);
        videos.Initialize();
        // Once the limit is reached nothing more is preloaded, even though both sources have a
        // video.
        Assert.Equal((true, false), (videos.IsMaxWatchedVideosReached, await videos.PreloadVideo()));

        // A full day passes on the host's clock. Initialize then clears the daily count, while the
        // overall count stays at 2.
        _client.Host.StayMinimised(SecondsInDay);
        videos.Initialize();
        Assert.Equal((false, true, 2), (videos.IsMaxWatchedVideosReached, await videos.PreloadVideo(), videos.WatchedVideosCount));
    }

    /// <summary>
    /// 777 is no named member of the enum, so its number becomes the report. With no video
    /// available the network is not asked, and the report is "VideoNotLoaded" whatever error it
    /// would have thrown.
    /// </summary>
    [Theory]
    [InlineData(true, (AdNetworkError)777, "777")]
    [InlineData(true, AdNetworkError.NoAdsToShow, "NoAdsToShow")]
    [InlineData(false, AdNetworkError.DailyCapReached, "VideoNotLoaded")]
    public async Task A_network_that_fails_is_reported_with_its_reason(bool isAvailable, AdNetworkError error, string report)
    {
        var failed = 0;
        _client.Get<MessageBus>().Subscribe<FailedVideo>(_ => failed++);
        var provider = new AdNetworkVideoProvider(new BrokenNetwork(isAvailable, error), _client.Get<MessageBus>(), _client.Analytics);
        // The exception must end as VideoEnd.Failed and not reach the caller, and the failure
        // message has to go out once.
        Assert.Equal((VideoEnd.Failed, 1), (await provider.ShowVideo(), failed));
        Assert.Equal(report, Assert.IsType<DesignEvent>(Assert.Single(_client.Analytics.Events)).Name);
    }

    [Fact]
    public void A_main_menu_shows_a_video_for_its_own_place()
    {
        _first.Next = Task.FromResult(VideoEnd.Rewarded);
        // The child scope supplies this video system to the menu, so the click reaches the sources
        // of this test. The scene is loaded with that scope for the same reason.
        using var services = _client.Get<ILifetimeScope>().BeginLifetimeScope(bindings => bindings.RegisterInstance(Videos()));
        var menu = _client.Host.Scenes.Load("Menu", services).Roots[0];
        menu.Get<MainMenu>()!.Initialize();
        menu.Find("Sales")!.Get<Button>()!.Click();
        Assert.Empty(Reports);
        // The source's task is already complete, so the report is there as soon as Click returns.
        menu.Find("Video")!.Get<Button>()!.Click();
        Assert.Equal("MAIN_MENU", Reports.Single().Zone);
    }

    private Task<bool> Show(VideoAdSystem videos) => videos.ShowVideo("MENU", _client.Get<Scene>());

    /// <summary>
    /// Writes the configuration before building the system. Without arguments the order is empty,
    /// and the sources are asked as listed: first, then second.
    /// </summary>
    private VideoAdSystem Videos(params string[] order)
    {
        var gameData = _client.Get<GameStaticModel>();
        gameData.Config["config"] = new ConfigurationStaticModel { VideoAdsEnabled = true, MaxDailyVideoAds = 2, VideoAdProvidersOrder = order };
        var restartManager = new RestartManager();
        _client.Get<ILifetimeScope>().Inject(restartManager);
        return new VideoAdSystem(
            [_first, _second], gameData, _client.Get<ServerTimeController>(), _client.Analytics, restartManager, _client.Get<Preferences>());
    }

    /// <summary>
    /// A source that has a video at any time and fails unless Next says otherwise. Next may be a
    /// task that is still running, which keeps the video open.
    /// </summary>
    private sealed class Source(string name) : IVideoAdProvider
    {
        public string Name => name;

        public bool IsVideoAvailable => true;

        public bool IsOfferwallAvailable => false;

        public Task<VideoEnd> Next { get; set; } = Task.FromResult(VideoEnd.Failed);

        public int Asked { get; private set; }

        public Task<bool> PreloadVideo() => Task.FromResult(true);

        public Task<VideoEnd> ShowVideo()
        {
            Asked++;
            return Next;
        }

        public Task ShowOfferwall() => Task.CompletedTask;
    }

    /// <summary>
    /// Throws whenever it is asked for a video; isAvailable decides whether the provider gets that
    /// far.
    /// </summary>
    private sealed class BrokenNetwork(bool isAvailable, AdNetworkError error) : IAdNetwork
    {
        public bool IsVideoAvailable => isAvailable;

        public Task<bool> ShowVideo() => throw new AdNetworkException(error);
    }
}

/// <summary>
/// Adds nothing to MainMenu. The scene text refers to the component by this type name, and the test
/// finds it through its base type.
/// </summary>
public sealed class ProbeMainMenu : MainMenu;
