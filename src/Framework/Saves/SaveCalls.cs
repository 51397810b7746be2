using System.Globalization;
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Saves;

/// <summary>Gives the server a copy of a document.</summary>
public sealed class CallSaveData() : CallWithSession("/Save/SaveData")
{
    public int DataTime { set => AddParameter("data_time", value.ToString(CultureInfo.InvariantCulture)); }

    public string DataName { set => AddParameter("data_name", value); }

    public string Body { set => AddParameter("body", value); }
}

/// <summary>Asks the server for the copy of a document.</summary>
public sealed class CallLoadData() : CallWithSession("/Save/LoadData")
{
    public string DataName { set => AddParameter("data_name", value); }

    /// <summary>None when the server holds nothing under that name.</summary>
    [JsonProperty]
    public string? Body { get; private set; }
}
