/*
 * Plain records of what a player does, which carry their constructor values to an analytics
 * provider; being records, two of one type with the same values are equal.
 */
namespace Gatehouse.Framework.Monetisation.Analytics;

public sealed record CompleteRegistrationEvent : IEvent;

public sealed record LoginEvent : IEvent;

public sealed record OpenedFromPushNotificationEvent : IEvent;

public sealed record TutorialCompletionEvent(string tutorialId) : IEvent
{
    /// <summary>
    /// Fixed, so this event can only tell of a tutorial that went well.
    /// </summary>
    public bool success => true;
}

public sealed record LevelAchievedEvent(int level, int score) : IEvent;

public sealed record AchievementUnlockedEvent(string description) : IEvent;

public sealed record SocialShareEvent(string description) : IEvent;

public sealed record SocialInviteEvent(string description) : IEvent;

public sealed record RateEvent(float maxRatingValue, float ratingValue) : IEvent
{
    public string contentId => "APP_RATE";

    public string contentType => "APP_RATE";
}
