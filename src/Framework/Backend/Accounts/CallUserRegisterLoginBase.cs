using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>
/// What login and registration share. Either has succeeded only when the game data is there too: from the copy on this
/// device, from the host of static files, or from the game server itself.
/// </summary>
public abstract class CallUserRegisterLoginBase(string command) : CallBase(command)
{
    private const int Tries = 3;

    [Inject]
    private readonly ServerTimeController _serverTime = null!;

    [Inject]
    private readonly CoreServerSettings _serverSettings = null!;

    [Inject]
    private readonly WebClient _web = null!;

    [Inject]
    private readonly WebCallJsonEngine _server = null!;

    [JsonProperty]
    public BundleReference GameDataBundle { get; private set; } = new();

    [JsonProperty]
    public string Session { get; private set; } = "";

    /// <summary>The server's time in Unix seconds.</summary>
    [JsonProperty("time_reference")]
    public int TimeReference { get; private set; }

    [JsonProperty("chat_history")]
    public Dictionary<string, string[]> ChatHistory { get; private set; } = [];

    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameStaticModel GameData { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    [Inject, JsonProperty]
    public RankingController RankingData { get; private set; } = null!;

    /// <summary>The code of the player's language, such as EN.</summary>
    public string Lang { set => AddParameter("lang", value); }

    public string Country { set => AddParameter("country", value); }

    /// <summary>The chats whose history the reply shall bring.</summary>
    public IReadOnlyList<string> Chats { set => AddParameter("chats", JsonConvert.SerializeObject(value)); }

    public string Idfa { set => AddParameter("IDFA", value); }

    protected internal override async Task OnTerminatedOk()
    {
        _serverSettings.Session = Session;
        _serverTime.ServerReferenceTime = TimeReference;
        var (name, crc) = (GameDataBundle.BundleName, GameDataBundle.Crc);
        var file = WebReply.None;
        if (IsThere(GameData.UseBundleInCache(this, name, crc))
            || IsThere((file = await Download(name)).HasArrived && GameData.SetAndSave(this, name, crc, file.Text))
            || IsThere((await _server.Send(new CallGameDataRefresh(), _server)).IsOk))
        {
            FinishedOk();
        }
        else
        {
            Log.Error($"FATAL ERROR: Unable to download gameData bundle {_serverSettings.S3Url}{name} error code {file.Status} and unable to get from server");
            if (GameData.Mistake is { } mistake)
            {
                Log.Exception(mistake);
            }

            Fail(ErrorCodes.ErrorDownloadingGameData);
        }
    }

    /// <summary>The player is in, and nobody knows it yet.</summary>
    protected abstract void FinishedOk();

    private bool IsThere(bool isRead) => isRead && !GameData.IsEmpty;

    private async Task<WebReply> Download(string name)
    {
        try
        {
            return await _web.DownloadText(_serverSettings.AddressOf(name), Tries, _server);
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
            return WebReply.None;
        }
    }

    /// <summary>The file that holds the game data, and the digest of its content.</summary>
    public sealed record BundleReference
    {
        public string BundleName { get; init; } = "";

        public string Crc { get; init; } = "";
    }
}
