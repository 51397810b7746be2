using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Zones;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Prison.Game;

/// <summary>A save in which every prison is finished: every zone at its top level, all the staff, and a prisoner in every bed.</summary>
public static class BuiltPrisons
{
    private const string SceneStart = "Prison_";
    private const int AllSteps = 99;
    private const int Morning = 1000;
    private const double Money = 50_000;

    /// <summary>Whether the scene is the level of a prison, which is nothing without the game.</summary>
    public static bool IsPrison(string? scene) => scene?.StartsWith(SceneStart, StringComparison.Ordinal) == true;

    /// <summary>Lets whoever plays with these files begin in such a prison, and know the game already.</summary>
    /// <param name="folder">Loses the progress that it holds.</param>
    /// <param name="prison">Its id or its scene.</param>
    /// <exception cref="DataFileException">There is no such prison.</exception>
    public static void Write(PlayerFolder folder, string prison)
    {
        var (content, json, id) = (ContentFolder.Find(), new JsonSystem(), prison.ToUpperInvariant());
        var data = Read(content, json);
        if (!data.PrisonLevels.ContainsKey(id))
        {
            throw new DataFileException($"There is no prison {prison}, only: {string.Join(", ", data.PrisonLevels.Keys)}");
        }

        var prisons = data.PrisonLevels.Values.ToDictionary(static level => level.Id, level => Build(level, data, content));
        File.WriteAllText(folder.PathOf(SaveService.FileName), json.SerializeObject(new SaveModel
        {
            Prisons = new PrisonLevelsSaveModel { Prisons = prisons, CurrentPrisonLevelId = id, VisitedPrisonLevelIds = [.. prisons.Keys] },
        }));
        EndTutorials(folder);
    }

    /// <summary>Lets whoever plays with these files know the game already.</summary>
    public static void EndTutorials(PlayerFolder folder)
    {
        var progress = new JObject(Enum.GetNames<ETutorial>().Select(static tutorial => new JProperty(tutorial, AllSteps)));
        File.WriteAllText(folder.PathOf(Preferences.FileName), progress.ToString());
    }

    private static GameData Read(ContentFolder content, JsonSystem json)
    {
        const string Name = "game-data.json";
        try
        {
            return json.DeserializeObject<Dictionary<string, GameData>>(File.ReadAllText(content.PathOf(Name)))!["gameData"];
        }
        catch (JsonException error)
        {
            throw new DataFileException($"{Name}: {error.Message}");
        }
    }

    private static PrisonSaveModel Build(PrisonLevelStaticModel level, GameData data, ContentFolder content)
    {
        var staff = data.People.Values.Where(kind => kind.MaxAmount > 0 && kind.Id.StartsWith(level.Id, StringComparison.Ordinal));
        var save = new PrisonSaveModel
        {
            Id = level.Id,
            TemplateId = level.Id,
            GameTime = Morning,
            Currency = new() { Money = Money },
            Workers = new() { Workers = [.. staff.Select(static kind => new WorkerSubSystemSaveModel { WorkerType = $"{kind.Type}", HiredCount = kind.MaxAmount })] },
        };
        var (danger, cells) = (Danger.Low, 0);
        foreach (var view in DataFile.Read(content, $"scenes/levels/{level.SceneName}.json").Descendants().OfType<JObject>())
        {
            // What the data doesn't know is told when the level is loaded.
            if ((string?)view["templateId"] is not { } template
                || (data.Zones.GetValueOrDefault(template) ?? data.Furnitures.GetValueOrDefault(template)) is not { } kind)
            {
                continue;
            }

            var id = (string)view["name"]!;
            save.Zones[id] = new ZoneSaveModel { Id = id, TemplateId = template, Level = kind.MaxLevel };
            danger = view["DangerType"]?.ToObject<Danger>() ?? danger;
            if (kind.Capacity > 0)
            {
                // Not all of them go home on the same day.
                var days = cells++ % new PrisonLevelModel(level).GetSentenceDaysDuration(danger);
                save.Prisoners.AddRange(Enumerable.Range(0, kind.Capacity).Select(_ => new PrisonerSaveModel { DangerType = danger, DaysInPrison = days, CellId = id }));
            }
        }

        return save;
    }

    private sealed record GameData
    {
        public Dictionary<string, PrisonLevelStaticModel> PrisonLevels { get; init; } = [];

        public Dictionary<string, PeopleStaticModel> People { get; init; } = [];

        public Dictionary<string, ZoneStaticModel> Zones { get; init; } = [];

        public Dictionary<string, ZoneStaticModel> Furnitures { get; init; } = [];
    }
}
