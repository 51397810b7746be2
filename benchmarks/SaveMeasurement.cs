using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Saves;

namespace Gatehouse.Benchmarks;

/// <summary>What the player's progress costs the main thread: to make a text of it, and to bring that to the disk.</summary>
public sealed class SaveMeasurement : Measurement
{
    private const int Rooms = 3000;

    private static readonly int RunsUntilCompiled = Amount(150);

    public override string Name => "save";

    public override IEnumerable<Figure> Measure()
    {
        var json = new JsonSystem();
        var state = Enumerable.Range(0, Rooms).ToDictionary(i => $"P00_CELL_{i:D4}", i => new Room($"P00_CELL_{i:D4}", "P00_CELL", i % 6));
        using var folder = PlayerFolder.Passing();
        using var preferences = new Preferences(folder, new ApplicationLife());

        // No copy is ever due, so no server has to take it.
        var serverTime = new ServerTimeController(new Clock(), new MessageBusController(new MessageBus()));
        var saves = new SaveController(new PlainDataEncoder(), null!, serverTime, int.MaxValue, preferences);
        var file = folder.PathOf("Save/save.bytes");

        void Save() => saves.Save(json.SerializeObject(state), file, "SAVE", forceRemoteSave: false);

        // The first saves of a session take about three times as long, until the code is compiled to the end.
        for (var i = 0; i < RunsUntilCompiled; i++)
        {
            Save();
        }

        yield return Figure.AtMost("save.200kb.ms", Milliseconds(Save), 10);
    }

    private sealed record Room(string Id, string TemplateId, int Level);
}
