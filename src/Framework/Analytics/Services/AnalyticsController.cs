/*
 * Passes each event to three providers, which write their own versions of it to an analytics file.
 * The setting gates events alone: start, user, currency and resume calls go through regardless.
 */
namespace Gatehouse.Framework.Analytics.Services;

/// <summary>Hands every record to the services that count.</summary>
public sealed class AnalyticsController(
    PrimaryAnalyticsProvider primary, SocialAnalyticsProvider social, AttributionAnalyticsProvider attribution, AnalyticsSettings settings) : IAnalyticsProvider
{
    public void Initialize()
    {
        primary.Initialize();
        social.Initialize();
        attribution.Initialize();
    }

    public void SetUserId(string userId) => attribution.SetUserId(userId);

    public void SetCurrencyCode(string currencyCode) => attribution.SetCurrencyCode(currencyCode);

    public void Resume() => social.Resume();

    public bool SendEvent(IEvent analyticsEvent)
    {
        if (settings.AreAnalyticsEnabled)
        {
            primary.SendEvent(analyticsEvent);
            if (analyticsEvent is not DesignEvent)
            {
                social.SendEvent(analyticsEvent);
                attribution.SendEvent(analyticsEvent);
            }
        }

        // True even when analytics are off, so the answer doesn't show that anything was written.
        return true;
    }
}
