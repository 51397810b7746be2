/*
 * Offers the steps of clan life: search, join, found, look at members, expel and leave. The
 * buttons call ClanSystem and pass its error code to Outcome, which words the refusal. Nothing is
 * kept here; the clan and the player's ClanId are read from the system and the user model each
 * time.
 */
using Gatehouse.Framework.Data.Clans;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Clans;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Joins a clan of made-up players, or founds one with the neighbours.</summary>
public sealed class ClanRow(ClanSystem clans, UserModel user) : ServiceRow
{
    private const string Name = "The Settlers";

    public override string Title => "Clan";

    public override string Icon => "icon_staff";

    /// <summary>
    /// Three cases: in a clan, free to join, or still held back by the delay after leaving, in
    /// which case the remaining time is shown.
    /// </summary>
    public override string State =>
        clans.Clan is { } clan ? Count(clan)
        : clans.CanJoin() ? "none yet"
        : $"none, you can join one in {clans.CalculateRemainingTimeToJoin().ToShortReadableTime()}";

    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        new("Look for clans", Look),
        new("Join the first", Join),
        new("Found a clan", async () => Outcome((await clans.Create(Name, "Neighbours who help each other", new Dictionary<string, string> { ["flag"] = "green" })).Code)),
        new("See the members", async () => clans.Clan is { Id: var id } && (await clans.GetClan(id)).Clan is { } clan ? Describe(clan) : "You are in no clan"),
        new("Expel the last", Expel),
        new("Leave", async () => Outcome(await clans.Leave(IdOfClan))),
    ];

    /// <summary>
    /// Without a clan the calls still get an id, NoClan, and the system's error code becomes the
    /// answer.
    /// </summary>
    private string IdOfClan => user.ClanId ?? ClanSystem.NoClan;

    /// <summary>
    /// Codes without a sentence of their own give an empty reason; Refusal still receives the
    /// number and the text of the code.
    /// </summary>
    private static string Outcome(EClanOperationError code) =>
        code == EClanOperationError.None ? "Done" : Refusal((int)code, code.FromErrorToString(), code switch
        {
            EClanOperationError.AlreadyInClan => "You are in a clan already",
            EClanOperationError.ExitDelayNotExpired => "You have only just left a clan",
            EClanOperationError.NotInClan => "You are in no clan",
            EClanOperationError.NotEnoughPermissions => "Only who leads the clan may do that",
            EClanOperationError.NotEnoughResources => "You can't pay for it",
            _ => "",
        });

    private static string Count(ClanDynamicModel clan) => $"{clan.Name}, {clan.MembersCount} of {clan.MaxMembers}";

    private async Task<string> Look()
    {
        var (found, code) = await clans.Find("");
        return code == EClanOperationError.None ? string.Join("\n", found.Select(static clan => $"{Count(clan)}: {clan.Description}")) : Outcome(code);
    }

    /// <summary>
    /// The list is looked at before the code. An empty one with no error means that no clan has
    /// room, while an empty one with an error tells the reason.
    /// </summary>
    private async Task<string> Join()
    {
        var (found, code) = await clans.FindSuggestions();
        return found.Count > 0 ? Outcome((await clans.Join(found[0].Id)).Code)
            : code == EClanOperationError.None ? "There is none with room"
            : Outcome(code);
    }

    /// <summary>
    /// The player is skipped, so with two or more members there is someone for Last to find; it
    /// would throw without a match, hence the test for one member. With no clan an empty id is sent
    /// and the refusal is shown.
    /// </summary>
    private async Task<string> Expel() => clans.Clan is { Members.Count: 1 }
        ? "You are alone"
        : Outcome(await clans.KickPlayer(IdOfClan, clans.Clan?.Members.Keys.Last(id => id != user.IdUser) ?? ""));

    /// <summary>
    /// The player's own line starts with "You" in place of the nick, as in "You, level 5, leads the
    /// clan".
    /// </summary>
    private string Describe(ClanDynamicModel clan) => string.Join("\n", clan.Members.Values.Select(member =>
        $"{(member.Id == user.IdUser ? "You" : member.Nick)}, level {member.Level}{(member == clan.Leader ? ", leads the clan" : "")}"));
}
