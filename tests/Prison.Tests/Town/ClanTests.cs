/*
 * Plays the life of a clan member against the town's server: founding, joining, managing and
 * leaving a clan, and reading the log of fights. Every call to the clans goes through Wait, since
 * the result is there only when the server has answered. Restarts in between show what the server
 * has kept, and afterwards the clan must be read again from the system.
 */
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Clans;
using Gatehouse.Framework.Metagame.Combats;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class ClanTests : IDisposable
{
    private readonly TownHost _town = new();

    private ClanSystem Clans => _town.Get<ClanSystem>();

    private string Player => _town.Get<UserModel>().IdUser;

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Whoever_founds_a_clan_pays_leads_it_and_ends_it()
    {
        Assert.Equal(EClanOperationError.NameAlreadyInUse, _town.Wait(Clans.Create("harbour watch", "", new Dictionary<string, string>())).Code);
        // A refused name costs nothing; the clan founded next takes 100 gold and leaves 400.
        Assert.Equal(500, _town.Amount("gold"));
        var (clan, code) = _town.Wait(Clans.Create("The Settlers", "Hello", new Dictionary<string, string> { ["flag"] = "green", ["icon"] = "oak" }));
        Assert.Equal((EClanOperationError.None, 400), (code, _town.Amount("gold")));
        Assert.Equal(["Rosa", "Emil", "Nora", Player], clan!.Members.Keys);

        Assert.Equal(EClanOperationError.None, _town.Wait(Clans.KickPlayer(clan.Id, "Emil")));
        Assert.Equal(EClanOperationError.NotInClan, _town.Wait(Clans.KickPlayer(clan.Id, "Emil")));
        // Even the leader cannot remove himself this way; he has to leave.
        Assert.Equal(EClanOperationError.NotEnoughPermissions, _town.Wait(Clans.KickPlayer(clan.Id, Player)));
        // Only the flag is sent. Visuals are merged by key, so the icon is still "oak" after the
        // restart.
        Assert.Equal(EClanOperationError.None, _town.Wait(Clans.UpdateVisuals(new Dictionary<string, string> { ["flag"] = "red" })).Code);

        _town.Restart();
        clan = Clans.Clan!;
        Assert.Equal((true, "Hello", 3), (Clans.CanKickPlayers(), clan.Description, clan.MembersCount));
        Assert.Equal(["Rosa", "Nora", Player], clan.Members.Keys);
        Assert.Equal(("red", "oak"), (clan.Visuals["flag"], clan.Visuals["icon"]));

        Assert.Equal(EClanOperationError.None, _town.Wait(Clans.Leave(clan.Id)));
        Assert.Null(Clans.Clan);
        // Two other members were still in the clan, but it ends with its founder and can no longer
        // be found.
        Assert.Equal((null, EClanOperationError.NoClanFound), _town.Wait(Clans.GetClan(clan.Id)));
    }

    [Fact]
    public void One_joins_a_clan_with_room_and_waits_after_leaving_it()
    {
        Assert.Equal(EClanOperationError.MemberLimitReached, _town.Wait(Clans.Join("TOWER")).Code);
        // The full clan that has just refused him is not among the suggestions.
        Assert.Equal(["HARBOUR", "OVEN"], _town.Wait(Clans.FindSuggestions()).Clans.Select(clan => clan.Id));
        Assert.Equal("Ada", _town.Wait(Clans.Join("HARBOUR")).Clan?.Leader?.Nick);
        Assert.Equal(EClanOperationError.AlreadyInClan, _town.Wait(Clans.Join("OVEN")).Code);
        Assert.Equal(EClanOperationError.NotEnoughPermissions, _town.Wait(Clans.KickPlayer("HARBOUR", "Ines")));

        _town.Get<BuildingSystem>().Create("MAIN_BUILDING", "MAIN_BUILDING");
        _town.Get<BuildingSystem>().BuildInstantly("MAIN_BUILDING", 0);
        _town.Host.Run(61);
        // What he builds in his town raises the level that the clan shows for him. The run gives
        // the server time to learn of it, and the restart below shows that it is kept.
        Assert.Equal(3, _town.Wait(Clans.GetClan("HARBOUR")).Clan!.Members[Player].Level);
        _town.Restart();
        Assert.Equal(3, Clans.Clan!.Members[Player].Level);

        Assert.Equal(EClanOperationError.None, _town.Wait(Clans.Leave("HARBOUR")));
        Assert.DoesNotContain(Player, _town.Wait(Clans.GetClan("HARBOUR")).Clan!.Members.Keys);
        _town.Restart();
        Assert.Equal(EClanOperationError.ExitDelayNotExpired, _town.Wait(Clans.Join("OVEN")).Code);
        // The wait after leaving is at most 3600 and outlives the restart. The lower bound leaves
        // 100 for the time the test itself has used.
        Assert.InRange(Clans.CalculateRemainingTimeToJoin(), 3500, 3600);
    }

    [Fact]
    public void Fights_are_listed_by_how_they_ended_who_began_and_their_kind()
    {
        var log = _town.Get<CombatLogSystem>();
        // The entries are fetched here, and the filters below work on what has arrived.
        Assert.True(_town.Wait(log.RefreshData()));
        Assert.Equal(["C3"], Ids(log.FindEntries("", EVictoryFilter.Defeat, ETypeFilter.Attack)));
        // Filters left out let everything pass and those given must all match. C4 is a defence
        // that was won, so it is found here and again among the victories.
        Assert.Equal(["C2", "C4"], Ids(log.FindEntries("raid", typeFilter: ETypeFilter.Defense)));
        Assert.Equal(["C1", "C4"], Ids(log.FindEntries(victoryFilter: EVictoryFilter.Victory)));
        Assert.Equal(4, log.FindEntries().Count());

        static IEnumerable<string> Ids(IEnumerable<CombatLogEntry> entries) => entries.Select(entry => entry.Id);
    }
}
