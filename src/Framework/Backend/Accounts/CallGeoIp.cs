using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Monetisation.Analytics;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Finds out which country this device is in.</summary>
public interface ICallGeoIp
{
    /// <summary>None before the first look-up.</summary>
    GeoIpResult? GeoData { get; }

    /// <summary>Answers at once with what was found at the last start, and asks again for the next one. The first start waits for the answer.</summary>
    void Localize(Action<GeoIpResult>? onOk = null, Action? onFail = null);
}

/// <inheritdoc/>
public sealed class CallGeoIp : Component, ICallGeoIp
{
    private const string CacheKey = "geoip_data";
    private const string Nothing = "-";
    private const float Patience = 5;

    [Inject]
    private readonly WebClient _web = null!;

    [Inject]
    private readonly IJsonSystem _json = null!;

    [Inject]
    private readonly Preferences _preferences = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    [Inject]
    private readonly IAnalyticsProvider _analyticsProvider = null!;

    public GeoIpResult? GeoData { get; private set; }

    public void Localize(Action<GeoIpResult>? onOk = null, Action? onFail = null)
    {
        var found = GeoData = new GeoIpResult();
        var cached = _preferences.GetText(CacheKey, Nothing);
        if (cached != Nothing)
        {
            Log.Info("GEO IP CACHED!");
            if (TryRead(cached, found))
            {
                onOk?.Invoke(found);
                (onOk, onFail) = (null, null);
            }
        }

        Refresh(found, onOk, onFail).Forget();
    }

    private async Task Refresh(GeoIpResult found, Action<GeoIpResult>? onOk, Action? onFail)
    {
        Log.Info("#networking# Calling geo ip...");
        var reply = _settings.GeoIpUrl.Length > 0 ? await _web.Get(_settings.GeoIpUrl, this, Patience) : WebReply.None;
        Log.Info($"#networking# Geo ip result: {reply.Text}");
        if (reply.Status != (int)System.Net.HttpStatusCode.OK)
        {
            onFail?.Invoke();
        }
        else if (TryRead(reply.Text, new GeoIpResult()))
        {
            _preferences.Set(CacheKey, reply.Text);
            if (onOk is not null)
            {
                TryRead(reply.Text, found);
                onOk(found);
            }
        }
        else if (onFail is not null)
        {
            _analyticsProvider.SendEvent(new ErrorEvent("GEOIP_FAILED", ErrorEvent.ESeverity.Error, "Failed to get Geo IP"));
            onFail();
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
