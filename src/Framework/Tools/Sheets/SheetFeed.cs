using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Tools.Sheets;

/// <summary>For the parsers beside it: fetches the sheets that designers publish. Whoever asks waits for the answer.</summary>
public sealed class SheetFeed(WebClient web)
{
    private const float Patience = 30;
    private const string Column = "gsx$";

    /// <summary>The service that publishes them, with its scheme.</summary>
    public string Host { get; init; } = "https://sheets.invalid";

    /// <returns>For each row its texts by column, in the order of the sheet.</returns>
    /// <exception cref="DataFileException">The sheet does not come, or is none.</exception>
    public List<Dictionary<string, string>> Read(string spreadsheetId, string sheetNumber)
    {
        var url = $"{Host}/feeds/list/{Uri.EscapeDataString(spreadsheetId)}/{Uri.EscapeDataString(sheetNumber)}/public/values?alt=json";
        var reply = web.GetAtOnce(url, Patience);
        if (reply.Status != 200)
        {
            throw new DataFileException($"Sheet {sheetNumber} of {spreadsheetId} does not come (status {reply.Status})");
        }

        try
        {
            var entries = JObject.Parse(reply.Text)["feed"]?["entry"] as JArray
                ?? throw new JsonException("it has no rows");
            return entries.Cast<JObject>().Select(ReadRow).ToList();
        }
        catch (Exception error) when (error is JsonException or InvalidCastException)
        {
            throw new DataFileException($"Sheet {sheetNumber} of {spreadsheetId} can't be read: {error.Message}");
        }
    }

    private static Dictionary<string, string> ReadRow(JObject row) => row.Properties()
        .Where(column => column.Name.StartsWith(Column))
        .ToDictionary(column => column.Name[Column.Length..], column => (string?)column.Value["$t"] ?? "");
}
