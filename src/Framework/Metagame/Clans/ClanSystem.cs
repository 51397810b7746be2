/*
 * Runs the clan operations of the player. An operation passes the result of its local check to
 * Send, which either hands a refusal back or calls the server and turns the answer into a code.
 * The clans are then read from the shared GameDynamicModel, which the replies fill, and Receive or
 * Find notes in the cache list how much is known of them. Report sends the outcome to analytics,
 * and joining and leaving are also told on the message bus.
 */
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Clans;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Metagame.Clans;

/// <summary>
/// The player's way to clans, which the game server keeps. What he may not do is refused at once; all else the server
/// decides, and its replies write the clans into the player's state. Each operation answers with its outcome.
/// </summary>
public sealed class ClanSystem(
    GameStaticModel gameData,
    GameDynamicModel player,
    UserModel user,
    PlayerSystem playerSystem,
    ServerTimeController serverTime,
    WebCallJsonEngine server,
    IAnalyticsProvider analytics,
    MessageBusController messageBus,
    GameSettings settings)
{
    /// <summary>What the server says of a player without a clan.</summary>
    public const string NoClan = "none";

    /// <summary>
    /// These three names are constants because Report sends them and SeverityOf chooses by them, so
    /// both must see the same text.
    /// </summary>
    private const string Creation = "CLAN_CREATION";
    private const string Joining = "CLAN_JOIN";
    private const string Expulsion = "CLAN_KICK_PLAYER";

    /// <summary>How fresh the clans are that the server has told of, and whether it was asked for just that one.</summary>
    private readonly ExpirablePartialUniqueList<ClanDynamicModel> _cachedClanInfo = new(serverTime.GetServerTimestamp, settings.ClansCacheExpirationTime);

    /// <summary>The clan of the player.</summary>
    public ClanDynamicModel? Clan => IsMember() ? player.Clans[user.ClanId!] : null;

    private ConfigurationStaticModel Configuration => gameData.GetConfiguration();

    /// <summary>
    /// Made anew on each read, so the checks go by the configuration that the game data holds at
    /// that moment.
    /// </summary>
    private ClanRules Rules => new(Configuration);

    public async Task<(ClanDynamicModel? Clan, EClanOperationError Code)> Create(string name, string description, IReadOnlyDictionary<string, string> visuals)
    {
        // The id is chosen here and not by the server, so that the new clan can be found under it
        // once the reply is in.
        var clanId = GenerateClanId();
        var code = await Send(CheckCreation(), new CallCreateClan { ClanId = clanId, ClanName = name, ClanDescription = description, ClanVisuals = visuals });
        Report(Creation, "create clan", code, ("name", name));
        // A clan that costs nothing sends no resource event. The price is only reported here, not
        // taken from the player's resources.
        if (code == EClanOperationError.None && Configuration is { ClanCreationResourceAmount: > 0 and var price, ClanCreationResource: var resource })
        {
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Substraction, "Clan Operations", "Creation", price, resource));
        }

        // Receive does not alter the code, so null together with None means that the reply brought
        // no clan under this id.
        return (Receive(clanId, code), code);
    }

    /// <summary>Looks for clans by a part of their names.</summary>
    public Task<(IReadOnlyList<ClanDynamicModel> Clans, EClanOperationError Code)> Find(string fuzzyName) =>
        Find(new CallFindClan { FuzzyName = fuzzyName }, "CLAN_FIND", "find clan", ("name", fuzzyName));

    /// <summary>Lets the server say which clans would suit the player.</summary>
    public Task<(IReadOnlyList<ClanDynamicModel> Clans, EClanOperationError Code)> FindSuggestions() =>
        Find(new CallFindClanSuggestions(), "CLAN_FIND_SUGGESTIONS", "find clan suggestions");

    /// <summary>Reads all about one clan. The server is not asked again for what it has told a moment ago.</summary>
    public async Task<(ClanDynamicModel? Clan, EClanOperationError Code)> GetClan(string clanId)
    {
        var clan = player.Clans.GetValueOrDefault(clanId);
        var code = EClanOperationError.None;
        // A clan known only from a search is marked as partial, so it is asked for again even when
        // it is fresh.
        if (clan is null || !IsCachedDataValid(clan))
        {
            code = await Send(code, new CallGetClanInfo { ClanId = clanId });
            (clan, code) = ReceiveOrFail(clanId, code);
        }

        Report("CLAN_GET_INFO", "get info of a clan", code, ("clanId", clanId));
        return (clan, code);
    }

    public async Task<(ClanDynamicModel? Clan, EClanOperationError Code)> Join(string clanId)
    {
        var code = await Send(CheckJoin(), new CallJoinClan { ClanId = clanId });
        (var clan, code) = ReceiveOrFail(clanId, code);
        // A success that brings no clan has become NoClanFound by now, so nobody is told of a
        // joining that the state does not show.
        if (clan is not null)
        {
            messageBus.Notify(new ClanMemberJoinEvent(clanId));
        }

        Report(Joining, "join a clan", code, ("clanId", clanId));
        return (clan, code);
    }

    public async Task<EClanOperationError> Leave(string clanId)
    {
        var code = await Send(IsMember() ? EClanOperationError.None : EClanOperationError.NotInClan, new CallLeaveClan { ClanId = clanId });
        if (code == EClanOperationError.None)
        {
            // Replies never remove, and the clan may have ended with its last member. Whoever wants to see it asks anew.
            if (player.Clans.Remove(clanId, out var clan))
            {
                _cachedClanInfo.Remove(clan);
            }

            // Sent after the removal, and also when the clan was not in the state, so subscribers
            // can rely on the id but not on finding the clan.
            messageBus.Notify(new ClanMemberLeaveEvent(clanId));
        }

        Report("CLAN_LEAVE", "leave a clan", code, ("clanId", clanId));
        return code;
    }

    public async Task<EClanOperationError> KickPlayer(string clanId, string userId)
    {
        var code = await Send(CheckLeader(), new CallKickPlayerFromClan { ClanId = clanId, MemberId = userId });
        // The result is not needed; the call marks the clan as fresh and complete after a success,
        // and does nothing after a refusal.
        Receive(clanId, code);
        Report(Expulsion, "kick player from a clan", code, ("clanId", clanId), ("userId", userId));
        return code;
    }

    /// <summary>Changes the player's own clan. What is empty stays as it is.</summary>
    public async Task<(ClanDynamicModel? Clan, EClanOperationError Code)> UpdateDetails(string description, IReadOnlyDictionary<string, string>? visuals)
    {
        // Parameters are set only when there is something to change, since a parameter that was
        // set would be sent. An empty description thus means no change, while an empty map of
        // visuals is sent, and only null is left out.
        var call = new CallUpdateClanDetails();
        if (description.Length > 0)
        {
            call.Description = description;
        }

        if (visuals is not null)
        {
            call.Visuals = visuals;
        }

        var code = await Send(CheckLeader(), call);
        Report("CLAN_UPDATE_DETAILS", "update clan details", code);
        // NoClan merely fills in for a null id. CheckLeader has refused that case already, so
        // Receive returns null before it looks anything up.
        return (Receive(user.ClanId ?? NoClan, code), code);
    }

    public Task<(ClanDynamicModel? Clan, EClanOperationError Code)> UpdateDescription(string description) => UpdateDetails(description, null);

    public Task<(ClanDynamicModel? Clan, EClanOperationError Code)> UpdateVisuals(IReadOnlyDictionary<string, string> visuals) => UpdateDetails("", visuals);

    public bool CanKickPlayers() => IsLeader();

    /// <summary>
    /// No clan may show as null, as empty or as NoClan, and these are ruled out before the lookup.
    /// The id alone is not enough: the clan must be in the state and list the user among its
    /// members, which is also why Clan can index the map directly.
    /// </summary>
    public bool IsMember() => user.ClanId is { Length: > 0 } and not NoClan && IsMember(user.IdUser, user.ClanId);

    public bool IsMember(string memberId, string clanId) => player.Clans.GetValueOrDefault(clanId)?.Members.ContainsKey(memberId) == true;

    public bool IsLeader() => IsMember() && IsLeader(user.IdUser, user.ClanId!);

    /// <summary>
    /// Membership is checked first because the indexer would throw for an unknown clan. A leader
    /// who is not among the members does not count.
    /// </summary>
    public bool IsLeader(string memberId, string clanId) => IsMember(memberId, clanId) && player.Clans[clanId].LeaderId == memberId;

    public bool CanJoin() => CheckJoin() == EClanOperationError.None;

    public bool CanCreate() => CheckCreation() == EClanOperationError.None;

    /// <inheritdoc cref="ClanRules.CalculateRemainingTimeToJoin"/>
    public int CalculateRemainingTimeToJoin() =>
        Rules.CalculateRemainingTimeToJoin(user.ClanLeaveDate, user.ClanExpelDate, serverTime.GetServerTimestamp());

    private static ErrorEvent.ESeverity SeverityOf(string operation, EClanOperationError code)
    {
        // The range follows the order of the enum's values, so moving or inserting one can change
        // what is reported as usual. NotEnoughPermissions gives Debug for a creation and Warning
        // for a joining, but Error for leaving.
        var isUsual = code is >= EClanOperationError.InvalidName and <= EClanOperationError.ExitDelayNotExpired or EClanOperationError.NotEnoughPermissions;
        return operation switch
        {
            Creation when isUsual => ErrorEvent.ESeverity.Debug,
            Joining when isUsual => ErrorEvent.ESeverity.Warning,
            Expulsion when code == EClanOperationError.NotEnoughPermissions => ErrorEvent.ESeverity.Warning,
            _ => ErrorEvent.ESeverity.Error,
        };
    }

    /// <summary>
    /// User u7 at timestamp 1000 gets CLAN_u7_1000.
    /// </summary>
    private string GenerateClanId() => $"CLAN_{user.IdUser}_{serverTime.GetServerTimestamp()}";

    /// <summary>
    /// A resource that the player does not have in his map gives null, not zero, and the rules
    /// refuse null whenever a clan has a price resource.
    /// </summary>
    private EClanOperationError CheckCreation() => Rules.CheckCreation(
        IsMember(), user.Resources.GetValueOrDefault(Configuration.ClanCreationResource)?.Value, playerSystem.GetUserCurrentLevel());

    private EClanOperationError CheckJoin() => Rules.CheckJoin(IsMember(), CalculateRemainingTimeToJoin());

    /// <summary>
    /// Membership comes first, since IsLeader is also false for a player without a clan and he
    /// would otherwise be told that he lacks permissions.
    /// </summary>
    private EClanOperationError CheckLeader() =>
        !IsMember() ? EClanOperationError.NotInClan
        : !IsLeader() ? EClanOperationError.NotEnoughPermissions
        : EClanOperationError.None;

    /// <summary>Asks the server for what the game itself does not refuse.</summary>
    private async Task<EClanOperationError> Send(EClanOperationError refusal, CallBase call)
    {
        // Callers build the request before this check, but a refused one is never sent and the
        // refusal comes back unchanged.
        if (refusal != EClanOperationError.None)
        {
            return refusal;
        }

        await server.Send(call, server);
        // The server's number is cast without a check, so the enum's values must match the
        // server's; an unknown number stays as an unnamed value.
        return call.IsOk ? EClanOperationError.None : (EClanOperationError)call.ErrorCode;
    }

    private async Task<(IReadOnlyList<ClanDynamicModel> Clans, EClanOperationError Code)> Find(
        CallForClans call, string operation, string action, params (string Name, string Value)[] parameters)
    {
        var code = await Send(EClanOperationError.None, call);
        // Ids that are not in the state are dropped and the server's order is kept: three ids with
        // one unknown give two clans. After a failure the array is empty and the cache list is not
        // touched.
        var clans = code == EClanOperationError.None ? call.ClanIds.Select(player.Clans.GetValueOrDefault).OfType<ClanDynamicModel>().ToArray() : [];
        foreach (var clan in clans)
        {
            Refresh(clan);
            // Set even for a clan that was complete before, so the next GetClan asks the server
            // for all of it again.
            _cachedClanInfo.SetAsPartial(clan);
        }

        Report(operation, action, code, parameters);
        return (clans, code);
    }

    /// <summary>Finds the clan that the server has told all about, unless it has refused.</summary>
    private ClanDynamicModel? Receive(string clanId, EClanOperationError code)
    {
        if (code != EClanOperationError.None || !player.Clans.TryGetValue(clanId, out var clan))
        {
            return null;
        }

        Refresh(clan);
        _cachedClanInfo.SetAsComplete(clan);
        return clan;
    }

    private (ClanDynamicModel? Clan, EClanOperationError Code) ReceiveOrFail(string clanId, EClanOperationError code)
    {
        var clan = Receive(clanId, code);
        // Only a success without a clan is turned into NoClanFound; a refusal keeps its own code.
        return (clan, code == EClanOperationError.None && clan is null ? EClanOperationError.NoClanFound : code);
    }

    private void Refresh(ClanDynamicModel clan)
    {
        // The list holds a clan once, so a known one is not added again; new or known, it then
        // gets a new time.
        if (!_cachedClanInfo.Contains(clan))
        {
            _cachedClanInfo.Add(clan);
        }

        _cachedClanInfo.SetAsUpdated(clan);
    }

    /// <summary>
    /// A clan that is in the state but was never received through this class is not in the list,
    /// and so counts as not valid.
    /// </summary>
    private bool IsCachedDataValid(ClanDynamicModel clan) =>
        _cachedClanInfo.Contains(clan) && !_cachedClanInfo.IsExpired(clan) && _cachedClanInfo.IsComplete(clan);

    /// <summary>
    /// The parameters go out only with a success; a failure carries just the action and the code in
    /// its text. Their names must differ, because ToDictionary throws on a duplicate.
    /// </summary>
    private void Report(string operation, string action, EClanOperationError code, params (string Name, string Value)[] parameters) =>
        analytics.SendEvent(code == EClanOperationError.None
            ? new DesignEvent(operation, parameters is [] ? null : parameters.ToDictionary(), ["Clan", "Operations"])
            : new ErrorEvent($"{operation}_FAILED", SeverityOf(operation, code), $"Failed to {action} with error {code}"));
}

/// <summary>
/// Join sends this once the clan is in the state; founding a clan through Create does not.
/// </summary>
public readonly record struct ClanMemberJoinEvent(string ClanId) : IMessageBusEvent;

public readonly record struct ClanMemberLeaveEvent(string ClanId) : IMessageBusEvent;
