namespace Gatehouse.Framework.Monetisation.Analytics;

/// <summary>Hands every record to the services that count. There is none yet.</summary>
public sealed class AnalyticsController : IAnalyticsProvider
{
    public void Initialize()
    {
    }

    public void SetUserId(string userId)
    {
    }

    public void SetCurrencyCode(string currencyCode)
    {
    }

    public void Resume()
    {
    }

    public bool SendEvent(IEvent analyticsEvent) => true;
}
