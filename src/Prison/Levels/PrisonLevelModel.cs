using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Levels;

/// <summary>What has become of one prison of the chain.</summary>
public sealed class PrisonLevelModel(PrisonLevelStaticModel staticModel)
{
    public string Id => staticModel.Id;

    public PrisonLevelStaticModel StaticModel => staticModel;

    /// <summary>How many prisoners were released at the end of their sentence.</summary>
    public OrderedDictionary<Danger, uint> ReformedPrisonersByType { get; } =
        new(Enum.GetValues<Danger>().Select(danger => KeyValuePair.Create(danger, 0u)));

    /// <summary>When the prison was last saved, in Unix seconds on the game server's clock.</summary>
    public int TimeStamp { get; set; }

    /// <summary>The time of the prison's day when it was last saved.</summary>
    public int GameTime { get; set; }

    public int GetSentenceDaysDuration(Danger danger) => At(staticModel.SentenceDays, danger);

    public int GetIsolationHoursDuration(Danger danger) => At(staticModel.IsolationHours, danger);

    private static int At(int[] table, Danger danger) => table[Math.Min((int)danger, table.Length - 1)];
}
