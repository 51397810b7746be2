using System.Text.RegularExpressions;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Where the game server is, and what every request to it needs.</summary>
public sealed partial class CoreServerSettings
{
    /// <summary>The environment variables that hold the salt of a real server, enciphered, and the pass phrase that opens it.</summary>
    public const string SaltVariable = "GATEHOUSE_SERVER_HASH";

    /// <inheritdoc cref="SaltVariable"/>
    public const string PassPhraseVariable = "GATEHOUSE_SERVER_PASS_PHRASE";

    private string _encipheredSalt = Environment.GetEnvironmentVariable(SaltVariable) ?? "";
    private string _passPhrase = Environment.GetEnvironmentVariable(PassPhraseVariable) ?? "";
    private string? _salt;

    /// <summary>The base address of each server, ending in "/". The local one lives inside the program.</summary>
    public Dictionary<Server, string> ServerList { get; } = new()
    {
        [Server.Local] = "http://127.0.0.1/",
        [Server.Development] = "https://development.invalid/",
        [Server.Production] = "https://production.invalid/",
    };

    /// <summary>The server of development builds.</summary>
    public Server SelectedServer { get; init; }

    /// <summary>The server of releases.</summary>
    public Server ProductionServer { get; init; }

    /// <summary>The host of static files, ending in "/".</summary>
    [JsonProperty("S3BucketURL")]
    public string S3Url { get; init; } = "http://127.0.0.1/content/";

    /// <summary>Who knows the country of this device. Nobody is asked when it is empty.</summary>
    public string GeoIpUrl { get; init; } = "http://127.0.0.1/json.gp";

    [JsonProperty("entryPoint")]
    public string EntryPoint { get; init; } = "index";

    [JsonProperty("avoidSocialLinking")]
    private bool SocialLinkingIsUnwanted { get; init; }

    [JsonIgnore]
    public bool IsDebugBuild { get; init; } = Debug.IsDebugBuild;

    /// <summary>The session of the last login or registration.</summary>
    [JsonIgnore]
    public string Session { get; set; } = "";

    [JsonIgnore]
    public Server CurrentServer => IsDebugBuild ? SelectedServer : ProductionServer;

    [JsonIgnore]
    public string ServerUrl => $"{ServerList[CurrentServer]}{EntryPoint}.php/";

    [JsonIgnore]
    public bool AvoidSocialLinking => IsDebugBuild && SocialLinkingIsUnwanted;

    /// <summary>The salt of the request signatures.</summary>
    /// <exception cref="System.Security.Cryptography.CryptographicException">It is kept under another pass phrase.</exception>
    [JsonIgnore]
    public string ServerHash => _salt ??= _encipheredSalt.Length == 0 ? "" : StringCipher.Decrypt(_encipheredSalt, _passPhrase);

    public void SetSalt(string enciphered, string passPhrase)
    {
        (_encipheredSalt, _passPhrase) = (enciphered, passPhrase);
        ClearDecryptedData();
    }

    public void ClearDecryptedData() => _salt = null;

    /// <summary>The address of a static file.</summary>
    /// <exception cref="FormatException">The name leads elsewhere.</exception>
    public string AddressOf(string file) => S3Url.EndsWith('/') && PlainFileName().IsMatch(file)
        ? S3Url + file
        : throw new FormatException($"\"{file}\" is no file of \"{S3Url}\"");

    [GeneratedRegex(@"^(?!\.+$)[A-Za-z0-9._-]+\z")]
    private static partial Regex PlainFileName();

    public enum Server
    {
        Local,
        Development,
        Production,
    }
}
