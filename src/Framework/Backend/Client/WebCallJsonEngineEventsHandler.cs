using System.Collections.Frozen;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Reports how the requests to the game server go.</summary>
public sealed class WebCallJsonEngineEventsHandler(
    MessageBusController messageBus,
    IAnalyticsProvider analyticsProvider,
    JsonSystem json,
    AssertionSystem assertion) : IInitializable, IDisposable
{
    /// <summary>Whoever asks for a link expects these answers as well.</summary>
    private static readonly FrozenSet<int> Expected = Successes.Codes.Concat([
        ErrorCodes.SocialNetworkLinkNone,
        ErrorCodes.SocialNetworkLinkAlreadyExists,
        ErrorCodes.SocialNetworkLinkDoesNotExist,
    ]).ToFrozenSet();

    public void Initialize()
    {
        messageBus.SubscribeToGlobalBus<CallStartedEvent>(OnCallStarted);
        messageBus.SubscribeToGlobalBus<CallSuccessEvent>(OnCallSuccess);
        messageBus.SubscribeToGlobalBus<CallServerErrorEvent>(OnCallServerError);
        messageBus.SubscribeToGlobalBus<CallClientErrorEvent>(OnCallClientError);
        messageBus.SubscribeToGlobalBus<CallProxyErrorEvent>(OnCallProxyError);
    }

    public void Dispose()
    {
        messageBus.UnSubscribeFromGlobalBus<CallStartedEvent>(OnCallStarted);
        messageBus.UnSubscribeFromGlobalBus<CallSuccessEvent>(OnCallSuccess);
        messageBus.UnSubscribeFromGlobalBus<CallServerErrorEvent>(OnCallServerError);
        messageBus.UnSubscribeFromGlobalBus<CallClientErrorEvent>(OnCallClientError);
        messageBus.UnSubscribeFromGlobalBus<CallProxyErrorEvent>(OnCallProxyError);
    }

    /// <summary>"INBOX_CLAIM" for "/InBox/Claim".</summary>
    private static string EventNameOf(CallBase call)
    {
        var name = call.Command.Replace('/', '_').ToUpperInvariant();
        return name.StartsWith('_') ? name[1..] : name;
    }

    private void OnCallStarted(CallStartedEvent started) =>
        Report(EventNameOf(started.Call), "Sent", json.SerializeObject(Redaction.Redact(started.Call.CallParameters)), "Started");

    private void OnCallSuccess(CallSuccessEvent success)
    {
        ReportRefusal(success.Call);
        Report(EventNameOf(success.Call), "Received", Redaction.Redact(success.Reply), "Success");
    }

    private void OnCallClientError(CallClientErrorEvent failure)
    {
        ReportRefusal(failure.Call);
        var reply = Redaction.Redact(failure.Reply);
        analyticsProvider.SendEvent(new ErrorEvent(
            "CLIENT_ERROR_" + failure.Call.Command,
            ErrorEvent.ESeverity.Critical,
            $"Client failed to process reply for call {failure.Call.Command}.\nException:{failure.Exception.Message}\nStack Trace:\n{failure.Exception.StackTrace}\nReply:\n{reply}"));
        Report(EventNameOf(failure.Call), "Received", reply, "Client Critical Failure");
    }

    private void OnCallServerError(CallServerErrorEvent failure)
    {
        ReportRefusal(failure.Call);
        if (Expected.Contains(failure.ErrorCode))
        {
            return;
        }

        assertion.IsEqual(0, failure.ErrorCode, $"Server call {failure.Call.Command} failed with error {failure.ErrorId}.");
        Report(
            ErrorCodesInverse.GetStringFromCode(failure.ErrorCode, "Unknown"),
            "Received",
            Redaction.Redact(failure.Reply),
            "Server Failure",
            EventNameOf(failure.Call));
    }

    private void OnCallProxyError(CallProxyErrorEvent failure)
    {
        ReportRefusal(failure.Call);
        assertion.IsEqual(0, failure.ErrorCode, $"Server call {failure.Call.Command} failed due to proxy or ISP error.");
        Report(failure.ErrorId, "Received", failure.Reply, "Proxy Error", EventNameOf(failure.Call));
    }

    private void ReportRefusal(CallBase call)
    {
        if (call.IsOk)
        {
            return;
        }

        var parameters = Redaction.Redact(call.CallParameters).ToDictionary(parameter => parameter.Key, parameter => $"{parameter.Value}");
        analyticsProvider.SendEvent(new ErrorEvent(
            call.ErrorCode == ErrorCodes.ResultSessionAnotherDevice ? "RESULT 2 ANOTHER DEVICE SESSION" : "RESULT 2 ON CALL " + call.Command,
            ErrorEvent.ESeverity.Warning,
            json.SerializeObject(parameters)));
    }

    private void Report(string name, string parameter, string text, params string[] kind) =>
        analyticsProvider.SendEvent(new DesignEvent(name, new Dictionary<string, string> { [parameter] = text }, ["Server", "Calls", .. kind]));
}
