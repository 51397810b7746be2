using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class WebTests : IDisposable
{
    private readonly ClientHost _client = new();
    private readonly List<string> _outcomes = [];

    public void Dispose() => _client.Dispose();

    [Theory]
    [InlineData(3, "", "fail 0", 3)]
    [InlineData(3, " text", "text", 2)]
    [InlineData(0, "text", "", 0)]
    public void A_download_is_tried_so_many_times(int tries, string replies, string outcome, int requests)
    {
        foreach (var reply in replies.Split(' '))
        {
            _client.Server.Replies.Enqueue(reply.Length == 0 ? null : reply);
        }

        _client.Server.Replies.Enqueue(null);
        _client.Server.Replies.Enqueue(null);
        _client.Get<IGenericDownloader>().DownloadText("http://127.0.0.1/file", tries, 0, _outcomes.Add, code => _outcomes.Add($"fail {code}"));
        _client.Host.Run(0.2);

        Assert.Equal(outcome, string.Join(", ", _outcomes));
        Assert.Equal(requests, _client.Server.Paths.Count);
    }

    [Fact]
    public void The_first_start_waits_for_the_country_and_later_ones_take_the_last()
    {
        Assert.Equal("fail ND", Localize(null));
        Assert.Equal("fail ND", Localize("no json"));
        Assert.Equal("ok ND", Localize("""{"geoplugin_countryCode": null, "geoplugin_countryName": ""}"""));
        Assert.Equal("ok ND", Localize("""{"geoplugin_countryCode": "DE"}"""));
        Assert.Equal("ok DE", Localize("""{"geoplugin_countryCode": "FR"}"""));
        Assert.Equal("ok FR", Localize(null));
        _client.Get<Preferences>().Set("geoip_data", "damaged");
        Assert.Equal("ok IT", Localize("""{"geoplugin_countryCode": "IT"}"""));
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

        Assert.Equal("https://production.invalid/index.php/", settings.ServerUrl);
        Assert.Equal("http://127.0.0.1/content/a-1.json", settings.AddressOf("a-1.json"));
        foreach (var name in new[] { "", "..", "../a", "a/b", "a b", "a\n", "%2e%2e", "http://elsewhere/" })
        {
            Assert.Throws<FormatException>(() => settings.AddressOf(name));
        }

        using var web = new WebClient(_client.Server, settings, null!, null!);
        Assert.False((await web.Get("http://elsewhere.invalid/", null!)).HasArrived);
        Assert.Empty(_client.Server.Paths);
    }

    private string Localize(string? reply)
    {
        _client.Server.Replies.Enqueue(reply);
        _outcomes.Clear();
        var geoIp = _client.Get<ICallGeoIp>();
        geoIp.Localize(found => _outcomes.Add("ok " + found.CountryCode), () => _outcomes.Add("fail " + geoIp.GeoData!.CountryCode));
        _client.Host.Run(0.1);
        return Assert.Single(_outcomes);
    }
}
