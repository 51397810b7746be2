using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Backend.Commands;
using Gatehouse.Framework.Data.Models;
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
    private readonly IGenericDownloader _downloader = null!;

    [Inject]
    private readonly CallFactory _callFactory = null!;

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
    public IRankingController RankingData { get; private set; } = null!;

    /// <summary>The code of the player's language, such as EN.</summary>
    public string Lang { set => AddParameter("lang", value); }

    public string Country { set => AddParameter("country", value); }

    /// <summary>The chats whose history the reply shall bring.</summary>
    public IReadOnlyList<string> Chats { set => AddParameter("chats", JsonConvert.SerializeObject(value)); }

    public string Idfa { set => AddParameter("IDFA", value); }

    [Inject]
    protected UserController UserController { get; private set; } = null!;

    protected override void OnTerminatedOk()
    {
        _serverSettings.Session = Session;
        _serverTime.ServerReferenceTime = TimeReference;
        if (GameData.UseBundleInCache(this, GameDataBundle.BundleName, GameDataBundle.Crc))
        {
            Finish();
        }
        else
        {
            Download();
        }
    }

    /// <summary>The player is in, and the caller does not know it yet.</summary>
    protected virtual void FinishedOk()
    {
    }

    private void Download()
    {
        try
        {
            _downloader.DownloadText(_serverSettings.AddressOf(GameDataBundle.BundleName), Tries, 0, Use, AskServer);
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
            AskServer(0);
        }
    }

    private void Use(string content)
    {
        if (GameData.SetAndSave(this, GameDataBundle.BundleName, GameDataBundle.Crc, content))
        {
            Finish();
        }
        else
        {
            AskServer(0);
        }
    }

    private void AskServer(int code) => _callFactory.Create<CallGameDataRefresh>()?.Call(_ => Finish(), _ =>
    {
        Log.Error($"FATAL ERROR: Unable to download gameData bundle {_serverSettings.S3Url}{GameDataBundle.BundleName} error code {code} and unable to get from server");
        Result = (int)CallResult.FatalError;
        ErrorCode = ErrorCodes.ErrorDownloadingGameData;
        OnTerminatedFail();
    });

    private void Finish()
    {
        FinishedOk();
        base.OnTerminatedOk();
    }

    /// <summary>The file that holds the game data, and the digest of its content.</summary>
    public sealed record BundleReference
    {
        public string BundleName { get; init; } = "";

        public string Crc { get; init; } = "";
    }
}
