using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Clock;
using Gatehouse.Framework.Backend.Errors;
using Gatehouse.Framework.Backend.Sending;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation.Kernels;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Analytics;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Requests;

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
    public string command { get; } = command;

    public virtual ePriority priority => ePriority.PRIORITY_NORMAL;

    public int leftTries { get; set; }

    /// <summary>In the order in which they were added, which is the order they are sent in.</summary>
    public IReadOnlyDictionary<string, object> callParameters => _callParameters;

    /// <summary>One of <see cref="eResult"/>.</summary>
    [JsonProperty]
    public int result { get; set; }

    /// <summary>One of <see cref="ErrorCodes"/>.</summary>
    [JsonProperty]
    public int errorCode { get; set; } = ErrorCodes.NotImplemented;

    [Inject]
    protected IMessageBusGlobalSubscriber MessageBus { get; private set; } = null!;

    /// <summary>Sets a parameter. One that is set already keeps its place.</summary>
    public void AddParameter(string name, object value) => _callParameters[name] = value;

    /// <summary>Sends the request. One of the callbacks follows, with this object, on the main thread.</summary>
    public virtual void Call(Action<CallBase>? onOk = null, Action<CallBase>? onFail = null)
    {
        AddParameter("version", _gameSettings.APP_VERSION);
        AddParameter("protocol_version", ProtocolVersion);
        AddParameter("os", "ANDROID");
        AddParameter("time_zone_diff", _serverTimeController.GetHoursDifferenceWithServer());
        (_actionOnOk, _actionOnFail) = (onOk, onFail);
        _callEngine.AddNewCall(this);
    }

    /// <summary>Tells how the request has ended. The reply is in place by then.</summary>
    public void ProcessResult()
    {
        if (result == (int)eResult.RESULT_OK)
        {
            OnTerminatedOk();
            return;
        }

        var isInUseElsewhere = errorCode == ErrorCodes.ResultSessionAnotherDevice;
        if (isInUseElsewhere)
        {
            MessageBus.Notify(new OnCallAnotherDeviceError(this));
        }

        Report(isInUseElsewhere ? "RESULT 2 ANOTHER DEVICE SESSION" : "RESULT 2 ON CALL " + command);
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
            var parameters = Redaction.Redact(callParameters).ToDictionary(parameter => parameter.Key, parameter => $"{parameter.Value}");
            _analyticsProvider.SendEvent(new ErrorEvent(name, ErrorEvent.ESeverity.Warning, _json.SerializeObject(parameters)));
        }
        catch (Exception error)
        {
            Log.Exception(error, name);
        }
    }

    public enum ePriority
    {
        PRIORITY_NORMAL,
        PRIORITY_URGENT,
        PRIORITY_NOW,
    }

    public enum eResult
    {
        RESULT_FATAL_ERROR,
        RESULT_OK,
        RESULT_CALL_ERROR,
    }
}
