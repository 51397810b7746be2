using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Clock;
using Gatehouse.Framework.Backend.Commands;
using Gatehouse.Framework.Backend.Errors;
using Gatehouse.Framework.Backend.Rankings;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Backend.Settings;
using Gatehouse.Framework.Backend.Web;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Login;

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
    public GameDataBundle gameDataBundle { get; private set; } = new();

    [JsonProperty]
    public string session { get; private set; } = "";

    /// <summary>The server's time in Unix seconds.</summary>
    [JsonProperty]
    public int time_reference { get; private set; }

    [JsonProperty]
    public Dictionary<string, string[]> chat_history { get; private set; } = [];

    [Inject, JsonProperty]
    public UserModel player { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameStaticModel gameData { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    [Inject, JsonProperty]
    public IRankingController rankingData { get; private set; } = null!;

    /// <summary>The code of the player's language, such as EN.</summary>
    public string lang { set => AddParameter("lang", value); }

    public string country { set => AddParameter("country", value); }

    /// <summary>The chats whose history the reply shall bring.</summary>
    public IReadOnlyList<string> chats { set => AddParameter("chats", JsonConvert.SerializeObject(value)); }

    public string IDFA { set => AddParameter("IDFA", value); }

    [Inject]
    protected UserController UserController { get; private set; } = null!;

    protected override void OnTerminatedOk()
    {
        _serverSettings.session = session;
        _serverTime.ServerReferenceTime = time_reference;
        if (gameData.UseBundleInCache(this, gameDataBundle.bundleName, gameDataBundle.crc))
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
            _downloader.DownloadText(_serverSettings.AddressOf(gameDataBundle.bundleName), Tries, 0, Use, AskServer);
        }
        catch (FormatException error)
        {
            Log.Error(error.Message);
            AskServer(0);
        }
    }

    private void Use(string content)
    {
        if (gameData.SetAndSave(this, gameDataBundle.bundleName, gameDataBundle.crc, content))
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
        Log.Error($"FATAL ERROR: Unable to download gameData bundle {_serverSettings.S3URL}{gameDataBundle.bundleName} error code {code} and unable to get from server");
        result = (int)eResult.RESULT_FATAL_ERROR;
        errorCode = ErrorCodes.ErrorDownloadingGameData;
        OnTerminatedFail();
    });

    private void Finish()
    {
        FinishedOk();
        base.OnTerminatedOk();
    }

    /// <summary>The file that holds the game data, and the digest of its content.</summary>
    public sealed record GameDataBundle
    {
        public string bundleName { get; init; } = "";

        public string crc { get; init; } = "";
    }
}
