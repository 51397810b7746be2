/*
 * Checks how spreadsheet feeds turn into game data, without a network. A scripted server answers
 * the web client from a queue of replies, the feed reads through that client, and the parsers read
 * through the feed. Replies leave the queue in the order they were put in, so a test must publish
 * its sheets in the order in which the parser asks for them.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Metagame.Prizes;
using Gatehouse.Framework.Tests.Backend;
using Gatehouse.Framework.Tools.Sheets;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Tools;

public sealed class SheetTests : IDisposable
{
    private readonly ScriptedServer _server = new();
    private readonly WebClient _web;
    private readonly SheetFeed _feed;

    public SheetTests() => _feed = new(_web = new(_server, new CoreServerSettings(), null!, null!));

    public void Dispose()
    {
        _web.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Prizes_are_read_from_their_two_sheets()
    {
        // The categories go first because the parser asks for sheet 2 before sheet 1, as the paths
        // below show.
        Publish("category: gold, type: RESOURCES, json: $5", "category: gold, type: ITEMS, json: HAT");
        Publish(
            "name: A, weight: 3, forcetotal: many, forcetotalcolumns: 1;x, roulettename: BOX, "
            + "prize1: gold, qty1: 2, forceqty1: 1-4, hightlight1: Yes, "
            + "prize2: gold, qty2: ?, forceqty2: 7, probability2: 0.25, hightlight2: yes, prize3: empty, prize4: gold");

        var definition = JsonConvert.DeserializeObject<GachaDefinition>(new GachaParser(_feed).ParseExcelToJsonString("a/b"))!;
        Assert.Equal(["/feeds/list/a%2Fb/2/public/values", "/feeds/list/a%2Fb/1/public/values"], _server.Paths);
        Assert.Equal([new() { Type = "RESOURCES", Json = "$5" }, new() { Type = "ITEMS", Json = "HAT" }], definition.Categories["gold"]);
        var chest = Assert.Single(definition.Gachas["BOX"]);
        // A total that is no number counts as 0, while the list of columns "1,x" keeps a null in
        // the second place.
        Assert.Equal(("A", 3, 0), (chest.Id, chest.Weight, chest.ForceTotal));
        Assert.Equal([1, null], chest.ForceTotalColumns);
        // The quantity "?" leaves Qty at its default. Neither the prize named "empty" nor the
        // fourth, which has no quantity, gets into the list.
        Assert.Equal(
            [
                new() { Category = "gold", Qty = 2, ForceQty = "1-4", Highlight = true },
                new() { Category = "gold", ForceQty = "7", Probability = 0.25 },
            ],
            chest.Prizes);
    }

    [Fact]
    public void A_cell_becomes_what_its_column_says()
    {
        Publish(
            "int-age: 7, int-none: x, bool-a: SÍ, bool-b: 1, date-day: 01/02/2020 00:00:00, float-share: 0.5, list-names: a; b, "
            + "list-empty: , listint-sizes: 1;2, matrixfloat-grid: [1;2];[3.5;4], calc-more: other;3, ignorefield: x, façade: ça, key-id: K");
        // Answers the calc cell, which names sheet 3. Both rows are called first and the later one
        // wins; size has no type in its column name, so its value stays text.
        Publish("name: first, size: 1", "name: first, size: 2");

        var row = new GenericParser(_feed).ParseSheetToObject("sheet", "1")["K"]!;
        // The text is read day first, so 01/02 is 1 February, and as local time, so the expected
        // number follows the time zone of the machine.
        var day = new DateTimeOffset(new DateTime(2020, 2, 1)).ToUnixTimeSeconds();
        var expected = JObject.Parse($$"""
            {"age": 7, "none": null, "a": true, "b": false, "day": {{day}}, "share": 0.5, "names": ["a", "b"], "sizes": [1, 2],
             "grid": [[1, 2], [3.5, 4]], "more": {"first": {"name": "first", "size": "2"} }, "fa_ade": "ça", "id": "K"}
            """);
        Assert.True(JToken.DeepEquals(expected, row), $"{row}");
    }

    [Fact]
    public void A_sheet_that_is_missing_or_endless_is_an_error()
    {
        Publish("category: gold, type: RESOURCES, json: gold");
        _server.Replies.Enqueue(null);
        Assert.Throws<DataFileException>(() => new GachaParser(_feed).ParseExcelToJsonString("a"));
        _server.Replies.Enqueue("<html>Sign in</html>");
        Assert.Throws<DataFileException>(() => new GenericParser(_feed).ParseSheetToString("a", "1"));
        // The cell refers to the very sheet it stands in, so following it would not end.
        Publish("calc-me: a;1");
        Assert.Throws<DataFileException>(() => new GenericParser(_feed).ParseSheetToString("a", "1"));
        Publish("date-day: tomorrow");
        Assert.Throws<DataFileException>(() => new GenericParser(_feed).ParseSheetToString("a", "1"));
    }

    /// <summary>Each row is written as "column: text, column: text"; a ";" in a text stands for a comma.</summary>
    private void Publish(params string[] rows)
    {
        // Cells are cut at ", " before a ";" becomes a comma, so a comma in a text splits nothing.
        // The plain id in front is no column and must not reach the result.
        var entries = rows.Select(row => new JObject(
            row.Split(", ").Select(cell => cell.Split(": ", 2)).Select(cell =>
                new JProperty($"gsx${cell[0]}", new JObject(new JProperty("$t", cell[1].Replace(';', ',')))))
            .Prepend(new JProperty("id", "a row"))));
        _server.Replies.Enqueue(new JObject(new JProperty("feed", new JObject(new JProperty("entry", new JArray(entries))))).ToString());
    }
}
