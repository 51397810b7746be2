/*
 * Turns two sheets into one GachaDefinition and returns it as JSON. ParseExcelToJsonString reads
 * the categories, then the prizes, and Add gathers rows of the same name into one list, in the
 * order of the sheet. ReadChest makes a Chest of a prize row. Most columns are required, and a
 * missing one throws KeyNotFoundException, while unreadable numbers become 0 or null.
 */
using System.Globalization;
using Gatehouse.Framework.Metagame.Prizes;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Tools.Sheets;

/// <summary>For the same tools as <see cref="GenericParser"/>: makes the definition of prizes from the sheets in which designers keep them.</summary>
public sealed class GachaParser(SheetFeed feed)
{
    private const string NoPrize = "empty";

    /// <returns>The text of a <see cref="GachaDefinition"/>.</returns>
    /// <exception cref="Engine.Logging.DataFileException">One of the sheets does not come.</exception>
    public string ParseExcelToJsonString(string spreadsheetId, string prizesSheetId = "1", string categorySheetId = "2")
    {
        var definition = new GachaDefinition();
        foreach (var row in feed.Read(spreadsheetId, categorySheetId))
        {
            Add(definition.Categories, row["category"], new PrizeCategory { Type = row["type"], Json = row["json"] });
        }

        foreach (var row in feed.Read(spreadsheetId, prizesSheetId))
        {
            Add(definition.Gachas, row["roulettename"], ReadChest(row));
        }

        return JsonConvert.SerializeObject(definition);
    }

    private static void Add<T>(Dictionary<string, List<T>> lists, string name, T entry)
    {
        lists.TryAdd(name, []);
        lists[name].Add(entry);
    }

    private static Chest ReadChest(Dictionary<string, string> row)
    {
        // Unreadable entries of forcetotalcolumns stay as null and keep their place: "1,x,3" gives
        // 1, null, 3.
        var chest = new Chest
        {
            Id = row["name"],
            Weight = ReadInteger(row["weight"]) ?? 0,
            ForceTotal = ReadInteger(row["forcetotal"]) ?? 0,
            ForceTotalColumns = Array.ConvertAll(row["forcetotalcolumns"].Split(','), ReadInteger),
        };
        // Ends at the first missing column or "empty": with prize1 "a", prize2 "empty" and prize3
        // "b", only "a" is kept.
        for (var k = 1; row.TryGetValue($"prize{k}", out var category) && category != NoPrize; k++)
        {
            // Without a probability column the prize gets 1, but with an unreadable cell it gets
            // 0.
            chest.Prizes.Add(new PrizeChest
            {
                Category = category,
                Qty = ReadInteger(row[$"qty{k}"]) ?? 0,
                ForceQty = row[$"forceqty{k}"],
                Probability = row.TryGetValue($"probability{k}", out var probability) ? ReadNumber(probability) : 1,
                Highlight = row[$"hightlight{k}"] == "Yes",
            });
        }

        return chest;
    }

    private static int? ReadInteger(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// Takes a point as the decimal sign on any device: "0.5" is read, "0,5" gives 0.
    /// </summary>
    private static double ReadNumber(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
