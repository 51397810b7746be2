using Gatehouse.Framework.Foundation.Models;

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
        get => Template.id;
        set => Template.id = value;
    }

    public int Percentage => Template.percent;

    public int Position => Template.position;

    public int MinElo => Template.min_elo;

    public int MaxElo => Template.max_elo;

    public string Rank => Template.rank;

    public string GachaId => Template.gacha;

    public void AssociateWith(SeasonRewardStaticModel template) => Template = template;

    public string GetResourceName(int index) => Template.resources.ElementAtOrDefault(index) ?? "none";

    public int GetResourceAmount(int index) => Template.amounts.ElementAtOrDefault(index);

    public string GetItemName(int index) => Template.items.ElementAtOrDefault(index) ?? "";

    public int GetItemAmount(int index) => Template.item_amounts.ElementAtOrDefault(index);
}
