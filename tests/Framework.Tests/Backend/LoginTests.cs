/*
 * Runs whole logins through ClientHost and checks the account, game data and error codes they end
 * with. Hosts that share the PlayerFolder also share the server's records, so a later host meets
 * the same player. Tests without the folder queue raw replies in the order a login asks: country,
 * login, data file if one is fetched, then a refresh of the game data. Login gives "ok", the
 * result and error code as in "0 4", or an empty text while it has not ended.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Framework.LocalServer;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class LoginTests : IDisposable
{
    private readonly PlayerFolder _folder = PlayerFolder.Passing();

    private string Records => _folder.PathOf("server.json");

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_new_player_gets_an_account_and_finds_it_again_at_the_next_start()
    {
        string id;
        // This host is closed before the second opens the same folder, so the next start depends
        // on what was left on disk.
        using (var first = new ClientHost(_folder))
        {
            Assert.Equal("ok", first.Login());
            var player = first.Get<UserModel>();
            id = player.IdUser;
            // The starting 50 gems have to agree in three places: the player's record, the
            // controller and a single analytics event.
            Assert.Equal((50, true, false), (player.Resources["gems"].Value, player.IsfirstSessionOfDay, player.IsUserModelLinked));
            Assert.Equal(50, first.Get<UserController>().GetResourceAmount("gems"));
            Assert.Equal(["gems", "gold"], first.Get<GameStaticModel>().Resources.Keys);
            Assert.Equal(first.Get<IClock>().UtcNow.ToTimestamp(), first.Get<ServerTimeController>().Time);
            Assert.Equal([new ResourceEvent(ResourceEvent.EType.Addition, "START", "START", 50, "gems")], first.Analytics.Events.OfType<ResourceEvent>());
            Assert.Single(first.Analytics.Events.OfType<CompleteRegistrationEvent>());
            Assert.Empty(first.Errors);
        }

        using (var second = new ClientHost(_folder))
        {
            Assert.Equal("ok", second.Login());
            Assert.Equal((id, false), (second.Get<UserModel>().IdUser, second.Get<UserModel>().IsfirstSessionOfDay));
            Assert.Equal(["gems", "gold"], second.Get<GameStaticModel>().Resources.Keys);
            Assert.Empty(second.Errors);
        }

        // Cut-off JSON cannot be parsed, yet the same id and the 50 gems come back. The damage may
        // cost one logged error that names the file, but not the account.
        File.WriteAllText(Records, "{\"Salt\":");
        using var afterDamage = new ClientHost(_folder);
        Assert.Equal("ok", afterDamage.Login());
        Assert.Equal((id, 50), (afterDamage.Get<UserModel>().IdUser, afterDamage.Get<UserModel>().Resources["gems"].Value));
        Assert.Contains(Records, Assert.Single(afterDamage.Errors));
    }

    [Fact]
    public void A_player_who_signs_in_to_the_platform_is_linked_after_the_next_login()
    {
        using var client = new ClientHost(_folder);
        var platform = client.Get<AuthenticationSystem>();
        Assert.Equal("ok", client.Login());
        Assert.Equal((true, true), (SignIn(), platform.UserId is not null));
        // The first login took place before the sign-in, so the link shows only once another login
        // has been made.
        Assert.Equal("ok", client.Login());
        Assert.True(client.Get<UserModel>().IsUserModelLinked);

        // Signing off is remembered: the task still completes, but UserId stays null until the
        // preference is set to true again.
        platform.SignOff();
        Assert.Equal((true, false), (SignIn(), platform.UserId is not null));
        client.Get<Preferences>().Set(AuthenticationSystem.HasBeenAuthenticatedKey, true);
        Assert.Equal((true, true), (SignIn(), platform.UserId is not null));

        // Runs the task by itself, outside a login. IsCompleted is read without running the host,
        // so the task has to finish within WaitDependencies.
        bool SignIn()
        {
            var task = client.Host.Scenes.Find<TaskAuthenticate>()!;
            task.WaitDependencies();
            return task.IsCompleted;
        }
    }

    /// <summary>
    /// Refuse and Silent look alike to the player, as 0 4, while a broken reply gives 0 -1 and a
    /// page 0 7. With Lose the same login still ends in ok, because the request is tried again.
    /// </summary>
    [Theory]
    [InlineData(ServerTrouble.Refuse, "0 4")]
    [InlineData(ServerTrouble.Silent, "0 4")]
    [InlineData(ServerTrouble.Broken, "0 -1")]
    [InlineData(ServerTrouble.Page, "0 7")]
    [InlineData(ServerTrouble.Lose, "ok")]
    public void A_server_that_fails_is_told_of_and_the_next_try_can_work(ServerTrouble trouble, string outcome)
    {
        using (var client = new ClientHost(_folder))
        {
            client.Behaviour.Trouble = trouble;
            // The 100 seconds leave room for Silent, where a request is given up only after about
            // 90.
            Assert.Equal(outcome, client.Login(seconds: 100));
            client.Behaviour.Trouble = ServerTrouble.None;
            Assert.Equal("ok", client.Login());
        }

        // One account after two logins: neither the failed login nor a repeated request may create
        // a second player, even if the server did the work and its answer was lost.
        Assert.Single((JObject)JObject.Parse(File.ReadAllText(Records))["Accounts"]!);
    }

    [Fact]
    public void A_login_that_is_stopped_no_longer_waits_for_the_country()
    {
        using var client = new ClientHost();
        client.Server.IsSilent = true;
        // The country is asked for first and never answered, so after one second the login has
        // neither succeeded nor failed.
        Assert.Equal("", client.Login(seconds: 1));

        client.Host.Scenes.Find<TaskManager>()!.StopTasks();
        client.Host.Run(10);
        // Had the stopped login gone on after giving up on the country, a request to the game
        // server would follow this one within the ten seconds.
        Assert.Equal(["/json.gp"], client.Server.Paths);
    }

    [Fact]
    public void An_old_program_is_told_to_update()
    {
        // The client reports version 0.5, so a required 0.6 turns it away with result 2 and error
        // 12.
        using var client = new ClientHost(_folder, requiredVersion: 0.6f);

        Assert.Equal("2 12", client.Login());
    }

    /// <summary>
    /// The first settings point the content address elsewhere; the second make it unusable and
    /// leave out the country lookup. The resources arrive all the same, so neither service may
    /// become a condition for getting in.
    /// </summary>
    [Theory]
    [InlineData("""{"S3BucketURL": "http://127.0.0.1/elsewhere/"}""")]
    [InlineData("""{"S3BucketURL": "no address/", "geoIpURL": ""}""")]
    public void The_game_server_is_enough_to_get_in(string settings)
    {
        using var client = new ClientHost(_folder, serverSettings: settings);

        Assert.Equal("ok", client.Login());
        Assert.Equal(["gems", "gold"], client.Get<GameStaticModel>().Resources.Keys);
    }

    [Theory]
    [InlineData("data.json", """{"result": 2, "errorCode": 13}""")]
    [InlineData("../secret", """{"result": 2, "errorCode": 13}""")]
    [InlineData("../secret", """{"result": 1, "gameData": {}}""")]
    public void Without_game_data_nobody_is_let_in(string file, string refresh)
    {
        using var client = new ClientHost();
        client.Server.Replies.Enqueue("{}");
        client.Server.Replies.Enqueue($$"""{"result": 1, "session": "s", "gameDataBundle": {"bundleName": "{{file}}", "crc": "0"} }""");
        // A reply is queued for data.json alone, since ../secret is refused without a request.
        // Queued for that name too, it would be taken by the refresh and shift the order.
        if (file == "data.json")
        {
            client.Server.Replies.Enqueue("""{"gameData": {"resources": {"tampered": {}}}}""");
        }

        client.Server.Replies.Enqueue(refresh);

        Assert.Equal("0 5", client.Login());
        // The checksum "0" does not match the file, so its "tampered" resource must not reach the
        // model, even though the login fails afterwards for want of a good refresh.
        Assert.Empty(client.Get<GameStaticModel>().Resources.Keys);
        Assert.DoesNotContain(client.Server.Paths, path => path.Contains("secret"));
    }

    [Fact]
    public void An_empty_file_is_no_game_data()
    {
        using var client = new ClientHost();
        client.Server.Replies.Enqueue("{}");
        // The checksum is the MD5 of "{}", so the file passes that test and is turned down for
        // holding no gameData. The login then takes the gems from the refresh queued last.
        client.Server.Replies.Enqueue($$"""{"result": 1, "gameDataBundle": {"bundleName": "data.json", "crc": "{{"{}".ToMd5()}}"} }""");
        client.Server.Replies.Enqueue("{}");
        client.Server.Replies.Enqueue("""{"result": 1, "gameData": {"resources": {"gems": {"id": "gems"}}}}""");

        Assert.Equal("ok", client.Login());
        Assert.Equal(["gems"], client.Get<GameStaticModel>().Resources.Keys);
    }

    [Fact]
    public void Game_data_with_a_byte_order_mark_is_no_damaged_file()
    {
        using var client = new ClientHost(_folder, prepare: static test => test.Content("game-data.json", "\uFEFF{\"gameData\": {\"resources\": {\"gems\": {}}}}"));

        Assert.Equal("ok", client.Login());
        // A login can succeed without the file, so ok alone proves little; the empty error list
        // shows that the mark did not make the file count as damaged.
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void Work_whose_answer_was_lost_is_not_done_twice()
    {
        using var client = new ClientHost(_folder);
        client.Login();
        client.Behaviour.Trouble = ServerTrouble.Lose;

        // The two spends of 10 differ only in Tid, so both have to count.
        foreach (var amount in new[] { 10, 20, 10 })
        {
            client.Call(new CallSpend { Amount = amount, Tid = $"{Guid.NewGuid()}" });
        }

        client.Host.Run(1);

        // 50 - 10 - 20 - 10 = 10. A repeat counted as new work would take more, and telling spends
        // apart by amount would leave 20.
        Assert.Equal(10, client.Get<UserModel>().Resources["gems"].Value);
    }

    [Fact]
    public void Only_the_newest_session_with_the_right_signature_is_served()
    {
        using var client = new ClientHost(_folder);
        var settings = client.Get<CoreServerSettings>();
        client.Login();
        var old = settings.Session;
        client.Login();
        var present = settings.Session;

        // A second login replaces the first session: the old one gets 101, one never issued 100,
        // and the present one is served with 99.
        Assert.Equal(101, Ask(old));
        Assert.Equal(100, Ask("unknown"));
        Assert.Equal(99, Ask(present));
        // The session is still the newest here; the changed salt alone spoils the signature and
        // gives 10.
        settings.SetSalt("", "");
        Assert.Equal(10, Ask(present));

        // Leaves the given session in the settings, so a later call that needs the present one has
        // to pass it again.
        int Ask(string session)
        {
            settings.Session = session;
            return client.Ask(new CallProgressSet { Chapter = "intro", CurrentLevel = 2 });
        }
    }

    /// <summary>
    /// A bare spending call that lets the test pick Tid, the mark by which the server knows a
    /// repeated request from a new one.
    /// </summary>
    private sealed class CallSpend() : CallOnPlayer("/User/UsePremium")
    {
        public int Amount { set => AddParameter("amount", value); }

        public string Tid { set => AddParameter("tid", value); }
    }
}
