/*
 * Holds one leader board and lets callers read it by index or in a loop, in the order of the list.
 * Because the class is enumerable, Json.NET would treat it as an array; JsonObject makes it read
 * and write the members instead, so position and score are kept.
 */
using System.Collections;
using Gatehouse.Framework.Foundation.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Rankings;

/// <summary>A leader board, and the player's place on it.</summary>
public interface IRankingModel
{
    int GetRankingCount();

    /// <summary>
    /// The index runs from 0 to GetRankingCount() - 1; anything else throws.
    /// </summary>
    RankingItemModel GetRankingItem(int index);

    int position { get; set; }
}

/// <inheritdoc/>
[JsonObject]
public sealed class RankingModel : IRankingModel, IEnumerable<RankingItemModel>
{
    public List<RankingItemModel> ranking { get; set; } = [];

    public int position { get; set; }

    public int score { get; set; }

    public int GetRankingCount() => ranking.Count;

    public RankingItemModel GetRankingItem(int index) => ranking[index];

    public IEnumerator<RankingItemModel> GetEnumerator() => ranking.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed class RankingItemModel : IModel
{
    public string id_user { get; set; } = "";

    public string nick { get; set; } = "";

    public int ranking_score { get; set; }

    /// <summary>
    /// Shares its storage with id_user, so setting either changes both.
    /// </summary>
    [JsonIgnore]
    string IModel.Id
    {
        get => id_user;
        set => id_user = value;
    }
}
