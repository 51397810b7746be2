/*
 * Receives the reply of a geo-IP service, whose JSON members carry the same names as these
 * properties. Nulls in the JSON are skipped, so they leave the defaults in place. The country
 * code, country name and continent code also ignore empty text, while the other properties take it
 * as it comes.
 */
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Location;

/// <summary>Where this device seems to be, as a geo-IP service says it. What the service leaves empty stays as it is.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class GeoIpResult
{
    public string geoplugin_request { get; set; } = "";

    public string geoplugin_status { get; set; } = "";

    public string geoplugin_credit { get; set; } = "";

    public string geoplugin_city { get; set; } = "";

    public string geoplugin_region { get; set; } = "";

    public string geoplugin_areaCode { get; set; } = "";

    public string geoplugin_dmaCode { get; set; } = "";

    /// <summary>
    /// Keeps the former value when the new one is empty: a fresh object given "" still says ND, and
    /// one that holds ES stays at ES. The setter reads the length, so it relies on nulls being
    /// skipped before they get here.
    /// </summary>
    public string geoplugin_countryCode { get; set => field = value.Length > 0 ? value : field; } = "ND";

    public string geoplugin_countryName { get; set => field = value.Length > 0 ? value : field; } = "No disp";

    public string geoplugin_continentCode { get; set => field = value.Length > 0 ? value : field; } = "ND";

    public string geoplugin_latitude { get; set; } = "";

    public string geoplugin_longitude { get; set; } = "";

    public string geoplugin_regionCode { get; set; } = "";

    public string geoplugin_regionName { get; set; } = "";

    public string geoplugin_currencyCode { get; set; } = "";

    public string geoplugin_currencySymbol { get; set; } = "";

    public string geoplugin_currencySymbol_UTF8 { get; set; } = "";

    public string geoplugin_currencyConverter { get; set; } = "";
}
