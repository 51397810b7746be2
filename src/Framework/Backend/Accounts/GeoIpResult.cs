using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>Where this device seems to be, as a geo-IP service says it. What the service leaves empty stays as it is.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class GeoIpResult
{
    [JsonProperty("geoplugin_request")]
    public string Request { get; set; } = "";

    [JsonProperty("geoplugin_status")]
    public string Status { get; set; } = "";

    [JsonProperty("geoplugin_credit")]
    public string Credit { get; set; } = "";

    [JsonProperty("geoplugin_city")]
    public string City { get; set; } = "";

    [JsonProperty("geoplugin_region")]
    public string Region { get; set; } = "";

    [JsonProperty("geoplugin_areaCode")]
    public string AreaCode { get; set; } = "";

    [JsonProperty("geoplugin_dmaCode")]
    public string DmaCode { get; set; } = "";

    [JsonProperty("geoplugin_countryCode")]
    public string CountryCode { get; set => field = value.Length > 0 ? value : field; } = "ND";

    [JsonProperty("geoplugin_countryName")]
    public string CountryName { get; set => field = value.Length > 0 ? value : field; } = "No disp";

    [JsonProperty("geoplugin_continentCode")]
    public string ContinentCode { get; set => field = value.Length > 0 ? value : field; } = "ND";

    [JsonProperty("geoplugin_latitude")]
    public string Latitude { get; set; } = "";

    [JsonProperty("geoplugin_longitude")]
    public string Longitude { get; set; } = "";

    [JsonProperty("geoplugin_regionCode")]
    public string RegionCode { get; set; } = "";

    [JsonProperty("geoplugin_regionName")]
    public string RegionName { get; set; } = "";

    [JsonProperty("geoplugin_currencyCode")]
    public string CurrencyCode { get; set; } = "";

    [JsonProperty("geoplugin_currencySymbol")]
    public string CurrencySymbol { get; set; } = "";

    [JsonProperty("geoplugin_currencySymbol_UTF8")]
    public string CurrencySymbolUtf8 { get; set; } = "";

    [JsonProperty("geoplugin_currencyConverter")]
    public string CurrencyConverter { get; set; } = "";
}
