/*
 * Answers the game's HTTP requests inside the process. SendAsync either plays a trouble that was
 * asked for or passes the request to Answer, which serves the two fixed paths itself and takes
 * posts under the command path as commands. A command has its size and signature checked, then Do
 * runs the family's function and turns its outcome, or its exception, into JSON. Commands run one
 * at a time under a lock on _commands, which also guards _lost and _isClosed.
 */
using System.Net;
using System.Security.Cryptography;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Gatehouse.Framework.Backend.Client.CallBase;

namespace Gatehouse.Framework.LocalServer;

/// <summary>The game server of a game without one: it answers web requests in this process, and no socket is opened.</summary>
internal sealed class LocalGameServer : HttpMessageHandler
{
    /// <summary>
    /// 16 &lt;&lt; 20 is 16,777,216, compared with the length of the form in characters, before
    /// decoding.
    /// </summary>
    private const int LargestRequest = 16 << 20;
    private const string FilesPath = "/content/";
    private const string LocationPath = "/json.gp";

    private readonly ServerRecords _records;
    private readonly Sessions _sessions;
    private readonly GameDataFile _gameData;
    private readonly ServerBehaviour _behaviour;
    private readonly string _commandPath;
    private readonly Dictionary<string, Func<ServerRequest, JObject>> _commands;

    /// <summary>The answers that were lost on their way, by their commands and signatures. Asked again, the server does not do the work twice.</summary>
    private readonly Dictionary<(string Command, string Signature), string> _lost = [];

    private bool _isClosed;

    public LocalGameServer(
        ServerRecords records,
        Sessions sessions,
        GameDataFile gameData,
        IEnumerable<ICommandFamily> families,
        CoreServerSettings settings,
        ServerBehaviour? behaviour = null)
    {
        (_records, _sessions, _gameData, _behaviour) = (records, sessions, gameData, behaviour ?? new ServerBehaviour());
        _commandPath = $"/{settings.EntryPoint}.php/";
        // ToDictionary throws on a repeated key, so two families that claim the same path stop the
        // server from being made.
        _commands = families.SelectMany(family => family.Commands).ToDictionary(command => command.Path, command => command.Answer);
        // The settings get the salt encrypted, along with its pass phrase, so that the client can
        // sign with the same salt that Answer checks against.
        var passPhrase = RandomNumberGenerator.GetHexString(20);
        settings.SetSalt(StringCipher.Encrypt(records.Salt, passPhrase), passPhrase);
    }

    /// <summary>
    /// Silent waits for a task that nothing completes, so only the cancellation token ends it. Lose
    /// falls through to Answer, since its work must be done before the reply can go missing.
    /// </summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => _behaviour.Trouble switch
    {
        ServerTrouble.Refuse => Task.FromException<HttpResponseMessage>(new HttpRequestException("The server refuses on purpose")),
        ServerTrouble.Silent => new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(cancellationToken),
        ServerTrouble.Broken => Task.FromResult(Text("""{"result": 1, "errorCo""")),
        ServerTrouble.Page => Task.FromResult(Text("<html><body>Sorry, the server is having a rest.</body></html>", HttpStatusCode.BadGateway)),
        _ => Answer(request),
    };

    /// <summary>Ends what it is doing. Requests that are still on their way come too late.</summary>
    protected override void Dispose(bool disposing)
    {
        // Waits for a command that is running, so closing does not cut it off halfway.
        lock (_commands)
        {
            _isClosed = true;
        }

        base.Dispose(disposing);
    }

    private static HttpResponseMessage Text(string text, HttpStatusCode status = HttpStatusCode.OK) =>
        new(status) { Content = new StringContent(text) };

    /// <summary>
    /// A refusal still travels with HTTP status 200; the client learns of it from the body.
    /// </summary>
    private static string Refuse(int code) => ToText([], CallResult.CallError, code);

    private static string ToText(JObject members, CallResult result, int code)
    {
        members["result"] = (int)result;
        members["errorCode"] = code;
        return members.ToString(Formatting.None);
    }

    private async Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var path = request.RequestUri!.AbsolutePath;
        if (request.Method == HttpMethod.Post && path.StartsWith(_commandPath, StringComparison.Ordinal))
        {
            // Read before the lock is taken, because C# allows no await inside a lock.
            var form = await request.Content!.ReadAsStringAsync();
            lock (_commands)
            {
                ObjectDisposedException.ThrowIf(_isClosed, this);
                return Text(Answer(path[_commandPath.Length..], form));
            }
        }

        return path == FilesPath + GameDataFile.FileName ? Text(_gameData.Text)
            : path == LocationPath ? Text(new JObject { ["geoplugin_countryCode"] = CountryOfSystem() }.ToString(Formatting.None))
            : Text("There is no such file.", HttpStatusCode.NotFound);
    }

    private string Answer(string command, string form)
    {
        if (form.Length > LargestRequest)
        {
            return Refuse(ErrorCodes.BadParameters);
        }

        // Splits at the first "=" only, so a value may hold more of them. Parts without one are
        // dropped, and of a repeated field the first counts.
        var fields = form.Split('&').Select(field => field.Split('=', 2)).Where(field => field.Length == 2)
            .ToLookup(field => field[0], field => WebUtility.UrlDecode(field[1]));
        var (data, signature) = (fields["data"].FirstOrDefault(""), fields["data2"].FirstOrDefault(""));
        if (!CallSecuritySigner.Check(data, _records.Salt, signature))
        {
            return Refuse(ErrorCodes.BadSign);
        }

        // Stands after the signature check and hands out each kept reply once. It also returns
        // before the trouble is looked at below, so a repeat gets through even while the trouble
        // is still Lose.
        if (_lost.Remove((command, signature), out var lost))
        {
            return lost;
        }

        var reply = Do(command, data);
        if (_behaviour.Trouble == ServerTrouble.Lose)
        {
            _lost[(command, signature)] = reply;
            throw new HttpRequestException("The answer is lost on purpose");
        }

        return reply;
    }

    private string Do(string command, string data)
    {
        if (!_commands.TryGetValue(command, out var answer))
        {
            return Refuse(ErrorCodes.NotImplemented);
        }

        try
        {
            // Without this setting Json.NET would turn texts that look like dates into date
            // values, and commands would not see what was sent.
            using var reader = new JsonTextReader(new StringReader(data)) { DateParseHandling = DateParseHandling.None };
            return ToText(answer(new ServerRequest(JObject.Load(reader), _sessions, _records)), CallResult.Ok, ErrorCodes.None);
        }
        catch (RefusalException refusal)
        {
            return Refuse(refusal.Code);
        }
        catch (JsonException)
        {
            return Refuse(ErrorCodes.BadParameters);
        }
        catch (Exception error)
        {
            // Only unexpected errors are logged. Refusals and malformed JSON are ordinary answers
            // with a code.
            Log.Exception(error, $"The game server failed at {command}");
            return ToText([], CallResult.FatalError, ErrorCodes.ResultFatalError);
        }
    }

    /// <summary>"DE" of "de_DE.UTF-8"; empty when the system does not say.</summary>
    private static string CountryOfSystem()
    {
        var language = Environment.GetEnvironmentVariable("LANG") ?? "";
        // For "de_DE.UTF-8" the underscore is at 2, so start is 3 and the characters 3 and 4 are
        // taken. Without an underscore, as in "C", IndexOf gives -1 and start is 0, which means no
        // country.
        var start = language.IndexOf('_') + 1;
        return start > 0 && language.Length >= start + 2 ? language[start..(start + 2)].ToUpperInvariant() : "";
    }
}
