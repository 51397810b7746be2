/*
 * Carries one step of a video ad to the analytics; only the action is required, and zone and
 * provider stay null when left out.
 */
namespace Gatehouse.Framework.Monetisation.Analytics;

public sealed record VideoAdEvent(VideoAdEvent.VIDEO_AD_EVENT_ACTION action, string? zone = null, string? adProvider = null) : IEvent
{
    /// <summary>The names are part of what is reported.</summary>
    public enum VIDEO_AD_EVENT_ACTION
    {
        Printed,
        Cancelled,
        Saw,
        Available,
        NoVideos,
        MaxVideos,
    }

    public string Name => "VIDEO";
}
