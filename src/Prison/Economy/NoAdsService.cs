using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Monetisation.Videos;

namespace Gatehouse.Prison.Economy;

/// <summary>Whoever has hired the no-ads manager gets every reward without a video. Others hear of him when they have seen a few.</summary>
public sealed class NoAdsService(ManagerSystem managers, VideoAdSystem videos)
{
    private const string ManagerId = "no_ads";
    private const int VideosBeforeFirstOffer = 10;
    private const int VideosBetweenOffers = 5;

    public bool HasManager => managers.IsHired(ManagerId);

    /// <summary>The offer stands in the shop.</summary>
    public bool ShouldShowOffer => !HasManager && videos.WatchedVideosCount >= VideosBeforeFirstOffer;

    /// <summary>The shop opens by itself with the offer.</summary>
    public bool ShouldPromptOffer => ShouldShowOffer && videos.WatchedVideosCount % VideosBetweenOffers == 0;

    /// <summary>Lets the player earn a reward by a video, or gives it at once.</summary>
    /// <param name="context">From where the player has asked for it.</param>
    /// <param name="owner">Who waits for the answer.</param>
    public async Task<bool> EarnReward(string context, IWaitOwner owner) => HasManager || await videos.ShowVideo(context, owner);
}
