namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>Brings videos from outside, and shows them above the game.</summary>
public interface IAdNetwork
{
    bool IsVideoAvailable { get; }

    bool IsOfferwallAvailable => false;

    /// <summary>Shows a video until it is closed.</summary>
    /// <returns>Whether the player has earned the reward.</returns>
    /// <exception cref="AdNetworkException">There is nothing to see.</exception>
    Task<bool> ShowVideo();

    /// <summary>Shows a page of offers until it is closed.</summary>
    Task ShowOfferwall() => Task.CompletedTask;
}

/// <summary>The network can't show a video, for a reason that it gives as a number.</summary>
public sealed class AdNetworkException(AdNetworkError error) : Exception($"{error}")
{
    public AdNetworkError Error => error;
}

/// <summary>The names are part of what is reported. A number without one is reported as it is.</summary>
public enum AdNetworkError
{
    VideoNotLoaded = -1,
    NoAdsToShow = 509,
    ServerResponseFailed = 510,
    NoInternetConnection = 520,
    PlacementCapReached = 524,
    DailyCapReached = 526,
}
