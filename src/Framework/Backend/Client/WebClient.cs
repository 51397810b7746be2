/*
 * Runs GET and POST requests over one HttpClient and turns a refused address, a failure or a
 * timeout into WebReply.None instead of an exception. Get, Post and DownloadText go through Send,
 * which waits frame by frame, while GetAtOnce blocks its thread. Both check the address first,
 * then let Exchange talk to the server and Read gather the body. The waiting side keeps the time
 * limit and cancels the exchange when it gives up.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Sends web requests and brings their answers to the main thread. Whatever goes wrong, the answer is that none came.</summary>
public sealed class WebClient(HttpMessageHandler handler, CoreServerSettings settings, Waits waits, IClock clock) : IDisposable
{
    private const float Patience = 30;
    /// <summary>
    /// 16 &lt;&lt; 20 is 16,777,216 bytes, or 16 MiB; Read gives up on a longer body.
    /// </summary>
    private const int LargestAnswer = 16 << 20;

    /// <summary>
    /// The handler belongs to whoever passed it in, so disposing the client leaves it alone.
    /// HttpClient's own timeout is off because Send and GetAtOnce keep the caller's limit
    /// themselves.
    /// </summary>
    private readonly HttpClient _http = new(handler, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    /// <param name="url">The address.</param>
    /// <param name="owner">Whose request it is.</param>
    /// <param name="patience">So many seconds may the whole answer take.</param>
    /// <param name="progress">Hears, on any thread, which part of the answer is there.</param>
    public Task<WebReply> Get(string url, IWaitOwner owner, float patience = Patience, IProgress<float>? progress = null) =>
        Send(url, null, patience, owner, progress);

    /// <summary>Asks while the whole program stands still, for those who can't go on without the answer.</summary>
    public WebReply GetAtOnce(string address, float patience)
    {
        if (Check(address) is not { } url)
        {
            return WebReply.None;
        }

        using var ending = new CancellationTokenSource();
        var token = ending.Token;
        // A pool thread does the exchange and never needs this one to go on, so blocking here
        // can't deadlock. Exchange catches its own errors, so Wait and Result don't throw them.
        var exchange = Task.Run(() => Exchange(url, null, null, token));
        if (exchange.Wait(TimeSpan.FromSeconds(patience)))
        {
            return exchange.Result;
        }

        ending.Cancel();
        return GiveUp(url, patience);
    }

    public Task<WebReply> Post(string url, IEnumerable<KeyValuePair<string, string>> form, IWaitOwner owner) =>
        Send(url, form, Patience, owner, null);

    /// <summary>Fetches a text file, whatever the status it comes with. A lost connection is tried again at once, so many times in all.</summary>
    public async Task<WebReply> DownloadText(string url, int tries, IWaitOwner owner)
    {
        var reply = WebReply.None;
        // Any status ends the loop, even 404 or 500, because only status 0 counts as not arrived.
        // With tries at 0 or less nothing is asked.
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

    private static WebReply GiveUp(Uri url, float patience)
    {
        Log.Info($"{url.GetLeftPart(UriPartial.Authority)} gives no answer within {patience} seconds");
        return WebReply.None;
    }

    private async Task<WebReply> Send(
        string address, IEnumerable<KeyValuePair<string, string>>? form, float patience, IWaitOwner owner, IProgress<float>? progress)
    {
        if (Check(address) is not { } url)
        {
            return WebReply.None;
        }

        using var ending = new CancellationTokenSource();
        var end = clock.RealTime + patience;
        var token = ending.Token;
        // With a stepped clock the exchange starts on the calling thread. Otherwise it goes to the
        // pool, where the form is read too, so the caller must not change the form meanwhile.
        var exchange = clock.IsStepped ? Exchange(url, form, progress, token) : Task.Run(() => Exchange(url, form, progress, token));
        try
        {
            // Waits at least one frame, even for an exchange that is already done, so an accepted
            // request never answers at once.
            do
            {
                await waits.NextFrame(owner);
            }
            while (!exchange.IsCompleted && clock.RealTime < end);

            return exchange.IsCompleted ? await exchange : GiveUp(url, patience);
        }
        finally
        {
            // Runs also when the wait throws, so an abandoned exchange is stopped, and its failure
            // is then not logged.
            ending.Cancel();
        }
    }

    private async Task<WebReply> Exchange(Uri url, IEnumerable<KeyValuePair<string, string>>? form, IProgress<float>? progress, CancellationToken ending)
    {
        try
        {
            using var request = new HttpRequestMessage(form is null ? HttpMethod.Get : HttpMethod.Post, url);
            request.Content = form is null ? null : new FormUrlEncodedContent(form);
            // Returns once the headers are there, which leaves the body to Read with its size
            // limit and progress.
            using var response = await _http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, ending).ConfigureAwait(false);
            return new WebReply((int)response.StatusCode, await Read(response.Content, progress, ending).ConfigureAwait(false));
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

    private static async Task<byte[]> Read(HttpContent body, IProgress<float>? progress, CancellationToken ending)
    {
        using var stream = await body.ReadAsStreamAsync(ending).ConfigureAwait(false);
        using var content = new MemoryStream();
        var part = new byte[1 << 16];
        while (await stream.ReadAsync(part, ending).ConfigureAwait(false) is > 0 and var count)
        {
            content.Write(part, 0, count);
            if (content.Length > LargestAnswer)
            {
                // Exchange catches this and answers None, so a partial body is never handed out.
                throw new HttpRequestException($"it is longer than {LargestAnswer} bytes");
            }

            // With 65,536 of 262,144 declared bytes this reports 0.25. Without a declared length
            // LargestAnswer takes its place, and the same part gives about 0.004. The larger
            // length divides, so the value never passes 1.
            progress?.Report(content.Length / (float)Math.Max(content.Length, body.Headers.ContentLength ?? LargestAnswer));
        }

        return content.ToArray();
    }

    /// <summary>The address, if it is one that may be asked.</summary>
    private Uri? Check(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url))
        {
            Log.Error($"\"{address}\" is no address");
            return null;
        }

        if (!IsSafe(url))
        {
            Log.Error($"{url.GetLeftPart(UriPartial.Authority)} is not asked: without https anybody on the way can listen");
            return null;
        }

        return url;
    }

    private bool IsSafe(Uri url) => url.Scheme == Uri.UriSchemeHttps || url.IsLoopback || settings.IsDebugBuild;
}
