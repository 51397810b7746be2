using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Startup;
using static Gatehouse.Framework.Analytics.VideoAdEvent;

namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>Lets the player earn rewards by videos, and counts them. What the reward is, the game decides.</summary>
public sealed class VideoAdSystem(
    IEnumerable<IVideoAdProvider> adProviders,
    GameStaticModel gameData,
    ServerTimeController serverTime,
    IAnalyticsProvider analytics,
    RestartManager restartManager,
    Preferences preferences)
{
    private const string WatchedVideosKey = "VideoAdSystem_watchedVideos_All";
    private const string WatchedVideosTodayKey = "VideoAdSystem_watchedVideos";
    private const string LastResetKey = "VideoAdSystem_lastWatchedVideosResetDate";

    private static readonly int[] Milestones = [50, 100, 500];

    private readonly IVideoAdProvider[] _adProviders = [.. adProviders];
    private bool _isShowingVideo;

    /// <summary>Since the game was installed, also those that were closed early.</summary>
    public int WatchedVideosCount
    {
        get => preferences.GetInt(WatchedVideosKey);
        private set => preferences.Set(WatchedVideosKey, value);
    }

    public int WatchedVideosTodayCount
    {
        get => preferences.GetInt(WatchedVideosTodayKey);
        private set => preferences.Set(WatchedVideosTodayKey, value);
    }

    public bool IsVideoAvailable => Array.Exists(_adProviders, static provider => provider.IsVideoAvailable);

    public bool IsOfferwallAvailable => InOrder().Any(static provider => provider.IsOfferwallAvailable);

    public bool IsMaxWatchedVideosReached => WatchedVideosTodayCount >= Settings.MaxDailyVideoAds;

    private ConfigurationStaticModel Settings => gameData.GetConfiguration();

    /// <summary>Begins a new day's count, if there is a new day.</summary>
    public void Initialize()
    {
        var now = serverTime.GetServerTime();
        if (preferences.GetInt(LastResetKey).ToDateTime().Date != now.Date)
        {
            WatchedVideosTodayCount = 0;
            preferences.Set(LastResetKey, now.ToTimestamp());
        }
    }

    /// <summary>Gets a video ready, so that the player does not have to wait for it.</summary>
    /// <returns>Whether there is one that he may still watch today.</returns>
    public async Task<bool> PreloadVideo()
    {
        if (!Settings.VideoAdsEnabled || IsMaxWatchedVideosReached)
        {
            Log.Info($"#Video# {(Settings.VideoAdsEnabled ? "Unable to preload videos. Max videos reached." : "Canceling video preload. Video Ads are disabled in the config file.")}");
            return false;
        }

        var found = await Task.WhenAll(_adProviders.Select(static provider => provider.PreloadVideo()));
        var isReady = found.Contains(true);
        analytics.SendEvent(new VideoAdEvent(isReady ? VideoAdEventAction.Available : VideoAdEventAction.NoVideos));
        return isReady;
    }

    /// <summary>Shows a video from the first source that has one. While one is shown, there is no other.</summary>
    /// <param name="context">From where the player has asked for it.</param>
    /// <param name="owner">Who waits for the answer. The video goes on without him.</param>
    /// <returns>Whether the player has earned the reward.</returns>
    public async Task<bool> ShowVideo(string context, IWaitOwner owner)
    {
        if (_isShowingVideo)
        {
            Log.Info("#Video# Canceling visualization. Already showing a video.");
            return false;
        }

        (_isShowingVideo, restartManager.IsInactivityCheckDisabled) = (true, true);
        return await Show(context).WaitAsync(owner.Lifetime);
    }

    /// <summary>Shows the first page of offers that there is.</summary>
    /// <returns>Whether there was any. The answer comes when it is closed.</returns>
    public async Task<bool> ShowOfferwall()
    {
        if (InOrder().FirstOrDefault(static provider => provider.IsOfferwallAvailable) is not { } provider)
        {
            return false;
        }

        analytics.SendEvent(new DesignEvent("OfferwallOpened", Categories: ["Offerwall"]));
        await provider.ShowOfferwall();
        analytics.SendEvent(new DesignEvent("OfferwallClosed", Categories: ["Offerwall"]));
        return true;
    }

    private async Task<bool> Show(string context)
    {
        var end = VideoEnd.Failed;
        try
        {
            foreach (var provider in InOrder())
            {
                end = await provider.ShowVideo();
                if (end != VideoEnd.Failed)
                {
                    Count(end, context, provider);
                    break;
                }
            }
        }
        finally
        {
            (_isShowingVideo, restartManager.IsInactivityCheckDisabled) = (false, false);
        }

        PreloadVideo().Forget();
        return end == VideoEnd.Rewarded;
    }

    private void Count(VideoEnd end, string context, IVideoAdProvider provider)
    {
        if (end == VideoEnd.Cancelled)
        {
            analytics.SendEvent(new VideoAdEvent(VideoAdEventAction.Cancelled, context));
            return;
        }

        analytics.SendEvent(new VideoAdEvent(VideoAdEventAction.Saw, context, provider.Name));
        WatchedVideosTodayCount++;
        WatchedVideosCount++;
        foreach (var milestone in Milestones.Where(milestone => WatchedVideosCount >= milestone))
        {
            analytics.SendEvent(new MilestoneEvent("VIDEO", ["Videos", "Watched", "Milestones"], milestone));
        }
    }

    /// <summary>As the server's settings say, or as they come where those name nobody who is here.</summary>
    private IVideoAdProvider[] InOrder()
    {
        var named = Settings.VideoAdProvidersOrder.SelectMany(name => _adProviders.Where(provider => provider.Name == name)).ToArray();
        return named.Length > 0 ? named : _adProviders;
    }
}
