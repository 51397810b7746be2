using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>For a developer's view of the requests, which adds and clears them itself.</summary>
public sealed class ServerCallDebugModel
{
    public static ServerCallDebugModel Instance { get; } = new();

    public List<ServerCallDebugEntry> Calls { get; } = [];

    public void Clear() => Calls.Clear();
}

public sealed class ServerCallDebugEntry
{
    private const int Unknown = -99;

    public string Url { get; set; } = "";

    public string Route { get; set; } = "";

    public float Time { get; set; }

    public string Call { get; set; } = "";

    /// <summary>The text of the reply. Its codes are read from it.</summary>
    public string Response
    {
        get;
        set
        {
            field = value;
            try
            {
                if (JToken.Parse(value) is JObject reply)
                {
                    ResultCode = (int?)reply["result"] ?? ResultCode;
                    ErrorCode = (int?)reply["errorCode"] ?? ErrorCode;
                }
            }
            catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
            {
                Log.Warning($"Unable to deserialize server reply:\n{Redaction.Redact(value)}\nException: {error.Message}");
            }
        }
    } = "";

    [JsonProperty("response_code")]
    public int ResponseCode { get; set; }

    public int ErrorCode { get; set; } = Unknown;

    public int ResultCode { get; set; } = Unknown;
}
