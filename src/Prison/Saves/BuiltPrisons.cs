using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Saves;

/// <summary>A save that comes with the game: prisons in which everything is built, with all the staff and an inmate in every bed.</summary>
public static class BuiltPrisons
{
    private const string FileName = "saves/built.json";

    /// <summary>Lets whoever plays with these files begin in such a prison.</summary>
    public static void Write(PlayerFolder folder, string prisonId)
    {
        var save = DataFile.Read(ContentFolder.Find(), FileName);
        save["prisons"]!["currentPrisonLevelId"] = prisonId;
        File.WriteAllText(folder.PathOf(SaveService.FileName), save.ToString());
    }
}
