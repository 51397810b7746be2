namespace Gatehouse.Framework.Monetisation.Videos;

/// <summary>A source of videos among others.</summary>
public interface IVideoAdProvider
{
    /// <summary>By which the server's settings call it.</summary>
    string Name { get; }

    bool IsVideoAvailable { get; }

    bool IsOfferwallAvailable { get; }

    /// <summary>Gets a video ready.</summary>
    /// <returns>Whether there is one now.</returns>
    Task<bool> PreloadVideo();

    Task<VideoEnd> ShowVideo();

    Task ShowOfferwall();
}

/// <summary>What became of a video.</summary>
public enum VideoEnd
{
    /// <summary>Nobody has seen any of it.</summary>
    Failed,

    Cancelled,

    /// <summary>It was closed before the reward.</summary>
    Closed,

    Rewarded,
}
