using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Clans;

/// <summary>Who may found a clan, and who may join one. The game and its server both go by it.</summary>
public sealed class ClanRules(ConfigurationStaticModel settings)
{
    private const int Hour = 3600;

    /// <param name="isMember">Of any clan.</param>
    /// <param name="funds">How much the player has of what a clan costs; null when he does not know that resource.</param>
    /// <param name="level">His main character's.</param>
    public EClanOperationError CheckCreation(bool isMember, int? funds, int level) =>
        isMember ? EClanOperationError.AlreadyInClan
        : settings.ClanCreationResource.Length > 0 && !(funds >= settings.ClanCreationResourceAmount) ? EClanOperationError.NotEnoughResources
        : level < settings.ClanCreationMinLevel ? EClanOperationError.NotEnoughLevel
        : EClanOperationError.None;

    public EClanOperationError CheckJoin(bool isMember, int remainingTime) =>
        isMember ? EClanOperationError.AlreadyInClan
        : remainingTime > 0 ? EClanOperationError.ExitDelayNotExpired
        : EClanOperationError.None;

    /// <summary>How many seconds whoever has left a clan, or was expelled, still waits before the next one.</summary>
    public int CalculateRemainingTimeToJoin(int leaveDate, int expelDate, int now) => Math.Max(
        0, Math.Max(leaveDate + (settings.ClanJoinMinHours * Hour), expelDate + (settings.ClanExpelMinHours * Hour)) - now);
}
