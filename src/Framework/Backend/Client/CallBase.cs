using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>
/// One request to the game server: a command, its parameters and, when it has ended, the reply.
/// The reply is written onto the members marked as JSON properties, and merged into the live models among them.
/// </summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public abstract class CallBase(string command)
{
    private readonly OrderedDictionary<string, object> _callParameters = [];

    /// <summary>The path of the command on the server.</summary>
    public string Command { get; } = command;

    public virtual CallPriority Priority => CallPriority.Normal;

    /// <summary>In the order in which they were added, which is the order they are sent in.</summary>
    public IReadOnlyDictionary<string, object> CallParameters => _callParameters;

    /// <summary>One of <see cref="CallResult"/>.</summary>
    [JsonProperty]
    public int Result { get; set; }

    /// <summary>One of <see cref="ErrorCodes"/>.</summary>
    [JsonProperty]
    public int ErrorCode { get; set; } = ErrorCodes.NotImplemented;

    /// <summary>The server has granted the request. Otherwise <see cref="ErrorCode"/> says why not.</summary>
    public bool IsOk => Result == (int)CallResult.Ok;

    /// <summary>Sets a parameter. One that is set already keeps its place.</summary>
    public void AddParameter(string name, object value) => _callParameters[name] = value;

    /// <summary>What belongs to a granted request before anybody hears of it. It may take its time, and may still fail.</summary>
    protected internal virtual Task OnTerminatedOk() => Task.CompletedTask;

    internal void Fail(int errorCode) => (Result, ErrorCode) = ((int)CallResult.FatalError, errorCode);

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
