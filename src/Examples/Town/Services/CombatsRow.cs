/*
 * Shows the combat log through different filters. The constructor copies the fights of the game
 * data into the warehouse of entries, then State and the buttons query CombatLogSystem whenever
 * they are read or pressed. List and Describe turn the entries found into one line each.
 */
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Metagame.Combats;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Lists fights. Nobody attacks this town, so they come with the game data.</summary>
public sealed class CombatsRow : ServiceRow
{
    private readonly CombatLogSystem _log;

    public CombatsRow(CombatLogSystem log, DataWarehouse<CombatLogEntry> entries, TownGameStaticModel gameData)
    {
        _log = log;
        // Ids already in the warehouse are skipped, so making the row again doesn't register a
        // fight twice.
        foreach (var (id, entry) in gameData.Combats.Where(entry => entries.Find(entry.Key) is null))
        {
            entries.RegisterAndResolve(id, entry);
        }
    }

    public override string Title => "Combats";

    public override string Icon => "icon_attack";

    /// <summary>
    /// Won fights against the whole log, such as "3 of 5 won".
    /// </summary>
    public override string State => $"{_log.FindEntries(victoryFilter: EVictoryFilter.Victory).Count()} of {_log.FindEntries().Count()} won";

    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        new("All", () => List(_log.FindEntries())),
        new("Won", () => List(_log.FindEntries(victoryFilter: EVictoryFilter.Victory))),
        new("Lost", () => List(_log.FindEntries(victoryFilter: EVictoryFilter.Defeat))),
        new("Attacks on you", () => List(_log.FindEntries(typeFilter: ETypeFilter.Defense))),
        new("Duels", () => List(_log.FindEntries("duel"))),
        new("Refresh", async () => await _log.RefreshData() ? "Nothing has changed" : "They could not be read"),
    ];

    private static string List(IEnumerable<CombatLogEntry> entries) => string.Join("\n", entries.Select(Describe));

    /// <summary>
    /// The rating change comes first, then the resources. The format puts a sign on each number: 12
    /// and -50 read "+12 rating, -50 WOOD", and zero reads "+0", since a format of two sections
    /// treats it as positive.
    /// </summary>
    private static string Describe(CombatLogEntry entry)
    {
        var changes = entry.ResourceDeltas.Select(static delta => $"{delta.Value:+0;-0} {delta.Key}").Prepend($"{entry.EloDelta:+0;-0} rating");
        return $"{(entry.IsVictory ? "Won" : "Lost")} {(entry.IsDefense ? "when attacked by" : "against")} {entry.OpponentNick}"
            + $" ({entry.OpponentClanName}): {string.Join(", ", changes)}{(entry.IsRevengeAvailable ? ", not avenged yet" : "")}";
    }
}
