using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;
using static Gatehouse.Framework.Backend.Client.CallBase;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>
/// Sends requests as signed forms and writes the JSON replies onto them. What goes wrong on the way
/// ends as a result and a code on the request, so that its caller always gets an answer.
/// </summary>
public sealed class WebCallJsonEngine : Component, IWebCallEngine
{
    private const int Tries = 3;

    [Inject]
    private readonly IWebCallScheduler _scheduler = null!;

    [Inject]
    private readonly ISecuritySigner _signer = null!;

    [Inject]
    private readonly CoreServerSettings _settings = null!;

    [Inject]
    private readonly IJsonSystem _json = null!;

    [Inject]
    private readonly IMessageBusGlobalSubscriber _messageBus = null!;

    [Inject]
    private readonly WebClient _web = null!;

    [Inject]
    private readonly Waits _waits = null!;

    private int _currentLoop;

    public void AddNewCall(CallBase call)
    {
        call.LeftTries = Tries;
        DoProcessCall(call);
    }

    public void InitEngine() => SendCalls(++_currentLoop).Forget();

    public void Stop()
    {
        _scheduler.Clear();
        StopWaits();
        InitEngine();
    }

    protected override void OnStart() => InitEngine();

    private static bool IsServerReplyError(CallBase call) =>
        call.Result != (int)CallResult.Ok && !Successes.Codes.Contains(call.ErrorCode);

    private static bool IsValidReply(string reply) => reply.AsSpan().TrimStart().StartsWith('{');

    private static bool IsProxyError(string reply) =>
        reply.Contains("<html", StringComparison.Ordinal) || reply.Contains("<HTML", StringComparison.Ordinal);

    private void DoProcessCall(CallBase call)
    {
        if (call.Priority == CallPriority.Now)
        {
            ProcessCall(call).Forget();
        }
        else
        {
            _scheduler.AddRequest(call);
        }
    }

    private async Task SendCalls(int loop)
    {
        while (true)
        {
            await _waits.NextFrame(this);
            if (loop != _currentLoop)
            {
                return;
            }

            if (_scheduler.GetNextCallToProcess() is { } call)
            {
                await ProcessCall(call);
            }
        }
    }

    private async Task ProcessCall(CallBase call)
    {
        WebReply reply;
        try
        {
            reply = await Send(call);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            call.ErrorCode = ErrorCodes.UnexpectedException;
            ReportClientError(error, call, "");
            Fail(call);
            return;
        }

        if (reply.HasArrived)
        {
            Receive(call, reply.Text);
        }
        else if (--call.LeftTries > 0)
        {
            DoProcessCall(call);
        }
        else
        {
            call.ErrorCode = ErrorCodes.ConnectionError;
            Fail(call);
            _messageBus.Notify(new CallServerErrorEvent(call, ErrorCodes.ConnectionError, reply.Text));
        }
    }

    private async Task<WebReply> Send(CallBase call)
    {
        var data = _json.SerializeObject(call.CallParameters);
        var signature = _signer.Sign(data);
        var path = call.Command.StartsWith('/') ? call.Command[1..] : call.Command;
        Log.Info($"{_settings.ServerUrl}{path.Replace("//", "/")} {_json.SerializeObject(Redaction.Redact(call.CallParameters).ToDictionary())}");
        _messageBus.Notify(new CallStartedEvent(call));
        var reply = await _web.Post(_settings.ServerUrl + path, [new("data", data), new("data2", signature)], this);
        if (reply.HasArrived)
        {
            Log.Info($"{path}: {Redaction.Redact(reply.Text)}");
        }

        return reply;
    }

    private void Receive(CallBase call, string reply)
    {
        try
        {
            _json.PopulateObject(reply, call);
            call.ProcessResult();
            if (IsServerReplyError(call))
            {
                _messageBus.Notify(new CallServerErrorEvent(call, call.ErrorCode, reply));
            }
            else
            {
                _messageBus.Notify(new CallSuccessEvent(call, reply));
            }
        }
        catch (Exception error)
        {
            if (error is not JsonException || IsValidReply(reply))
            {
                ReportClientError(error, call, reply);
            }
            else if (IsProxyError(reply))
            {
                call.ErrorCode = ErrorCodes.ProxyError;
                _messageBus.Notify(new CallProxyErrorEvent(call));
            }
            else
            {
                call.ErrorCode = ErrorCodes.ConnectionError;
                _messageBus.Notify(new CallServerErrorEvent(call, ErrorCodes.ConnectionError, reply));
            }

            Fail(call);
        }
    }

    private void ReportClientError(Exception error, CallBase call, string reply)
    {
        Log.Exception(error, call.Command);
        _messageBus.Notify(new CallClientErrorEvent(error, call, reply));
    }

    // A caller that fails to take the bad news must not hold up the next request.
    private static void Fail(CallBase call)
    {
        try
        {
            call.Result = (int)CallResult.FatalError;
            call.ProcessResult();
        }
        catch (Exception error)
        {
            Log.Exception(error, call.Command);
        }
    }
}
