/*
 * Gives read access to one reward of a season through its template. A new SeasonReward has a blank
 * template until AssociateWith replaces it, and no value is cached, so all getters follow the new
 * one at once. Names and amounts lie in parallel lists, matched by index.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Seasons;

/// <summary>An index that a list lacks gives its neutral value.</summary>
public interface ISeasonReward : IModel
{
    SeasonRewardStaticModel Template { get; }

    int Percentage { get; }

    int Position { get; }

    int MinElo { get; }

    int MaxElo { get; }

    string Rank { get; }

    string GachaId { get; }

    void AssociateWith(SeasonRewardStaticModel template);

    string GetResourceName(int index);

    int GetResourceAmount(int index);

    string GetItemName(int index);

    int GetItemAmount(int index);
}

public sealed class SeasonReward : ISeasonReward
{
    public SeasonRewardStaticModel Template { get; private set; } = new();

    public string Id
    {
        get => Template.Id;
        set => Template.Id = value;
    }

    public int Percentage => Template.Percent;

    public int Position => Template.Position;

    public int MinElo => Template.MinElo;

    public int MaxElo => Template.MaxElo;

    public string Rank => Template.Rank;

    public string GachaId => Template.Gacha;

    public void AssociateWith(SeasonRewardStaticModel template) => Template = template;

    /// <summary>
    /// A missing resource is "none", whereas a missing item is the empty text, so callers must test
    /// for different values.
    /// </summary>
    public string GetResourceName(int index) => Template.Resources.ElementAtOrDefault(index) ?? "none";

    /// <summary>
    /// Gives 0 past the end: with two resources and one amount, index 1 has a name but amount 0.
    /// </summary>
    public int GetResourceAmount(int index) => Template.Amounts.ElementAtOrDefault(index);

    public string GetItemName(int index) => Template.Items.ElementAtOrDefault(index) ?? "";

    public int GetItemAmount(int index) => Template.ItemAmounts.ElementAtOrDefault(index);
}
