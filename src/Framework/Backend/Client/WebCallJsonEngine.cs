using Autofac;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;
using static Gatehouse.Framework.Backend.Client.CallBase;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>
/// Sends requests to the game server, one after the other, as signed forms, and writes the JSON replies onto them.
/// What goes wrong on the way ends as a result and a code on the request, so that its sender always gets an answer.
/// </summary>
public sealed class WebCallJsonEngine : Component
{
    private const int Tries = 3;
    private const int ProtocolVersion = 2;

    private readonly Queue<Errand> _urgent = [];
    private readonly Queue<Errand> _normal = [];

    [Inject]
    private readonly ILifetimeScope _container = null!;

    [Inject]
    private readonly CallSecuritySigner _signer = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly ServerTimeController _serverTime = null!;

    [Inject]
    private readonly JsonSystem _json = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject]
    private readonly WebClient _web = null!;

    [Inject]
    private readonly Waits _waits = null!;

    /// <summary>A request that fails because the account is in use elsewhere then ends without a word to its caller.</summary>
    public bool BlockCallOnInvalidSession { get; set; } = true;

    /// <summary>
    /// Sends a request and waits for its end. The wait ends with its owner, or when the game starts anew; a request that is
    /// on its way is done all the same.
    /// </summary>
    /// <returns>The request with the reply in it, granted or not.</returns>
    public async Task<T> Send<T>(T call, IWaitOwner owner)
        where T : CallBase
    {
        _container.Inject(call);
        call.AddParameter("version", _gameSettings.AppVersion);
        call.AddParameter("protocol_version", ProtocolVersion);
        call.AddParameter("os", "ANDROID");
        call.AddParameter("time_zone_diff", _serverTime.GetHoursDifferenceWithServer());
        var errand = new Errand(call);
        Dispatch(errand);
        await errand.End.Task.WaitAsync(Lifetime).WaitAsync(owner.Lifetime);
        return call;
    }

    /// <summary>Drops every request, sent or not, and ends the waits for them. Later ones are sent as usual.</summary>
    public void Stop()
    {
        _urgent.Clear();
        _normal.Clear();
        StopWaits();
        SendCalls().Forget();
    }

    protected override void OnStart() => SendCalls().Forget();

    private static bool IsServerReplyError(CallBase call) => !call.IsOk && !Successes.Codes.Contains(call.ErrorCode);

    private static bool IsValidReply(string reply) => reply.AsSpan().TrimStart().StartsWith('{');

    private static bool IsProxyError(string reply) =>
        reply.Contains("<html", StringComparison.Ordinal) || reply.Contains("<HTML", StringComparison.Ordinal);

    private void Dispatch(Errand errand)
    {
        if (errand.Call.Priority == CallPriority.Now)
        {
            Process(errand).Forget();
        }
        else
        {
            (errand.Call.Priority == CallPriority.Urgent ? _urgent : _normal).Enqueue(errand);
        }
    }

    private async Task SendCalls()
    {
        // Whoever hears of an answer may stop this very loop.
        for (var run = Lifetime; !run.IsCancellationRequested;)
        {
            await _waits.Until(() => _urgent.Count + _normal.Count > 0, this);
            await _waits.NextFrame(this);
            if (_urgent.TryDequeue(out var errand) || _normal.TryDequeue(out errand))
            {
                await Process(errand);
            }
        }
    }

    private async Task Process(Errand errand)
    {
        var call = errand.Call;
        WebReply reply;
        try
        {
            reply = await Post(call);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            call.Fail(ErrorCodes.UnexpectedException);
            ReportClientError(error, call, "");
            Finish(errand).Forget();
            return;
        }

        if (reply.HasArrived)
        {
            Receive(errand, reply.Text);
        }
        else if (--errand.TriesLeft > 0)
        {
            Dispatch(errand);
        }
        else
        {
            call.Fail(ErrorCodes.ConnectionError);
            Finish(errand).Forget();
            _messageBus.Notify(new CallServerErrorEvent(call, ErrorCodes.ConnectionError, reply.Text));
        }
    }

    private async Task<WebReply> Post(CallBase call)
    {
        var data = _json.SerializeObject(call.CallParameters);
        var signature = _signer.Sign(data);
        var path = call.Command.StartsWith('/') ? call.Command[1..] : call.Command;
        Log.Info($"{_settings.ServerUrl}{path.Replace("//", "/")} {_json.SerializeObject(Redaction.Redact(call.CallParameters))}");
        _messageBus.Notify(new CallStartedEvent(call));
        var reply = await _web.Post(_settings.ServerUrl + path, [new("data", data), new("data2", signature)], this);
        if (reply.HasArrived)
        {
            Log.Info($"{path}: {Redaction.Redact(reply.Text)}");
        }

        return reply;
    }

    private void Receive(Errand errand, string reply)
    {
        var call = errand.Call;
        try
        {
            _json.PopulateObject(reply, call);
        }
        catch (Exception error)
        {
            if (error is not JsonException || IsValidReply(reply))
            {
                call.Result = (int)CallResult.FatalError;
                ReportClientError(error, call, reply);
            }
            else if (IsProxyError(reply))
            {
                call.Fail(ErrorCodes.ProxyError);
                _messageBus.Notify(new CallProxyErrorEvent(call));
            }
            else
            {
                call.Fail(ErrorCodes.ConnectionError);
                _messageBus.Notify(new CallServerErrorEvent(call, ErrorCodes.ConnectionError, reply));
            }

            Finish(errand).Forget();
            return;
        }

        var isError = IsServerReplyError(call);
        Finish(errand).Forget();
        if (isError)
        {
            _messageBus.Notify(new CallServerErrorEvent(call, call.ErrorCode, reply));
        }
        else
        {
            _messageBus.Notify(new CallSuccessEvent(call, reply));
        }
    }

    /// <summary>Brings the answer to the sender. The next request does not wait for what the answer still needs.</summary>
    private async Task Finish(Errand errand)
    {
        var call = errand.Call;
        if (call.IsOk)
        {
            try
            {
                await call.OnTerminatedOk();
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                call.Fail(ErrorCodes.UnexpectedException);
                ReportClientError(error, call, "");
            }
        }

        if (call.IsOk)
        {
            _messageBus.Notify(new OnCallBaseOk(call));
        }
        else if (call.ErrorCode == ErrorCodes.ResultSessionAnotherDevice)
        {
            _messageBus.Notify(new OnCallAnotherDeviceError(call));
            if (BlockCallOnInvalidSession)
            {
                errand.End.SetCanceled();
                return;
            }
        }

        errand.End.SetResult();
    }

    private void ReportClientError(Exception error, CallBase call, string reply)
    {
        if (error is JsonException)
        {
            // It says itself where the reply is wrong.
            Log.Error($"{call.Command}: {error.Message}");
        }
        else
        {
            Log.Exception(error, call.Command);
        }

        _messageBus.Notify(new CallClientErrorEvent(error, call, reply));
    }

    /// <summary>A request on its way, and whoever waits for its end.</summary>
    private sealed class Errand(CallBase call)
    {
        public CallBase Call => call;

        public TaskCompletionSource End { get; } = new();

        public int TriesLeft { get; set; } = Tries;
    }
}
