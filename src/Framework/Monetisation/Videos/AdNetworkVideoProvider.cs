using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>Takes videos from the advertising network, and tells everybody how far each one is.</summary>
public sealed class AdNetworkVideoProvider(IAdNetwork network, MessageBus messages, IAnalyticsProvider analytics) : IVideoAdProvider
{
    private const string Kind = "Rewarded Video";

    public string Name => "AdNetwork";

    public bool IsVideoAvailable => network.IsVideoAvailable;

    public bool IsOfferwallAvailable => network.IsOfferwallAvailable;

    /// <summary>The network loads its videos by itself.</summary>
    public Task<bool> PreloadVideo()
    {
        if (IsVideoAvailable)
        {
            Report("Received", "Videos");
        }

        return Task.FromResult(IsVideoAvailable);
    }

    public async Task<VideoEnd> ShowVideo()
    {
        try
        {
            return await Show() ? VideoEnd.Rewarded : VideoEnd.Closed;
        }
        catch (AdNetworkException failure)
        {
            Log.Warning($"#Video# The network has no video: {failure.Message}");
            messages.Notify(new FailedVideo());
            Report(failure.Message, "Video", "Failed");
            return VideoEnd.Failed;
        }
    }

    public Task ShowOfferwall() => network.ShowOfferwall();

    private async Task<bool> Show()
    {
        if (!IsVideoAvailable)
        {
            throw new AdNetworkException(AdNetworkError.VideoNotLoaded);
        }

        var video = network.ShowVideo();
        Tell("Opened", new StartedVideo(Kind));
        Tell("Started", new StartedVideo("Video"));
        var isRewarded = await video;
        if (isRewarded)
        {
            Tell("Ended", new EndedVideo());
            Tell("Rewarded", new RewardedVideo());
        }

        Tell("Closed", new ClosedVideo(Kind));
        return isRewarded;
    }

    private void Tell<T>(string name, T happened)
        where T : IMessageBusEvent
    {
        Report(name, "Video");
        messages.Notify(happened);
    }

    private void Report(string name, string category, params string[] more) =>
        analytics.SendEvent(new DesignEvent(name, Categories: [category, Name, Kind, .. more]));
}
