/*
 * Plain records of what a player has done, told apart by their type. The attribution service has a
 * case for each, the social service for some and the primary service for none, so a new one needs
 * its own case there.
 */
namespace Gatehouse.Framework.Analytics;

public sealed record CompleteRegistrationEvent : IEvent;

public sealed record LoginEvent : IEvent;

public sealed record OpenedFromPushNotificationEvent : IEvent;

public sealed record TutorialCompletionEvent(string TutorialId) : IEvent
{
    public bool Success => true;
}

public sealed record LevelAchievedEvent(int Level, int Score) : IEvent;

public sealed record AchievementUnlockedEvent(string Description) : IEvent;

public sealed record SocialShareEvent(string Description) : IEvent;

public sealed record SocialInviteEvent(string Description) : IEvent;

public sealed record RateEvent(float MaxRatingValue, float RatingValue) : IEvent
{
    public string ContentId => "APP_RATE";

    public string ContentType => "APP_RATE";
}
