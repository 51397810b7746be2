using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Prison.Game;

/// <summary>A save that comes with the game: prisons in which everything is built, with all the staff and an inmate in every bed.</summary>
public static class BuiltPrisons
{
    private const string FileName = "saves/built.json";
    private const string SceneStart = "Prison_";
    private const int AllSteps = 99;

    /// <summary>Whether the scene is the level of a prison, which is nothing without the game.</summary>
    public static bool IsPrison(string? scene) => scene?.StartsWith(SceneStart, StringComparison.Ordinal) == true;

    /// <summary>Lets whoever plays with these files begin in such a prison, and know the game already.</summary>
    /// <param name="folder">Loses the progress that it holds.</param>
    /// <param name="prison">Its id or its scene.</param>
    /// <exception cref="DataFileException">There is no such prison.</exception>
    public static void Write(PlayerFolder folder, string prison)
    {
        var save = DataFile.Read(ContentFolder.Find(), FileName);
        var (id, prisons) = (prison.ToUpperInvariant(), (JObject)save["prisons"]!["prisons"]!);
        save["prisons"]!["currentPrisonLevelId"] = prisons.ContainsKey(id)
            ? id
            : throw new DataFileException($"There is no prison {prison}, only: {string.Join(", ", prisons.Properties().Select(built => built.Name))}");
        File.WriteAllText(folder.PathOf(SaveService.FileName), save.ToString());
        EndTutorials(folder);
    }

    /// <summary>Lets whoever plays with these files know the game already.</summary>
    public static void EndTutorials(PlayerFolder folder)
    {
        var progress = new JObject(Enum.GetNames<ETutorial>().Select(static tutorial => new JProperty(tutorial, AllSteps)));
        File.WriteAllText(folder.PathOf(Preferences.FileName), progress.ToString());
    }
}
