using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Monetisation.Videos;

namespace Gatehouse.Prison.Economy;

/// <summary>Whoever has hired the no-ads manager gets every reward without a video. Others hear of him when they have seen a few.</summary>
public sealed class NoAdsService(ManagerSystem managers, VideoAdSystem videos, Waits waits, Scene scene)
{
    private const string ManagerId = "no_ads";
    private const int VideosBeforeFirstOffer = 10;
    private const int VideosBetweenOffers = 5;

    /// <summary>The player has earned a reward, and has it by now.</summary>
    public event Action? RewardEarned;

    public bool HasManager => managers.IsHired(ManagerId);

    /// <summary>The offer stands in the shop.</summary>
    public bool ShouldShowOffer => !HasManager && videos.WatchedVideosCount >= VideosBeforeFirstOffer;

    /// <summary>The shop opens by itself with the offer.</summary>
    public bool ShouldPromptOffer => ShouldShowOffer && videos.WatchedVideosCount % VideosBetweenOffers == 0;

    /// <summary>Lets the player earn a reward by a video, or gives it at once.</summary>
    /// <param name="context">From where the player has asked for it.</param>
    /// <param name="owner">Who waits for the answer.</param>
    public async Task<bool> EarnReward(string context, IWaitOwner owner)
    {
        if (!HasManager && !await videos.ShowVideo(context, owner))
        {
            return false;
        }

        TellEarned().Forget();
        return true;
    }

    private async Task TellEarned()
    {
        await waits.NextFrame(scene);
        RewardEarned?.Invoke();
    }
}
