namespace Gatehouse.Framework.Monetisation.Analytics;

/// <summary>Hands every record to the services that count. There is none yet.</summary>
public sealed class AnalyticsController : IAnalyticsProvider
{
    public bool SendEvent(IEvent analyticsEvent) => true;
}
