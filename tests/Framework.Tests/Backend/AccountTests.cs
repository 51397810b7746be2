/*
 * Runs the client's accounts, saved documents, resources, clock and rankings in a ClientHost whose
 * folder makes the game's own server answer. Tests that need a player log in first. Ask sends a
 * call, runs the host briefly and returns the code of the answer: in these tests 99 comes with
 * success and 11 with a refusal.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Saves;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class AccountTests : IDisposable
{
    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly ClientHost _client;

    public AccountTests() => _client = new ClientHost(_folder);

    public void Dispose()
    {
        // The client goes first, because its server keeps its records in the folder.
        _client.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_player_links_only_the_account_that_is_signed_in_here()
    {
        _client.Login();
        var player = _client.Get<UserModel>();
        var signIn = _client.Get<AuthenticationSystem>();

        signIn.Authenticate();
        var id = signIn.UserId!;
        // 1902 is the answer as long as no link exists; after linking, the same question gives 99.
        Assert.Equal(1902, Check(id));
        Assert.Equal(11, Link("somebody else's"));
        // Even the right account is refused when the call asks to override by force, and the
        // player stays unlinked.
        Assert.Equal(11, Link(id, force: true));
        Assert.False(player.IsUserModelLinked);
        Assert.Equal(99, Link(id));
        Assert.Equal(99, Check(id));
        Assert.Equal(id, player.SocialNetworkData["GooglePlay"].Id);
        Assert.True(_client.Get<Preferences>().GetFlag("HasBeenAuthenticated"));

        signIn.SignOff();
        Assert.Null(signIn.UserId);
        // The account that could be linked before is refused once nobody is signed in.
        Assert.Equal(11, Link(id));
        Assert.False(_client.Get<Preferences>().GetFlag("HasBeenAuthenticated"));

        int Check(string account) => _client.Ask(new CallCheckLink { Id = account });

        int Link(string account, bool force = false) => _client.Ask(
            new CallUpdateLink { Id = account, IdUser = player.IdUser, SocialNetwork = AuthenticationSystem.SocialNetworkName, ForceOverride = force });
    }

    [Fact]
    public void Documents_lie_on_the_server_under_plain_names()
    {
        _client.Login();
        // Quotes, a line break, &, =, % and a letter beyond ASCII would each come back changed if
        // a step on the way failed to escape them.
        var text = new string('"', 100_000) + "\n&=ü%";

        Assert.Equal("{}", Load());
        Assert.Equal(99, Save("SAVE", text));
        Assert.Equal(text, Load());
        Assert.Equal(11, Save("../SAVE", text));
        // 17 << 20 is 17,825,792 characters, too many for the server. The load that follows shows
        // that neither refusal touched the stored text.
        Assert.Equal(11, Save("SAVE", new string('a', 17 << 20)));
        Assert.Equal(text, Load());

        int Save(string name, string body) => _client.Ask(new CallSaveData { DataTime = 7, DataName = name, Body = body });

        string? Load()
        {
            var call = new CallLoadData { DataName = "SAVE" };
            _client.Ask(call);
            return call.Body;
        }
    }

    [Fact]
    public void Resources_are_read_changed_and_watched_by_name()
    {
        _client.Login();
        var users = _client.Get<UserController>();
        var heard = new List<int>();

        var subscription = users.SubscribeLocal("gems", heard.Add)!;
        // The amount goes from 50 to 60 and then to 60 - 70 = -10: spending does not stop at zero.
        Assert.Equal((60, -10), (users.AddResourceAmount("gems", 10), users.SpendResource("gems", 70)));
        // An unknown resource reads as 0, also after an attempt to add to it, and cannot be
        // watched.
        Assert.Equal((0, 0, 0), (users.GetResourceAmount("stone"), users.AddResourceAmount("stone", 5), users.GetResourceAmount("stone")));
        Assert.Null(users.SubscribeLocal("stone", heard.Add));
        users.UnSubscribeLocal(subscription);
        users.SubscribeElo(heard.Add);
        users.UnSubscribeLocalAll();
        users.AddResourceAmount("gems", 1);
        _client.Get<UserModel>().Elo.Value = 7;

        // Subscribing tells the present value at once, which gives the 50 and the last 0, that of
        // Elo. The changes after UnSubscribeLocalAll are not heard.
        Assert.Equal([50, 60, -10, 0], heard);
    }

    [Fact]
    public void The_servers_clock_goes_on_from_the_login()
    {
        var clock = _client.Get<ServerTimeController>();
        var heard = new List<int>();
        _client.Get<MessageBus>().Subscribe<SecondElapsedEvent>(second => heard.Add(second.Time));

        clock.ServerReferenceTime = 1000;
        _client.Host.Run(10);
        Assert.Equal((1010, 10), (clock.GetServerTimestamp(), clock.GetDelta()));
        // The hour in the background counts for the clock, 1010 + 3600 = 4610, but sends no events
        // for its seconds.
        _client.Host.StayMinimised(3600);
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(4610), clock.GetServerTime());

        // One frame's time is left out with every event, so they come 61 frames apart.
        Assert.Equal([1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009], heard);
    }

    [Fact]
    public void A_ranking_is_fresh_for_half_an_hour()
    {
        var rankings = _client.Get<RankingController>();
        rankings.Rankings = new() { ["day"] = new() { Position = 3 }, ["week"] = new() { Position = 5, Ranking = [new() { Nick = "Ann" }] } };
        _client.Host.StayMinimised(1000);
        // The new set names only "day", and "week" must survive it. At the end "day" is 800
        // seconds old and "week" 1000 + 800 = 1800.
        rankings.Rankings = new() { ["day"] = new() { Position = 2 } };
        _client.Host.StayMinimised(800);

        Assert.Equal((2, 5), (rankings.GetRanking("day")!.Position, rankings.GetRanking("week")!.Position));
        Assert.Equal("Ann", rankings.GetRanking("week")!.Ranking[0].Nick);
        // An expired ranking is still handed out, as "week" shows. One that never came counts as
        // expired too, but is null.
        Assert.Equal((false, true, true), (rankings.IsRankingExpired("day"), rankings.IsRankingExpired("week"), rankings.IsRankingExpired("year")));
        Assert.Null(rankings.GetRanking("year"));
    }
}
