using System.Text;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Sends web requests and brings their answers to the main thread. Whatever goes wrong, the answer is that none came.</summary>
public sealed class WebClient(HttpMessageHandler handler, CoreServerSettings settings, Waits waits, IClock clock) : IDisposable
{
    private const float Patience = 30;
    private const int LargestAnswer = 16 << 20;

    private readonly HttpClient _http = new(handler, disposeHandler: false)
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    };

    public Task<WebReply> Get(string url, IWaitOwner owner, float patience = Patience) =>
        Send(url, null, patience, owner);

    public Task<WebReply> Post(string url, IEnumerable<KeyValuePair<string, string>> form, IWaitOwner owner) =>
        Send(url, form, Patience, owner);

    /// <summary>Fetches a text file, whatever the status it comes with. A lost connection is tried again at once, so many times in all.</summary>
    public async Task<WebReply> DownloadText(string url, int tries, IWaitOwner owner)
    {
        var reply = WebReply.None;
        for (; tries > 0 && !reply.HasArrived; tries--)
        {
            reply = await Get(url, owner);
            if (!reply.HasArrived)
            {
                Log.Error($"ERROR DOWNLOADING {url} Pending retries: {tries}");
            }
        }

        return reply;
    }

    public void Dispose() => _http.Dispose();

    private async Task<WebReply> Send(string address, IEnumerable<KeyValuePair<string, string>>? form, float patience, IWaitOwner owner)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url))
        {
            Log.Error($"\"{address}\" is no address");
            return WebReply.None;
        }

        if (!IsSafe(url))
        {
            Log.Error($"{url.GetLeftPart(UriPartial.Authority)} is not asked: without https anybody on the way can listen");
            return WebReply.None;
        }

        using var ending = new CancellationTokenSource();
        var end = clock.RealTime + patience;
        var token = ending.Token;
        var exchange = clock.IsStepped ? Exchange(url, form, token) : Task.Run(() => Exchange(url, form, token));
        try
        {
            do
            {
                await waits.NextFrame(owner);
            }
            while (!exchange.IsCompleted && clock.RealTime < end);

            if (exchange.IsCompleted)
            {
                return await exchange;
            }

            Log.Info($"{url.GetLeftPart(UriPartial.Authority)} gives no answer within {patience} seconds");
            return WebReply.None;
        }
        finally
        {
            ending.Cancel();
        }
    }

    private async Task<WebReply> Exchange(Uri url, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken ending)
    {
        try
        {
            using var request = new HttpRequestMessage(form is null ? HttpMethod.Get : HttpMethod.Post, url);
            request.Content = form is null ? null : new FormUrlEncodedContent(form);
            using var response = await _http.SendAsync(request, ending).ConfigureAwait(false);
            using var body = new StreamReader(await response.Content.ReadAsStreamAsync(ending).ConfigureAwait(false), Encoding.UTF8);
            return new WebReply((int)response.StatusCode, await body.ReadToEndAsync(ending).ConfigureAwait(false));
        }
        catch (Exception error)
        {
            if (!ending.IsCancellationRequested)
            {
                Log.Info($"{url.GetLeftPart(UriPartial.Authority)} gives no answer: {error.Message}");
            }

            return WebReply.None;
        }
    }

    private bool IsSafe(Uri url) => url.Scheme == Uri.UriSchemeHttps || url.IsLoopback || settings.IsDebugBuild;
}
