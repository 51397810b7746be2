using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Analytics;
using Gatehouse.Framework.Startup;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>
/// One request to the game server: a command, its parameters and, when it has ended, the reply.
/// The reply is written onto the members marked as JSON properties, and merged into the live models among them.
/// </summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public abstract class CallBase(string command)
{
    private const int ProtocolVersion = 2;

    private readonly OrderedDictionary<string, object> _callParameters = [];

    [Inject]
    private readonly IWebCallEngine _callEngine = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Inject]
    private readonly KernelSettings _kernelSettings = null!;

    [Inject]
    private readonly ServerTimeController _serverTimeController = null!;

    [Inject]
    private readonly IAnalyticsProvider _analyticsProvider = null!;

    [Inject]
    private readonly IJsonSystem _json = null!;

    private Action<CallBase>? _actionOnOk;
    private Action<CallBase>? _actionOnFail;

    /// <summary>The path of the command on the server.</summary>
    public string Command { get; } = command;

    public virtual CallPriority Priority => CallPriority.Normal;

    public int LeftTries { get; set; }

    /// <summary>In the order in which they were added, which is the order they are sent in.</summary>
    public IReadOnlyDictionary<string, object> CallParameters => _callParameters;

    /// <summary>One of <see cref="CallResult"/>.</summary>
    [JsonProperty]
    public int Result { get; set; }

    /// <summary>One of <see cref="ErrorCodes"/>.</summary>
    [JsonProperty]
    public int ErrorCode { get; set; } = ErrorCodes.NotImplemented;

    [Inject]
    protected IMessageBusGlobalSubscriber MessageBus { get; private set; } = null!;

    /// <summary>Sets a parameter. One that is set already keeps its place.</summary>
    public void AddParameter(string name, object value) => _callParameters[name] = value;

    /// <summary>Sends the request. One of the callbacks follows, with this object, on the main thread.</summary>
    public virtual void Call(Action<CallBase>? onOk = null, Action<CallBase>? onFail = null)
    {
        AddParameter("version", _gameSettings.AppVersion);
        AddParameter("protocol_version", ProtocolVersion);
        AddParameter("os", "ANDROID");
        AddParameter("time_zone_diff", _serverTimeController.GetHoursDifferenceWithServer());
        (_actionOnOk, _actionOnFail) = (onOk, onFail);
        _callEngine.AddNewCall(this);
    }

    /// <summary>Tells how the request has ended. The reply is in place by then.</summary>
    public void ProcessResult()
    {
        if (Result == (int)CallResult.Ok)
        {
            OnTerminatedOk();
            return;
        }

        var isInUseElsewhere = ErrorCode == ErrorCodes.ResultSessionAnotherDevice;
        if (isInUseElsewhere)
        {
            MessageBus.Notify(new OnCallAnotherDeviceError(this));
        }

        Report(isInUseElsewhere ? "RESULT 2 ANOTHER DEVICE SESSION" : "RESULT 2 ON CALL " + Command);
        if (!isInUseElsewhere || !_kernelSettings.BlockCallOnInvalidSession)
        {
            OnTerminatedFail();
        }
    }

    protected virtual void OnTerminatedOk()
    {
        MessageBus.Notify(new OnCallBaseOk(this));
        _actionOnOk?.Invoke(this);
    }

    protected virtual void OnTerminatedFail() => _actionOnFail?.Invoke(this);

    // A report that fails must not keep the caller from its answer.
    private void Report(string name)
    {
        try
        {
            var parameters = Redaction.Redact(CallParameters).ToDictionary(parameter => parameter.Key, parameter => $"{parameter.Value}");
            _analyticsProvider.SendEvent(new ErrorEvent(name, ErrorEvent.ESeverity.Warning, _json.SerializeObject(parameters)));
        }
        catch (Exception error)
        {
            Log.Exception(error, name);
        }
    }

    public enum CallPriority
    {
        Normal,
        Urgent,
        Now,
    }

    public enum CallResult
    {
        FatalError,
        Ok,
        CallError,
    }
}
