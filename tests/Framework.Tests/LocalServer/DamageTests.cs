/*
 * Makes sure a player can log in after his files were damaged, and that shutting down during a
 * request leaves nothing on disk. Each login starts a new ClientHost on the same PlayerFolder, as
 * a restart of the game would, and disposes it before the next. Damage changes a file between two
 * logins and tells whether it counts as broken, in which case the client's errors have to mention
 * it.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Tests.Backend;
using Gatehouse.KilledWriter;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.LocalServer;

public sealed class DamageTests : IDisposable
{
    private readonly PlayerFolder _folder = PlayerFolder.Passing();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("preferences.json", 20)]
    [InlineData("server.json", 20)]
    public void A_player_gets_in_whatever_has_happened_to_his_files(string name, int times)
    {
        var file = Path.Combine(_folder.Root, name);
        // The seed is the number of rounds, so a failing run can be repeated with the same damage.
        var random = new Random(times);
        // A first login on the whole files, so that the damage has something to work on.
        Login(isBroken: false);
        for (var i = 0; i < times; i++)
        {
            // The argument is evaluated first, so the file is damaged before the client opens it.
            // The damage falls on whatever the previous login left there.
            Login(Damage.Do(file, random));
        }
    }

    [Fact]
    public void A_null_in_the_servers_records_keeps_nobody_out()
    {
        Login(isBroken: false);
        var file = Path.Combine(_folder.Root, "server.json");
        var whole = JObject.Parse(File.ReadAllText(file));
        // Collects the path of each member's value, at any depth. Each round nulls one of them in
        // a fresh copy, so a failure points to a single path, which is also the assertion's
        // message.
        foreach (var path in whole.Descendants().OfType<JProperty>().Select(member => member.Value.Path).ToArray())
        {
            var records = whole.DeepClone();
            records.SelectToken(path)!.Replace(JValue.CreateNull());
            File.WriteAllText(file, records.ToString());
            using var client = new ClientHost(_folder);
            Assert.True(client.Login() == "ok", path);
        }
    }

    [Fact]
    public async Task Whoever_still_asks_the_server_when_the_game_ends_leaves_no_trace()
    {
        var client = new ClientHost(_folder);
        var (server, signer) = (client.Get<HttpMessageHandler>(), client.Get<CallSecuritySigner>());
        var data = $$"""{"id_user": "index{{new string('0', 32)}}", "lang": "", "country": "", "version": 1}""";
        var answers = 0;
        var late = Task.Run(Ask);
        // Waits for at least one answer, so that the client is disposed while the other thread is
        // in the middle of its calls.
        SpinWait.SpinUntil(() => answers > 0);
        client.Dispose();
        _folder.Dispose();
        // The caller must be told by an exception that the server is gone, not be left waiting.
        await Assert.ThrowsAsync<ObjectDisposedException>(() => late);
        Assert.Empty(client.Errors);
        // Checked after the late caller has ended, since a write by it could have brought the
        // folder back.
        Assert.False(Directory.Exists(_folder.Root));

        async Task Ask()
        {
            // The handler belongs to the client, so disposing the invoker must not dispose it.
            using var web = new HttpMessageInvoker(server, disposeHandler: false);
            // The limit ends the loop even if the server were never to refuse; the test then fails
            // for want of the exception.
            for (; answers < 10_000; answers++)
            {
                using var login = new HttpRequestMessage(HttpMethod.Post, "http://127.0.0.1/index.php/User/Login");
                login.Content = new FormUrlEncodedContent([new("data", data), new("data2", signer.Sign(data))]);
                await web.SendAsync(login, CancellationToken.None);
            }
        }
    }

    // Takes half a minute: ./test --explicit only
    [Theory(Explicit = true)]
    [InlineData("preferences.json")]
    [InlineData("server.json")]
    public void A_player_gets_in_each_of_500_times(string name) => A_player_gets_in_whatever_has_happened_to_his_files(name, 500);

    private void Login(bool isBroken)
    {
        using var client = new ClientHost(_folder);
        Assert.Equal("ok", client.Login());
        Assert.Contains("gems", client.Get<UserModel>().Resources.Keys);
        // Looks for the error only when the damage broke the file; other damage may pass with or
        // without errors.
        Assert.True(!isBroken || client.Errors.Any(line => line.Contains(".broken", StringComparison.Ordinal)), string.Join('\n', client.Errors));
    }
}
