/*
 * Runs the scenarios of a text file against the building rules, one test case for each scenario.
 * The file is split into named lists of lines once; Play then carries out each line and answers
 * what to compare, either by itself or through Call, which finds the operation by its name. All
 * lines of a scenario share one registry, so their order matters, while the constructor sets up
 * fresh data for the next case. The fields _seen and _last carry buildings and the latest record
 * from one line to later ones.
 */
using System.Globalization;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

/// <summary>Plays scenarios.txt, which tells its own language.</summary>
public sealed class ScenarioTests
{
    private static readonly Dictionary<string, string[]> Scenarios = ReadScenarios();

    private readonly BuildingsRegistry _registry = new();
    private readonly BuildingsController _rules;
    /// <summary>
    /// Buildings by id as first looked at, so that a line can still check one after the registry
    /// has dropped it.
    /// </summary>
    private readonly Dictionary<string, BuildingDynamicModel> _seen = [];
    private BuildingOperationRecord _last = new();

    public ScenarioTests()
    {
        _rules = new(_registry);
        _registry.Init(ReadFile("buildings.json"));
        _registry.Resources.Init(ReadFile("resources.json"));
    }

    public static TheoryData<string> Names => [.. Scenarios.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Buildings_and_rooms_keep_their_rules(string scenario)
    {
        foreach (var line in Scenarios[scenario])
        {
            // What stands before the arrow is done, and what stands after it is the expected
            // answer. Without an arrow there is no second half, and the line just runs.
            var halves = line.Split(" -> ");
            foreach (var (value, expected, actual) in Play(halves[0].Split(' '), halves.ElementAtOrDefault(1)).ToList())
            {
                Assert.True(expected == actual, $"{scenario}: \"{line}\": {value} is {actual}");
            }
        }
    }

    private static string ReadFile(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Metagame", name));

    private static Dictionary<string, string[]> ReadScenarios()
    {
        var scenarios = new Dictionary<string, string[]>();
        string[] before = [];
        // Blank lines separate the blocks. Line endings are made equal first, or a file with other
        // endings would be read as one block.
        foreach (var block in ReadFile("scenarios.txt").ReplaceLineEndings("\n").Split("\n\n"))
        {
            var lines = block.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Where(line => line[0] != '#')
                .ToArray();
            // These steps go in front of the scenarios that follow, until another such block
            // replaces them. Scenarios above it don't get them.
            if (lines is ["before each", .. var steps])
            {
                before = steps;
            }
            else if (lines is [var name, .. var rest])
            {
                // A second scenario of the same name throws here instead of hiding the first.
                scenarios.Add(name, [.. before, .. rest]);
            }
        }

        return scenarios;
    }

    /// <summary>
    /// The words have to come in twos: a word left over has no partner, and reading it fails.
    /// </summary>
    private static IEnumerable<(string Name, string Value)> Pairs(IEnumerable<string> words) =>
        words.Chunk(2).Select(pair => (pair[0], pair[1]));

    /// <summary>
    /// Null becomes an empty text, and numbers are written the same way whatever the culture of the
    /// machine.
    /// </summary>
    private static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;

    /// <summary>Does what a line says, and answers the values to compare.</summary>
    private IEnumerable<(string Value, string Expected, string Actual)> Play(string[] words, string? result)
    {
        switch (words)
        {
            case ["have", .. var stock]:
                foreach (var (resource, amount) in Pairs(stock))
                {
                    _registry.Resources.Set(resource, int.Parse(amount));
                }

                return [];
            case ["set", var template, .. var values]:
                Set(template, values);
                return [];
            case ["at", var time]:
                _registry.Time = int.Parse(time);
                return [];
            case ["corrupt", var id]:
                _registry.GetData(id)!.IsBuilding ^= true;
                return [];
            case ["every", var seconds, "until", var end, .. var call]:
                // The time moves before the call, and the last step may go past the end: from 0,
                // every 7 until 20 calls at 7, 14 and 21.
                while (_registry.Time < int.Parse(end))
                {
                    _registry.Time += int.Parse(seconds);
                    Call(call);
                }

                return [];
            case ["gone", var id]:
                // Forgetting the building lets a later one with the same id be read from the
                // registry instead of the old object.
                _seen.Remove(id);
                return [(id, "gone", _registry.GetData(id) is null ? "gone" : "there")];
            case ["stock", .. var stock]:
                return Pairs(stock).Select(pair => (pair.Name, pair.Value, Text(_registry.Resources.Get(pair.Name))));
            case ["building", var id, .. var values]:
                // Does nothing if the id is already there, so the building has to be looked at
                // once before it is removed.
                _seen.TryAdd(id, _registry.GetData(id)!);
                var building = JObject.FromObject(_seen[id]);
                return Pairs(values).Select(pair =>
                    (pair.Name, pair.Value, Text(building.GetValue(pair.Name, StringComparison.OrdinalIgnoreCase))));
            case ["xp", var xp]:
                return [("xp", xp, Text(_last.Xp))];
            default:
                // Any other first word is the name of an operation. It runs even when no answer is
                // expected.
                var actual = words[0] == "room" ? Text(ProduceInRoom(words)) : Call(words);
                return result is null ? [] : [(words[0], result, actual)];
        }
    }

    /// <summary>
    /// Changes fields of a template by way of its JSON. If the first word starts with a digit, it
    /// lists the levels to change, so "0,2" sets entries 0 and 2 of each named field; otherwise the
    /// whole field is replaced.
    /// </summary>
    private void Set(string id, string[] values)
    {
        var template = JObject.FromObject(_registry.GetTemplate(id)!);
        string[] levels = char.IsDigit(values[0][0]) ? values[0].Split(',') : [];
        var costs = Array.IndexOf(values, "costs");
        // The word "costs" is short for two resources with their amounts, so the four words after
        // it become four pairs of field and value.
        var named = costs < 0 ? values : [
            .. values[..costs],
            "build_resource_1", values[costs + 1], "build_cost_1", values[costs + 2],
            "build_resource_2", values[costs + 3], "build_cost_2", values[costs + 4],
            .. values[(costs + 5)..]];
        foreach (var (field, value) in Pairs(levels.Length > 0 ? named.Skip(1) : named))
        {
            Assert.True(template.ContainsKey(field), $"A building has no {field}");
            if (levels.Length == 0)
            {
                template[field] = value;
            }

            foreach (var level in levels)
            {
                template[field]![int.Parse(level)] = value;
            }
        }

        _registry.SetTemplates([template.ToObject<BuildingStaticModel>()!]);
    }

    /// <summary>
    /// A dash passes null, while "nobody" passes an empty list, so both can be tried. Shares such
    /// as "1,0.5" become the workers 01 and 02.
    /// </summary>
    private int ProduceInRoom(string[] words) => RoomOperations.ProduceResources(
        words[1] == "-" ? null : _rules,
        words[2] == "-" ? null : words[2],
        words[3] switch
        {
            "-" => null,
            "nobody" => [],
            var shares => [.. shares.Split(',').Select((share, i) => new Worker($"0{i + 1}", double.Parse(share, CultureInfo.InvariantCulture)))],
        });

    private string Call(string[] words)
    {
        object[] owners = [_rules, _rules.Production, _registry, _registry.Resources];
        // The first owner with a public method of that name gets the call, so the order of the
        // list decides if two have it. An overloaded name can't be called this way, because
        // GetMethod throws when it finds several.
        var owner = owners.First(owner => owner.GetType().GetMethod(words[0]) is not null);
        var operation = owner.GetType().GetMethod(words[0])!;
        // Words are converted to the type of the parameter in their place, and parameters without
        // a word take their default value.
        var arguments = operation.GetParameters().Select((parameter, i) => i + 1 < words.Length
            ? Convert.ChangeType(words[i + 1], parameter.ParameterType, CultureInfo.InvariantCulture)
            : parameter.DefaultValue);
        var result = operation.Invoke(owner, [.. arguments]);
        if (result is not BuildingOperationRecord record)
        {
            return result is bool answer ? (answer ? "true" : "false") : Text(result);
        }

        // Only operations that answer with a record change this, so an "xp" line reads the latest
        // of those, even with other calls in between.
        _last = record;
        // A refusal shows its code, such as "refused 201". Success shows the amount for production
        // and "done" for the rest.
        return !record.Success ? $"refused {record.ErrorCode}" : owner is BuildingsProduction ? Text(record.Amount) : "done";
    }
}
