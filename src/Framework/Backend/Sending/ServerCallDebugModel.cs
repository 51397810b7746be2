/*
 * Keeps a list of server calls for a developer's view, shared by the whole program through one
 * instance. Assigning an entry's response also reads the result and error codes out of the text,
 * so the codes follow from the reply without a separate step.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Backend.Requests;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.Sending;

/// <summary>Requests that a developer's view shows. That view adds them and clears them.</summary>
public sealed class ServerCallDebugModel
{
    public static ServerCallDebugModel instance { get; } = new();

    public List<ServerCallDebugEntry> calls { get; } = [];

    public void Clear() => calls.Clear();
}

public sealed class ServerCallDebugEntry
{
    /// <summary>
    /// Marks a code that no reply has given yet.
    /// </summary>
    private const int Unknown = -99;

    public string url { get; set; } = "";

    public string route { get; set; } = "";

    public float time { get; set; }

    public string call { get; set; } = "";

    /// <summary>The text of the reply. Its codes are read from it.</summary>
    public string response
    {
        get;
        set
        {
            // Stored before parsing, so a reply that isn't valid JSON can still be shown.
            field = value;
            try
            {
                if (JToken.Parse(value) is JObject reply)
                {
                    // A missing member keeps the code it had: after {"result":1} on a new entry,
                    // resultCode is 1 and errorCode is still -99.
                    resultCode = (int?)reply["result"] ?? resultCode;
                    errorCode = (int?)reply[nameof(errorCode)] ?? errorCode;
                }
            }
            catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
            {
                Log.Warning($"Unable to deserialize server reply:\n{Redaction.Redact(value)}\nException: {error.Message}");
            }
        }
    } = "";

    public int response_code { get; set; }

    public int errorCode { get; set; } = Unknown;

    public int resultCode { get; set; } = Unknown;
}
