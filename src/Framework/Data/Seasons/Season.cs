/*
 * Puts a season's template and its rewards behind one enumerable model. AssociateWith supplies the
 * template and must run before the settings mean anything; until then they come from a blank one.
 * Mode and Period are parsed at that moment and stored, while the other settings are read from the
 * template on each call. Rewards are added one by one and don't depend on the template.
 */
using System.Collections;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Data.Seasons;

/// <summary>A season with its rewards, in the order in which they were added.</summary>
public interface ISeason : IModel, IEnumerable<ISeasonReward>
{
    SeasonStaticModel Template { get; }

    ESeasonMode Mode { get; }

    bool ReduceEloOnRestart { get; }

    string PrizesPrefix { get; }

    ESeasonPeriod Period { get; }

    string MessagesLanguageKey { get; }

    bool DeleteRankingOnRestart { get; }

    int RestartBaseElo { get; }

    float RestartEloFactor { get; }

    int RankingsCount { get; }

    int RewardCount { get; }

    /// <summary>In seconds.</summary>
    int PreSeasonDuration { get; }

    void AssociateWith(SeasonStaticModel template);

    /// <returns>The empty text outside the list.</returns>
    string GetRankingName(int rankingPosition);

    bool IsWeekDayIgnored(int dayIndex);

    void AddReward(ISeasonReward? reward);

    bool HasReward(ISeasonReward? reward);
}

public sealed class Season : ISeason
{
    private readonly List<ISeasonReward> _rewards = [];

    public SeasonStaticModel Template { get; private set; } = new();

    /// <summary>
    /// Holds the enum's zero value until AssociateWith runs.
    /// </summary>
    public ESeasonMode Mode { get; private set; }

    public ESeasonPeriod Period { get; private set; }

    public string Id
    {
        get => Template.Id;
        set => Template.Id = value;
    }

    public bool ReduceEloOnRestart => Template.EloReduction;

    public string PrizesPrefix => Template.PrizesPrefix;

    public string MessagesLanguageKey => Template.LanguageKey;

    public bool DeleteRankingOnRestart => Template.DeleteRanking;

    public int RestartBaseElo => Template.EloBase;

    public float RestartEloFactor => Template.EloReduce;

    public int RankingsCount => Template.RankingNames.Length;

    public int RewardCount => _rewards.Count;

    public int PreSeasonDuration => Template.PreSeasonDuration;

    /// <summary>
    /// Can be called again: the template, mode and period are replaced, and the rewards already
    /// added stay.
    /// </summary>
    public void AssociateWith(SeasonStaticModel template)
    {
        Template = template;
        // Parsed only here, so a later change to the template's text doesn't reach Mode or Period.
        Mode = template.Mode.ToEnum(ESeasonMode.Synchronous);
        Period = template.Start.ToEnum(ESeasonPeriod.DAILY);
    }

    /// <summary>
    /// With three names, positions -1 and 3 both give the empty text, as ElementAtOrDefault returns
    /// null for them.
    /// </summary>
    public string GetRankingName(int rankingPosition) => Template.RankingNames.ElementAtOrDefault(rankingPosition) ?? "";

    public bool IsWeekDayIgnored(int dayIndex) => Template.IgnoreWeekDays.Contains(dayIndex);

    /// <summary>
    /// Null is ignored, but a duplicate isn't: the same reward added twice counts twice and is
    /// enumerated twice.
    /// </summary>
    public void AddReward(ISeasonReward? reward)
    {
        if (reward is not null)
        {
            _rewards.Add(reward);
        }
    }

    /// <summary>
    /// SeasonReward defines no equality of its own, so this finds the same object, not another one
    /// with an equal id.
    /// </summary>
    public bool HasReward(ISeasonReward? reward) => reward is not null && _rewards.Contains(reward);

    /// <summary>
    /// Walks the live list, so adding a reward inside a foreach makes its next step throw.
    /// </summary>
    public IEnumerator<ISeasonReward> GetEnumerator() => _rewards.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
