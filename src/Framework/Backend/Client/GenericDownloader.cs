using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Fetches text files.</summary>
public interface IGenericDownloader
{
    void InitEngine();

    /// <summary>Ends every download without a word to its caller.</summary>
    void StopEngine();

    /// <param name="url">The address of the file.</param>
    /// <param name="retries">How often to try; each try follows the one before at once.</param>
    /// <param name="seconds">Without effect.</param>
    /// <param name="onOk">Receives the text of whatever answered, an error page too.</param>
    /// <param name="onFail">Receives the code of the last answer, 0 when there was none.</param>
    void DownloadText(string url, int retries, float seconds, Action<string>? onOk = null, Action<int>? onFail = null);
}

/// <inheritdoc/>
public sealed class GenericDownloader : Component, IGenericDownloader
{
    [Inject]
    private readonly WebClient _web = null!;

    public void InitEngine()
    {
    }

    public void StopEngine() => StopWaits();

    public void DownloadText(string url, int retries, float seconds, Action<string>? onOk = null, Action<int>? onFail = null) =>
        Download(url, retries, onOk, onFail).Forget();

    private async Task Download(string url, int retries, Action<string>? onOk, Action<int>? onFail)
    {
        while (retries > 0)
        {
            var reply = await _web.Get(url, this);
            if (reply.HasArrived)
            {
                onOk?.Invoke(reply.Text);
                return;
            }

            Log.Error($"ERROR DOWNLOADING {url} Pending retries: {retries}");
            if (--retries == 0)
            {
                onFail?.Invoke(reply.Status);
            }
        }
    }
}
