/*
 * Tests the clan rules as plain calculations and ClanSystem against a server whose replies are
 * queued beforehand. ClanSystem lives in a child scope of the ClientHost's services, so the user
 * and game models that the tests change are the ones it reads. A test queues a reply with Reply,
 * starts a request, and lets Wait run the host until the task is done; the posts and analytics
 * events then show what was sent and reported.
 */
using Autofac;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Clans;
using Gatehouse.Framework.Tests.Backend;
using Xunit;
using static Gatehouse.Framework.Metagame.Clans.EClanOperationError;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class ClanTests : IDisposable
{
    private const string Watch = """{"clans": {"W": {"id": "W", "name": "Watch", "leaderId": "me", "members": {"me": {"id": "me"}, "ann": {"id": "ann", "nick": "Ann"}}, "visuals": {"flag": "blue", "icon": "3"}}}}""";

    private readonly ClientHost _client = new();
    private readonly ILifetimeScope _services;
    private readonly ClanSystem _clans;

    public ClanTests()
    {
        _services = _client.Get<ILifetimeScope>().BeginLifetimeScope(new MetagameInstaller().Install);
        _clans = _services.Resolve<ClanSystem>();
        _client.Get<UserModel>().IdUser = "me";
    }

    public void Dispose()
    {
        // The child scope goes first, since its services use those of the client.
        _services.Dispose();
        _client.Dispose();
    }

    /// <summary>
    /// Each date gets its own delay, and the later end counts. In the first case leaving ends at
    /// 1000 + 86,400 = 87,400 and expulsion at 172,800, so at 50,000 there are 122,800 seconds
    /// left. In the second, leaving ends last, at 186,400. The result doesn't go below 0.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 50_000, 122_800)]
    [InlineData(100_000, 0, 180_000, 6400)]
    [InlineData(100_000, 0, 186_400, 0)]
    [InlineData(0, 0, 1_766_500_000, 0)]
    public void Whoever_left_or_was_expelled_waits_for_the_longer_time(int leaveDate, int expelDate, int now, int expected) =>
        Assert.Equal(expected, new ClanRules(new ConfigurationStaticModel { ClanJoinMinHours = 24, ClanExpelMinHours = 48 }).CalculateRemainingTimeToJoin(leaveDate, expelDate, now));

    /// <summary>
    /// The cases fix the order of the checks: membership, then funds, then level. With 99 gold and
    /// level 0 the funds are named, not the level. Funds of null count as too little, unless no
    /// resource is asked for at all.
    /// </summary>
    [Theory]
    [InlineData("gold", true, 0, 0, AlreadyInClan)]
    [InlineData("gold", false, 99, 0, NotEnoughResources)]
    [InlineData("gold", false, null, 5, NotEnoughResources)]
    [InlineData("gold", false, 100, 2, NotEnoughLevel)]
    [InlineData("gold", false, 100, 3, None)]
    [InlineData("", false, null, 3, None)]
    public void A_clan_needs_a_founder_without_one_who_can_pay_and_is_grown(string resource, bool isMember, int? funds, int level, EClanOperationError expected) =>
        Assert.Equal(expected, new ClanRules(new ConfigurationStaticModel { ClanCreationResource = resource, ClanCreationResourceAmount = 100, ClanCreationMinLevel = 3 }).CheckCreation(isMember, funds, level));

    [Fact]
    public void What_was_read_whole_is_not_asked_for_again_until_it_is_old_or_was_only_listed()
    {
        Reply(Watch);
        Assert.Equal("Watch", Wait(_clans.GetClan("W")).Clan?.Name);
        // No reply is queued here: the clan read just before answers the call, and the server
        // still has one post.
        Assert.Equal(None, Wait(_clans.GetClan("W")).Code);
        Assert.Single(_client.Server.Posts);

        // The id "gone" comes without a clan to go with it, so it is left out of the result.
        // Listing "W" also marks it as no longer read whole, so the next GetClan asks the server
        // again.
        Reply("{}", """, "clanIds": ["gone", "W"]""");
        Assert.Equal(["W"], Wait(_clans.Find("a")).Clans.Select(clan => clan.Id));
        Reply("{}");
        Wait(_clans.GetClan("W"));
        // After 60 seconds the clan is old enough to be asked for again, which makes the fourth
        // post.
        _client.Host.Run(60);
        Reply("{}");
        Wait(_clans.GetClan("W"));
        Assert.Equal(4, _client.Server.Posts.Count);

        Reply("{}");
        Assert.Equal((null, NoClanFound), Wait(_clans.GetClan("gone")));
    }

    [Fact]
    public void A_reply_replaces_the_members_and_adds_to_the_looks()
    {
        _client.Get<JsonSystem>().PopulateObject(Watch, _client.Get<GameDynamicModel>());
        _client.Get<UserModel>().ClanId = "W";
        // This object is kept across the reply, so the checks below also show that a reply updates
        // the clan in place.
        var clan = _clans.Clan!;

        Reply("""{"clans": {"W": {"id": "W", "name": "Watch", "leaderId": "me", "members": {"me": {"id": "me"}}, "visuals": {"flag": "red"}}}}""");
        Assert.Equal(None, Wait(_clans.KickPlayer("W", "ann")));
        // The reply leaves out both "ann" and "icon". Members missing from it are dropped, while
        // looks missing from it stay.
        Assert.Equal(["me"], clan.Members.Keys);
        Assert.Equal([("flag", "red"), ("icon", "3")], clan.Visuals.Select(visual => (visual.Key, visual.Value)));

        Reply("{}");
        Wait(_clans.UpdateVisuals(new Dictionary<string, string> { ["flag"] = "red" }));
        // Only the look that was passed in is sent, not "icon", which the clan holds as well.
        Assert.StartsWith("""{"visuals":{"flag":"red"},"session":""", _client.Server.Posts[^1].Data, StringComparison.Ordinal);
    }

    [Fact]
    public void Refusals_are_reported_by_how_unusual_they_are()
    {
        var user = _client.Get<UserModel>();
        user.ClanId = ClanSystem.NoClan;
        // No reply is queued for this call or for Join below: both are refused on what the user
        // model says.
        Assert.Equal(NotInClan, Wait(_clans.Leave("W")));
        user.ClanLeaveDate = 2_000_000_000;
        Assert.Equal(ExitDelayNotExpired, Wait(_clans.Join("W")).Code);
        // This code has no name in the enum, so it is reported as a number, and as UNKNOWN_ERROR
        // when turned into a string.
        _client.Server.Replies.Enqueue("""{"result": 2, "errorCode": 4711}""");
        Wait(_clans.Find("x"));
        Assert.Equal(
            [
                new ErrorEvent("CLAN_LEAVE_FAILED", ErrorEvent.ESeverity.Error, "Failed to leave a clan with error NotInClan"),
                new ErrorEvent("CLAN_JOIN_FAILED", ErrorEvent.ESeverity.Warning, "Failed to join a clan with error ExitDelayNotExpired"),
                new ErrorEvent("CLAN_FIND_FAILED", ErrorEvent.ESeverity.Error, "Failed to find clan with error 4711"),
            ],
            _client.Analytics.Events.OfType<ErrorEvent>().Where(error => error.Name.StartsWith("CLAN", StringComparison.Ordinal)));
        Assert.Equal(("EXIT_DELAY_NOT_EXPIRED", "UNKNOWN_ERROR"), (ExitDelayNotExpired.FromErrorToString(), ((EClanOperationError)4711).FromErrorToString()));
    }

    /// <summary>
    /// Queue the reply before starting the request. The text in more is put behind dynamicData as
    /// it is, so it has to begin with a comma.
    /// </summary>
    private void Reply(string dynamicData, string more = "") =>
        _client.Server.Replies.Enqueue($$"""{"result": 1, "errorCode": 1700, "dynamicData": {{dynamicData}}{{more}}}""");

    private T Wait<T>(Task<T> request)
    {
        // The request only moves on while the host runs. Checking for completion before reading
        // Result makes an unfinished request fail the test instead of blocking it.
        _client.Host.Run(0.2);
        Assert.True(request.IsCompletedSuccessfully);
        return request.Result;
    }
}
