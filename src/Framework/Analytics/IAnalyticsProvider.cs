namespace Gatehouse.Framework.Analytics;

/// <summary>The one way to report what happens to whoever counts it.</summary>
public interface IAnalyticsProvider
{
    void Initialize()
    {
    }

    void SetUserId(string userId)
    {
    }

    void SetCurrencyCode(string currencyCode)
    {
    }

    void Resume()
    {
    }

    bool SendEvent(IEvent analyticsEvent);
}

/// <summary>Marks a record that can be reported.</summary>
public interface IEvent;
