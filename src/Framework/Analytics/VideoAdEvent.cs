namespace Gatehouse.Framework.Analytics;

public sealed record VideoAdEvent(VideoAdEvent.VideoAdEventAction Action, string? Zone = null, string? AdProvider = null) : IEvent
{
    /// <summary>The names are part of what is reported.</summary>
    public enum VideoAdEventAction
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
