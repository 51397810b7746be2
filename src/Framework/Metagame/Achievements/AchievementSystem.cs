using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Metagame.Achievements;

public sealed record AchievementSettings
{
    /// <summary>The platform's ids, by those that the game uses.</summary>
    public IReadOnlyDictionary<string, string> NativeIds { get; init; } = new Dictionary<string, string>();
}

/// <summary>What the player has achieved, in percent. A desktop keeps no list of it, so the preferences do, for whoever is signed in.</summary>
public sealed class AchievementSystem(AchievementSettings settings, AuthenticationSystem platform, Preferences preferences, MessageBus messages)
{
    private const string KeyPrefix = "Achievement_";
    private const int Complete = 100;

    public bool IsUnlocked(string id) => GetProgress(id) == Complete;

    public int GetProgress(string id) => FindNativeId(id) is { } nativeId ? preferences.GetInt(KeyPrefix + nativeId) : 0;

    /// <returns>False when nobody is signed in, or there is no such achievement.</returns>
    public bool Unlock(string id)
    {
        if (FindNativeId(id) is not { } nativeId)
        {
            return false;
        }

        preferences.Set(KeyPrefix + nativeId, Complete);
        messages.Notify(new AchievementUnlockedEvent(id, nativeId));
        return true;
    }

    /// <summary>Whoever gets to the end has unlocked it.</summary>
    /// <returns>False when nobody is signed in, or there is no such achievement.</returns>
    public bool AddProgress(string id, int progressDelta)
    {
        if (FindNativeId(id) is not { } nativeId)
        {
            return false;
        }

        preferences.Set(KeyPrefix + nativeId, (int)Math.Clamp((long)GetProgress(id) + progressDelta, 0, Complete));
        messages.Notify(new AchievementProgressUpdatedEvent(id, nativeId, progressDelta));
        return !IsUnlocked(id) || Unlock(id);
    }

    private string? FindNativeId(string id) => platform.UserId is null ? null : settings.NativeIds.GetValueOrDefault(id);
}

public readonly record struct AchievementUnlockedEvent(string Id, string NativeId) : IMessageBusEvent;

public readonly record struct AchievementProgressUpdatedEvent(string Id, string NativeId, int ProgressDelta) : IMessageBusEvent;
