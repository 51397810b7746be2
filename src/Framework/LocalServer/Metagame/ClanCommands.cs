/*
 * Answers the clan requests from two sources: the clans in the game data, and the one stored in
 * the account, which replaces a game data clan with the same id. A handler that changes a clan
 * first checks the rules, then edits the model and ends in Keep, which writes the clan into the
 * account, stores the account and builds the reply. Leave stores the account itself, since no clan
 * is left to write. A refusal is thrown as a RefusalException with the number of its
 * EClanOperationError, so a refused request never gets as far as storing.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Clans;
using Gatehouse.Framework.Data.Friends;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Clans;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>
/// The clans of the made-up players whom the server knows, and the one that the player founds. His neighbours join it at once;
/// it ends when he leaves. The account keeps the clan that he is in.
/// </summary>
internal sealed class ClanCommands(ServerRecords records, GameDataFile gameData, IClock clock) : ICommandFamily
{
    private const string Kind = "clans";
    /// <summary>
    /// The key under which Leave notes the time, which LeaveDateOf reads back for the reply and for
    /// the waiting time in Join.
    /// </summary>
    private const string LeaveDate = "clanLeaveDate";

    /// <summary>Nobody here expels the player.</summary>
    private const int ExpelDate = 0;

    /// <summary>
    /// The fuzzy name matches anywhere in a clan's name, whatever the case. Suggestions leave out
    /// full clans and the player's own; without a clan his id is null here, so the comparison rules
    /// out nothing.
    /// </summary>
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("Clan/CreateClan", Create),
        ("Clan/FindClan", request => Find(request, clan => clan.Name.Contains(request.Text("fuzzyName"), StringComparison.OrdinalIgnoreCase))),
        ("Clan/FindSuggestions", request => Find(request, clan => clan.Members.Count < clan.MaxMembers && clan.Id != ClanOf(request.Account)?.Id)),
        ("Clan/GetClanInfo", request => Tell(Find(request.Account, request.Text("clanId")))),
        ("Clan/JoinClan", Join),
        ("Clan/LeaveClan", Leave),
        ("Clan/KickPlayer", Kick),
        ("Clan/UpdateClanVisuals", Update),
    ];

    private ClanRules Rules => new(gameData.Configuration);

    /// <summary>
    /// Needs a "player" object in the answer already. Merging, unlike assigning, keeps what is
    /// already in "player" and "dynamicData". A player without a clan gets an empty "clans" object.
    /// </summary>
    public void AddToLogin(JObject answer, Account account)
    {
        ((JObject)answer["player"]!).Merge(Membership(account));
        answer.Merge(Tell(ClanOf(account) is { } clan ? [clan] : []));
    }

    /// <summary>The clan that the player is in. It knows him as he is now.</summary>
    private static ClanDynamicModel? ClanOf(Account account)
    {
        // Keep writes a single entry and Leave writes none, so the first one is the only one.
        var clan = account.Read<ClanDynamicModel>(Kind).Values.FirstOrDefault();
        // Does nothing without a clan. Otherwise it overwrites the player's entry, so a new nick
        // or level shows at once though the stored clan still has the old one.
        clan?.Members[account.Id] = MemberOf(account);
        return clan;
    }

    /// <summary>The clan that the player leads.</summary>
    private static ClanDynamicModel Led(Account account)
    {
        var clan = ClanOf(account) ?? throw Refusal(EClanOperationError.NotInClan);
        return clan.LeaderId == account.Id ? clan : throw Refusal(EClanOperationError.NotEnoughPermissions);
    }

    private static RefusalException Refusal(EClanOperationError code) => new((int)code);

    private static void Check(EClanOperationError code)
    {
        if (code != EClanOperationError.None)
        {
            throw Refusal(code);
        }
    }

    /// <summary>
    /// A player without a main character counts as level -1, which is what the creation check and
    /// his member entry then get.
    /// </summary>
    private static int LevelOf(Account account) => account.FindMainCharacter()?.Level.Value ?? -1;

    private static ClanMember MemberOf(Account account) => new() { Id = account.Id, Nick = account.Nick, Level = LevelOf(account) };

    /// <summary>
    /// Gives 0 for a player who has never left a clan.
    /// </summary>
    private static int LeaveDateOf(Account account) => (int?)account.Belongings.GetValueOrDefault(LeaveDate) ?? 0;

    /// <summary>What the player's own record says of his clan.</summary>
    private static JObject Membership(Account account)
    {
        var clan = ClanOf(account);
        return new JObject
        {
            ["clanId"] = clan?.Id ?? ClanSystem.NoClan,
            ["clanName"] = clan?.Name ?? "",
            ["clanVisuals"] = JObject.FromObject(clan?.Visuals ?? []),
            ["clanLeaveDate"] = LeaveDateOf(account),
            ["clanExpelDate"] = ExpelDate,
        };
    }

    private static JObject Tell(params IEnumerable<ClanDynamicModel> clans) => new()
    {
        ["dynamicData"] = new JObject { [Kind] = Account.Write(clans.ToDictionary(static clan => clan.Id)) },
    };

    /// <summary>
    /// Overwrites only the elements that the request names; the others keep their values, and a
    /// request without visuals changes nothing.
    /// </summary>
    private static void Dress(ClanDynamicModel clan, ServerRequest request)
    {
        foreach (var (element, value) in request.Has("visuals") ? request.Pairs("visuals") : new Dictionary<string, string>())
        {
            clan.Visuals[element] = value;
        }
    }

    private JObject Create(ServerRequest request)
    {
        var (account, id, name, currency) = (request.Account, request.Text("clanId"), request.Text("name").Trim(), gameData.Configuration.ClanCreationResource);
        // Null means that the account has no entry for the currency, which is not the same as an
        // amount of 0. The check is told the difference, and the last line charges nothing for
        // null.
        var funds = account.Resources.TryGetValue(currency, out var amount) ? amount : (int?)null;
        Check(Rules.CheckCreation(ClanOf(account) is not null, funds, LevelOf(account)));
        var clans = ClansOf(account);
        // The name was trimmed above, so one of blanks alone has length 0 and is invalid. An id
        // that is taken gets the same refusal as a name that is taken, and names that differ only
        // in case count as equal.
        Check(name.Length == 0 ? EClanOperationError.InvalidName
            : clans.ContainsKey(id) || clans.Values.Any(clan => clan.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ? EClanOperationError.NameAlreadyInUse
            : EClanOperationError.None);

        // One seat is held back for the founder: with a ClanMaxMembers of 30, at most 29
        // neighbours join and he is the 30th. Neighbours are keyed by nick, as they have no other
        // id here, and the founder by his account id.
        var clan = new ClanDynamicModel
        {
            Id = id,
            Name = name,
            Description = request.Text("description"),
            LeaderId = account.Id,
            MaxMembers = gameData.Configuration.ClanMaxMembers,
            CountryCode = account.Country,
            Members = gameData.Read<Friend>("neighbours").Values.Take(gameData.Configuration.ClanMaxMembers - 1)
                .Select(static neighbour => new ClanMember { Id = neighbour.Nick, Nick = neighbour.Nick, Level = neighbour.Level })
                .Append(MemberOf(account)).ToDictionary(static member => member.Id),
        };
        Dress(clan, request);
        // Receiving a negative amount takes the cost away. The payment and the new clan are stored
        // together in Keep.
        return Keep(funds is null ? account : account.Receive(currency, -gameData.Configuration.ClanCreationResourceAmount), clan);
    }

    private JObject Find(ServerRequest request, Func<ClanDynamicModel, bool> filter)
    {
        // The array makes the filter run once, though the clans are used twice below: as models
        // keyed by id, and as a plain list of ids.
        var clans = ClansOf(request.Account).Values.Where(filter).ToArray();
        var reply = Tell(clans);
        reply["clanIds"] = new JArray(clans.Select(static clan => clan.Id));
        return reply;
    }

    private JObject Join(ServerRequest request)
    {
        var account = request.Account;
        var clan = Find(account, request.Text("clanId"));
        // The waiting time is worked out from the last leave date and the present time, so it
        // matters only to somebody who has left a clan before.
        Check(Rules.CheckJoin(ClanOf(account) is not null, Rules.CalculateRemainingTimeToJoin(LeaveDateOf(account), ExpelDate, clock.UtcNow.ToTimestamp())));
        // Must come before the player is added: with 30 seats, a clan of 29 takes him and a clan
        // of 30 refuses.
        Check(clan.Members.Count < clan.MaxMembers ? EClanOperationError.None : EClanOperationError.MemberLimitReached);
        clan.Members.Add(account.Id, MemberOf(account));
        return Keep(account, clan);
    }

    private JObject Leave(ServerRequest request)
    {
        var (account, id) = (request.Account, request.Text("clanId"));
        // Without a clan the id is null, so the player gets the same refusal as one who names a
        // clan that is not his.
        Check(ClanOf(account)?.Id == id ? EClanOperationError.None : EClanOperationError.NotInClan);
        // The empty object replaces the stored clan. One that the player founded is gone with it,
        // while one from the game data shows again as the game data has it, without him.
        account = account.With(Kind, new JObject()).With(LeaveDate, clock.UtcNow.ToTimestamp());
        records.Keep(account);
        return new JObject { ["player"] = Membership(account) };
    }

    private JObject Kick(ServerRequest request)
    {
        var (account, id) = (request.Account, request.Text("memberId"));
        var clan = Led(account);
        // The order matters, since the removal happens inside the condition: a wrong clan id or
        // the leader's own id is refused before anybody is removed. The last case is a member id
        // that the clan does not have.
        Check(clan.Id != request.Text("clanId") || id == account.Id ? EClanOperationError.NotEnoughPermissions
            : clan.Members.Remove(id) ? EClanOperationError.None
            : EClanOperationError.NotInClan);
        return Keep(account, clan);
    }

    private JObject Update(ServerRequest request)
    {
        var account = request.Account;
        var clan = Led(account);
        if (request.Has("description"))
        {
            clan.Description = request.Text("description");
        }

        Dress(clan, request);
        return Keep(account, clan);
    }

    /// <summary>All clans that there are for this player, as copies.</summary>
    private Dictionary<string, ClanDynamicModel> ClansOf(Account account)
    {
        var clans = gameData.Read<ClanDynamicModel>(Kind);
        // The player's own version wins over the game data's, so that members who joined or were
        // kicked, and new visuals, are seen by searches and checks.
        if (ClanOf(account) is { } own)
        {
            clans[own.Id] = own;
        }

        // The count is derived from the members, and ClanOf may just have added the player to
        // them.
        foreach (var clan in clans.Values)
        {
            clan.MembersCount = clan.Members.Count;
        }

        return clans;
    }

    private ClanDynamicModel Find(Account account, string id) =>
        ClansOf(account).GetValueOrDefault(id) ?? throw Refusal(EClanOperationError.NoClanFound);

    private JObject Keep(Account account, ClanDynamicModel clan)
    {
        // Counted again, because Join and Kick change the members after the clan was read.
        clan.MembersCount = clan.Members.Count;
        // Replaces the whole record with this one clan, which keeps the player in one clan at
        // most.
        account = account.With(Kind, new Dictionary<string, ClanDynamicModel> { [clan.Id] = clan });
        records.Keep(account);
        var reply = Tell(clan);
        reply["player"] = Membership(account);
        // Creating a clan costs resources, and Membership does not tell of them.
        reply["player"]!["resources"] = JObject.FromObject(account.Resources);
        return reply;
    }
}
