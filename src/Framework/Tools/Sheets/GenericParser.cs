using System.Globalization;
using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Tools.Sheets;

/// <summary>For tools that bring designers' sheets into a game's data: makes objects from the rows of any sheet. The beginning of a column's name says what its cells are.</summary>
public sealed class GenericParser(SheetFeed feed)
{
    private const string Key = "key-";
    private const string Date = "date-";
    private const string Sheet = "calc-";

    private static readonly Dictionary<string, Func<string, JToken?>> Cells = new()
    {
        ["int-"] = text => long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : JValue.CreateNull(),
        ["bool-"] = text => text.ToLowerInvariant() is "true" or "verdadero" or "si" or "sí",
        [Date] = text => ReadDate(text),
        ["float-"] = ReadNumber,
        ["list-"] = text => text.Length == 0 ? null : new JArray(text.Split(',', StringSplitOptions.TrimEntries)),
        ["listfloat-"] = ReadNumbers,
        ["listint-"] = ReadNumbers,
        ["matrixfloat-"] = text => new JArray(text.Split("],[").Select(row => ReadNumbers(row.Replace("[", "").Replace("]", "")))),
        [Key] = text => text,
    };

    /// <summary>The sheets being read, each because the one before names it.</summary>
    private readonly List<string> _open = [];

    /// <returns>The rows as objects, by their keys. Of two rows with one key, the second stays.</returns>
    /// <exception cref="DataFileException">A sheet does not come, or can't be understood.</exception>
    public JObject ParseSheetToObject(string spreadsheetId, string sheetNumber)
    {
        var sheet = $"{spreadsheetId},{sheetNumber}";
        if (_open.Contains(sheet))
        {
            throw new DataFileException($"Sheet {sheet} is a part of itself");
        }

        _open.Add(sheet);
        try
        {
            var rows = new JObject();
            foreach (var cells in feed.Read(spreadsheetId, sheetNumber))
            {
                var (key, row) = ReadRow(cells);
                rows[key] = row;
            }

            return rows;
        }
        catch (FormatException error)
        {
            throw new DataFileException($"Sheet {sheet}: {error.Message}");
        }
        finally
        {
            _open.Remove(sheet);
        }
    }

    /// <inheritdoc cref="ParseSheetToObject"/>
    public string ParseSheetToString(string spreadsheetId, string sheetNumber) =>
        ParseSheetToObject(spreadsheetId, sheetNumber).ToString(Formatting.None);

    private static JToken ReadNumber(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole
        : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
        : JValue.CreateNull();

    private static JArray ReadNumbers(string text) => new(text.Split(',').Select(ReadNumber));

    /// <summary>The device's own time, such as "01/02/2020 00:00:00" for the first of February, in Unix seconds.</summary>
    private static long ReadDate(string text) => new DateTimeOffset(
        DateTime.ParseExact(text, "dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal)).ToUnixTimeSeconds();

    private (string Key, JObject Row) ReadRow(Dictionary<string, string> cells)
    {
        var (key, firstText) = (default(string), "");
        var row = new JObject();
        foreach (var (column, text) in cells.Where(cell => !cell.Key.Contains("ignorefield")))
        {
            var name = column.Replace('ç', '_');
            var prefix = Cells.Keys.Append(Sheet).FirstOrDefault(name.StartsWith, "");
            if (prefix == Key)
            {
                key = text;
            }
            else if (prefix is "" or Date && firstText.Length == 0)
            {
                firstText = text;
            }

            if ((prefix == Sheet ? ReadSheet(text) : prefix.Length == 0 ? text : Cells[prefix](text)) is { } value)
            {
                row[name[prefix.Length..]] = value;
            }
        }

        return (key ?? firstText, row);
    }

    private JObject ReadSheet(string text) => text.Split(',', StringSplitOptions.TrimEntries) is [var id, var number]
        ? ParseSheetToObject(id, number)
        : throw new FormatException($"\"{text}\" names no sheet");
}
