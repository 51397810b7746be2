using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Finds out which country this device is in.</summary>
public sealed class CallGeoIp : Component
{
    private const string CacheKey = "geoip_data";
    private const string Nothing = "-";
    private const float Patience = 5;

    [Inject]
    private readonly WebClient _web = null!;

    [Inject]
    private readonly JsonSystem _json = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    [Inject]
    private readonly IAnalyticsProvider _analyticsProvider = null!;

    /// <summary>None before the first look-up.</summary>
    public GeoIpResult? GeoData { get; private set; }

    /// <summary>Answers at once with what was found at the last start, and asks again for the next one. Only the first start waits for the answer.</summary>
    /// <returns>What is known; where nothing is, the defaults.</returns>
    public async Task<GeoIpResult> Localize(IWaitOwner owner)
    {
        var found = GeoData = new GeoIpResult();
        var cached = _preferences.GetText(CacheKey, Nothing);
        if (cached != Nothing && TryRead(cached, found))
        {
            Log.Info("GEO IP CACHED!");
            Refresh(null).Forget();
        }
        else
        {
            // Whoever stops waiting leaves the answer to the next start.
            await Refresh(found).WaitAsync(owner.Lifetime);
        }

        return found;
    }

    private async Task Refresh(GeoIpResult? wanted)
    {
        Log.Info("#networking# Calling geo ip...");
        var reply = _settings.GeoIpUrl.Length > 0 ? await _web.Get(_settings.GeoIpUrl, this, Patience) : WebReply.None;
        Log.Info($"#networking# Geo ip result: {Redaction.Redact(reply.Text)}");
        if (reply.Status != (int)System.Net.HttpStatusCode.OK)
        {
            return;
        }

        if (TryRead(reply.Text, new GeoIpResult()))
        {
            _preferences.Set(CacheKey, reply.Text);
            if (wanted is not null)
            {
                TryRead(reply.Text, wanted);
            }
        }
        else if (wanted is not null)
        {
            _analyticsProvider.SendEvent(new ErrorEvent("GEOIP_FAILED", ErrorEvent.ESeverity.Error, "Failed to get Geo IP"));
        }
    }

    private bool TryRead(string text, GeoIpResult target)
    {
        try
        {
            _json.PopulateObject(text, target);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
