/*
 * Checks the web layer below the calls: repeated downloads, the country lookup, the addresses a
 * release accepts, and redirects. Most tests use the host's scripted server, where a null reply is
 * a lost connection and nothing moves until the host runs. The redirect test opens a real loopback
 * listener instead.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Xunit;
using WebClient = Gatehouse.Framework.Backend.Client.WebClient;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class WebTests : IDisposable
{
    private readonly ClientHost _client = new();

    public void Dispose() => _client.Dispose();

    [Theory]
    [InlineData(3, "", "", 3)]
    [InlineData(3, " text", "text", 2)]
    [InlineData(0, "text", "", 0)]
    public async Task A_download_is_tried_so_many_times(int tries, string replies, string outcome, int requests)
    {
        // An empty piece stands for a lost connection: " text" splits into a loss and then "text",
        // which takes two requests.
        foreach (var reply in replies.Split(' '))
        {
            _client.Server.Replies.Enqueue(reply.Length == 0 ? null : reply);
        }

        // The two extra losses fill the queue for three tries. With 0 tries no request is made and
        // the text stays empty.
        _client.Server.Replies.Enqueue(null);
        _client.Server.Replies.Enqueue(null);
        var download = _client.Get<WebClient>().DownloadText("http://127.0.0.1/file", tries, _client.Host.Scenes.Active!);
        _client.Host.Run(0.2);

        // Checked before the await, because only the host's run moves the download on; awaiting an
        // unfinished one would hang.
        Assert.True(download.IsCompleted);
        Assert.Equal(outcome, (await download).Text);
        Assert.Equal(requests, _client.Server.Paths.Count);
    }

    [Fact]
    public void The_first_start_waits_for_the_country_and_later_ones_take_the_last()
    {
        // The order of these calls matters, as each may leave a country for the next. From the
        // fourth on the answer lags one reply behind: DE arrives while ND is returned, then FR
        // arrives while DE is returned.
        Assert.Equal("ND", Localize(null));
        Assert.Equal("ND", Localize("no json"));
        Assert.Equal("ND", Localize("""{"geoplugin_countryCode": null, "geoplugin_countryName": ""}"""));
        Assert.Equal("ND", Localize("""{"geoplugin_countryCode": "DE"}"""));
        Assert.Equal("DE", Localize("""{"geoplugin_countryCode": "FR"}"""));
        Assert.Equal("FR", Localize(null));
        // A stored record that cannot be read counts as none, so this call waits for its own reply
        // and returns IT.
        _client.Get<Preferences>().Set("geoip_data", "damaged");
        Assert.Equal("IT", Localize("""{"geoplugin_countryCode": "IT"}"""));
    }

    [Fact]
    public async Task A_release_talks_to_its_own_server_and_never_in_the_clear()
    {
        var settings = new CoreServerSettings
        {
            IsDebugBuild = false,
            SelectedServer = CoreServerSettings.Server.Development,
            ProductionServer = CoreServerSettings.Server.Production,
        };

        // Outside a debug build the selected development server is passed over in favour of the
        // production one.
        Assert.Equal("https://production.invalid/index.php/", settings.ServerUrl);
        Assert.Equal("http://127.0.0.1/content/a-1.json", settings.AddressOf("a-1.json"));
        // A content name has to be a plain file name: empty names, dots alone, slashes, spaces,
        // line breaks and percent signs are refused before an address is built.
        foreach (var name in new[] { "", "..", "../a", "a/b", "a b", "a\n", "%2e%2e", "http://elsewhere/" })
        {
            Assert.Throws<FormatException>(() => settings.AddressOf(name));
        }

        using var web = new WebClient(_client.Server, settings, null!, null!);
        Assert.False((await web.Get("http://elsewhere.invalid/", null!)).HasArrived);
        // The plain http address is turned down before anything is sent, not after a failed
        // attempt.
        Assert.Empty(_client.Server.Paths);
    }

    [Fact]
    public async Task A_server_that_points_elsewhere_is_not_followed()
    {
        using var folder = PlayerFolder.Passing();
        using var client = new ClientHost(folder, serverSettings: """{"selectedServer": "development", "productionServer": "development"}""");
        // Port 0 lets the system pick a free port, which LocalEndpoint then puts into the address.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var address = $"http://{server.LocalEndpoint}/";
        // Answers from another thread, because RunUntil keeps this one busy until the reply is
        // there.
        Task.Run(Answer).Forget();

        var reply = client.Get<WebClient>().Post(address, [new("data", "signed")], client.Host.Scenes.Active!);
        client.RunUntil(() => reply.IsCompleted);
        // The redirect itself has to come back as the reply. A 307 keeps method and body, so
        // following it would post the signed form to the new address.
        Assert.Equal((int)HttpStatusCode.TemporaryRedirect, (await reply).Status);

        async Task Answer()
        {
            using var connection = await server.AcceptTcpClientAsync();
            var stream = connection.GetStream();
            await stream.ReadAtLeastAsync(new byte[1000], 1);
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 307 Elsewhere\r\nLocation: {address}elsewhere\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"));
        }
    }

    /// <summary>
    /// Plays one start of the program: queues the reply, looks up the country and runs the host
    /// briefly. Result is read only after completion is confirmed, so it cannot block.
    /// </summary>
    private string Localize(string? reply)
    {
        _client.Server.Replies.Enqueue(reply);
        var search = _client.Get<CallGeoIp>().Localize(_client.Host.Scenes.Active!);
        _client.Host.Run(0.1);
        Assert.True(search.IsCompleted);
        return search.Result.CountryCode;
    }
}
