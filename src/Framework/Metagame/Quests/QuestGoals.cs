/*
 * Counts the player's records against the goals of a quest. AreMet asks IsMet for each goal, which
 * compares the number from Count with the target value; GetCurrentProgress gives the same number
 * for display, less the initial value for a local goal. Nothing is stored here: each call reads
 * the records and delegates again, so an answer holds only for that moment.
 */
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Statistics;

namespace Gatehouse.Framework.Metagame.Quests;

/// <summary>How far a player has come with what quests ask for. The game and its server count alike, each in its own records.</summary>
public sealed class QuestGoals
{
    /// <summary>
    /// Answered in IsMet with yes or no. Count doesn't know it, so GetCurrentProgress gives 0 for
    /// it.
    /// </summary>
    public const string QuestCompletedCheck = "CHECK_QUEST_COMPLETED";

    /// <summary>
    /// Added to a resource's name to find the progress record of what was collected, apart from
    /// what the player holds now.
    /// </summary>
    private const string Collected = "_COLLECTED";

    public required Func<string, int> Resources { get; init; }

    public required IReadOnlyDictionary<string, ProgressDynamicModel> Progress { get; init; }

    /// <summary>
    /// The best building of a template counts, one higher than its level: levels 0 and 2 give 3, no
    /// building gives 0. Characters are counted in the same way.
    /// </summary>
    public required IReadOnlyDictionary<string, BuildingDynamicModel> Buildings { get; init; }

    public required IReadOnlyDictionary<string, CharacterDynamicModel> Characters { get; init; }

    public required IReadOnlyDictionary<string, ItemDynamicModel> Items { get; init; }

    public required ServerStatistics Statistics { get; init; }

    public required IReadOnlyDictionary<string, QuestDynamicModel> Quests { get; init; }

    public required IEnumerable<ArenaStaticModel> Arenas { get; init; }

    /// <summary>The player's score against others.</summary>
    public required Func<int> Elo { get; init; }

    /// <summary>A quest without goals is met.</summary>
    public bool AreMet(Quest quest) => Enumerable.Range(0, quest.Template.GoalCheck.Length).All(goal => IsMet(quest, goal));

    /// <returns>0 for what can't be counted.</returns>
    public int GetCurrentProgress(string checkType, Quest.EContext context, string parameter, int initialValue) =>
        Count(checkType, parameter) is { } count ? count - (context == Quest.EContext.LOCAL ? initialValue : 0) : 0;

    /// <summary>
    /// A count of null fails the comparison whatever the target, so a goal without a progress
    /// record is unmet even if its target is 0.
    /// </summary>
    private bool IsMet(Quest quest, int goal)
    {
        var (check, parameter) = (quest.GetCheckType(goal), quest.GetParameter(goal));
        return check == QuestCompletedCheck
            ? Quests.GetValueOrDefault(parameter) is { IsCompleted: true }
            : Count(check, parameter) >= quest.GetTargetValue(goal);
    }

    /// <returns>None for a check that this version doesn't know: such a goal is never met.</returns>
    private int? Count(string check, string parameter) => check switch
    {
        "CHECK_RESOURCE_AMOUNT" => Resources(parameter),
        "CHECK_RESOURCE_COLLECTION_AMOUNT" => LevelOf(parameter + Collected),
        "CHECK_PROGRESS_AMOUNT" => LevelOf(parameter),
        "CHECK_BUILDING_LEVEL" => Highest(Buildings.Values.Where(building => building.TemplateId == parameter).Select(static building => building.Level)),
        "CHECK_CHARACTER_LEVEL" => Highest(Characters.Values.Where(character => character.TemplateId == parameter).Select(static character => character.Level.Value)),
        "CHECK_ITEM_QUANTITY" => Items.Values.Count(item => item.TemplateId == parameter),
        "CHECK_STATISTIC" => Statistics.GetProgressValue(parameter),
        "CHECK_ARENA_LEVEL" => FindArena(),
        _ => null,
    };

    private int? LevelOf(string progress) => Progress.GetValueOrDefault(progress)?.CurrentLevel;

    /// <summary>Levels count from 0, and having none is less than that.</summary>
    private static int Highest(IEnumerable<int> levels) => levels.Select(static level => level + 1).DefaultIfEmpty(0).Max();

    /// <summary>
    /// The place of the player's arena in the order of Arenas, from 0. The lower bound belongs to
    /// an arena and the upper one doesn't: with 0 to 100 and 100 to 200, a score of 100 gives 1. A
    /// score outside all ranges gives 0, like the first arena.
    /// </summary>
    private int FindArena()
    {
        var elo = Elo();
        return Arenas.Select(static (arena, index) => (arena, index)).LastOrDefault(entry => entry.arena.MinElo <= elo && entry.arena.MaxElo > elo).index;
    }
}
