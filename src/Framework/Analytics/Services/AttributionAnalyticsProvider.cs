/*
 * Turns events into named calls with text values and writes them to the analytics file under one
 * service name. SendEvent picks the call by the event's type, Text makes strings of numbers, and
 * Tell writes the line. The property names of the anonymous objects become the JSON keys, so
 * renaming one changes what is reported. Events without a case, such as errors and videos, leave
 * no line.
 */
using System.Globalization;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Analytics.Services;

/// <summary>The service that finds out by which advertisement players have come. All that it hears is text.</summary>
public sealed class AttributionAnalyticsProvider(AnalyticsFile services, AnalyticsSettings settings, GameStaticModel gameData)
{
    private const string Service = "attribution";

    public void Initialize() => services.Write(Service, "initialize");

    public void SetUserId(string userId) => services.Write(Service, "setUserId", new { userId });

    public void SetCurrencyCode(string currencyCode) => services.Write(Service, "setCurrencyCode", new { currencyCode });

    public void SendEvent(IEvent analyticsEvent)
    {
        if (!settings.AreAnalyticsEnabled)
        {
            return;
        }

        switch (analyticsEvent)
        {
            case BusinessEvent sold:
                Tell("purchase", new { contentType = sold.ItemType, contentId = sold.ItemId, currency = sold.Currency, quantity = "1", revenue = Text(sold.Price) });
                break;
            // Each parameter becomes a field of its own, but one named "time", "service" or "call"
            // is dropped, because the file keeps the fields it set first. Null parameters add no
            // fields.
            case DesignEvent design:
                Tell(design.Name.ToUnderscoreSeparated(), design.Parameters);
                break;
            // The guard lets through only premium resources that were spent. A gain, or a resource
            // that isn't premium, matches no other case and is passed over.
            case ResourceEvent spent when spent.IsPremiumSpent(gameData):
                Tell("spentCredits", new { price = Text(spent.ResourceAmount), contentType = spent.ItemType, contentId = spent.ItemId });
                break;
            case LevelAchievedEvent level:
                Tell("levelAchieved", new { level = Text(level.Level), score = Text(level.Score) });
                break;
            case CompleteRegistrationEvent:
                Tell("completeRegistration");
                break;
            case TutorialCompletionEvent tutorial:
                // The flag is written as the text "True", where the social service gets the number
                // 1.
                Tell("tutorialCompletion", new { success = $"{tutorial.Success}", contentId = tutorial.TutorialId });
                break;
            case RateEvent rate:
                Tell("rate", new { ratingValue = Text(rate.RatingValue), contentType = rate.ContentType, contentId = rate.ContentId, maxRatingValue = Text(rate.MaxRatingValue) });
                break;
            case AchievementUnlockedEvent achievement:
                Tell("achievementUnlocked", new { description = achievement.Description });
                break;
            case SocialShareEvent share:
                Tell("share", new { description = share.Description });
                break;
            case SocialInviteEvent invitation:
                Tell("invite", new { description = invitation.Description });
                break;
            case LoginEvent:
                Tell("login");
                break;
            case OpenedFromPushNotificationEvent:
                Tell("openedFromPushNotification");
                break;
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point whatever the device's language: 4.99 stays
    /// "4.99" and doesn't become "4,99" on a German system.
    /// </summary>
    private static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    private void Tell(string name, object? parameters = null) => services.Write(Service, name, parameters);
}
