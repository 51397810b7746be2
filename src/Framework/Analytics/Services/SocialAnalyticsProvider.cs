/*
 * Writes the events that concern the social network to the analytics file, under its service name.
 * SendEvent chooses the call by type and Tell writes it; numbers stay numbers here, while the
 * attribution service gets text. It doesn't look at the analytics setting itself, so the caller
 * must, as AnalyticsController does. Logins, shares and invitations have no case and are passed
 * over.
 */
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Analytics.Services;

/// <summary>The social network, which hears what its members do here.</summary>
public sealed class SocialAnalyticsProvider(AnalyticsFile services, GameStaticModel gameData)
{
    private const string Service = "social";

    public void Initialize() => services.Write(Service, "activate");

    /// <summary>
    /// Writes the same call as Initialize, so a start and a return to the game look alike in the
    /// file.
    /// </summary>
    public void Resume() => services.Write(Service, "activate");

    public void SendEvent(IEvent analyticsEvent)
    {
        switch (analyticsEvent)
        {
            case BusinessEvent sold:
                Tell("purchase", new { value = sold.Price, currency = sold.Currency, items = 1, contentType = sold.ItemType, contentId = sold.ItemId });
                break;
            // Resources that were gained, or that aren't premium, fail the guard and leave no
            // line.
            case ResourceEvent spent when spent.IsPremiumSpent(gameData):
                Tell("spentCredits", new { value = spent.ResourceAmount, contentType = spent.ItemType, contentId = spent.ItemId });
                break;
            // Only the level is passed on; the score goes to the attribution service alone.
            case LevelAchievedEvent level:
                Tell("levelAchieved", new { level = level.Level });
                break;
            case CompleteRegistrationEvent:
                Tell("completeRegistration");
                break;
            case TutorialCompletionEvent tutorial:
                Tell("tutorialCompletion", new { success = Flag(tutorial.Success), contentId = tutorial.TutorialId });
                break;
            // No other provider has a case for a checkout that has only begun, so this is the one
            // place where it is written.
            case CheckoutInitiatedEvent checkout:
                Tell("initiatedCheckout", new
                {
                    value = checkout.Price,
                    currency = checkout.Currency,
                    items = 1,
                    contentType = checkout.ItemType,
                    contentId = checkout.ItemId,
                    paymentInfoAvailable = Flag(checkout.IsPaymentInfoAvailable),
                });
                break;
            case RateEvent rate:
                Tell("rate", new { value = rate.RatingValue, contentType = rate.ContentType, contentId = rate.ContentId, maxRatingValue = rate.MaxRatingValue });
                break;
            case AchievementUnlockedEvent achievement:
                Tell("achievementUnlocked", new { description = achievement.Description });
                break;
        }
    }

    /// <summary>
    /// Yes and no are written as 1 and 0, not as JSON booleans.
    /// </summary>
    private static int Flag(bool isSet) => isSet ? 1 : 0;

    private void Tell(string name, object? parameters = null) => services.Write(Service, name, parameters);
}
