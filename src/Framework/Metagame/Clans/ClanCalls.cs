/*
 * Declares the requests about clans, one sealed class for each command. Setting a write-only
 * property adds a parameter to the request, so one that is never set is not sent. The abstract
 * classes sort the requests by what they send and what their replies fill: the shared game state,
 * the player's own record, or a list of ids.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Clans;

/// <summary>A request whose reply brings clans.</summary>
public abstract class CallOnClans(string command) : CallSessionBinded(command)
{
    /// <summary>
    /// Injected so that the reply is read into the shared state, where ClanSystem looks the clans
    /// up after the call.
    /// </summary>
    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;
}

public abstract class CallOnClan(string command) : CallOnClans(command)
{
    public string ClanId { set => AddParameter("clanId", value); }
}

/// <summary>A request that makes the player a member of a clan, or ends it.</summary>
public abstract class CallOnMembership(string command) : CallOnClan(command)
{
    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;
}

/// <summary>
/// The reply lists only ids here; ClanSystem finds the clans themselves in the shared state and
/// skips ids that are not there.
/// </summary>
public abstract class CallForClans(string command) : CallOnClans(command)
{
    /// <summary>In the server's order.</summary>
    [JsonProperty]
    public List<string> ClanIds { get; private set; } = [];
}

public sealed class CallCreateClan() : CallOnMembership("Clan/CreateClan")
{
    public string ClanName { set => AddParameter("name", value); }

    public string ClanDescription { set => AddParameter("description", value); }

    public IReadOnlyDictionary<string, string> ClanVisuals { set => AddParameter("visuals", value); }
}

public sealed class CallFindClan() : CallForClans("Clan/FindClan")
{
    public string FuzzyName { set => AddParameter("fuzzyName", value); }
}

public sealed class CallFindClanSuggestions() : CallForClans("Clan/FindSuggestions");

public sealed class CallGetClanInfo() : CallOnClan("Clan/GetClanInfo");

public sealed class CallJoinClan() : CallOnMembership("Clan/JoinClan");

/// <summary>
/// The one who goes is named by MemberId, so this reply does not fill the player's own UserModel as
/// those on membership do.
/// </summary>
public sealed class CallKickPlayerFromClan() : CallOnClan("Clan/KickPlayer")
{
    public string MemberId { set => AddParameter("memberId", value); }
}

public sealed class CallLeaveClan() : CallOnMembership("Clan/LeaveClan");

/// <summary>Changes the player's own clan. What is not set stays.</summary>
public sealed class CallUpdateClanDetails() : CallOnClans("Clan/UpdateClanVisuals")
{
    public string Description { set => AddParameter("description", value); }

    public IReadOnlyDictionary<string, string> Visuals { set => AddParameter("visuals", value); }
}
