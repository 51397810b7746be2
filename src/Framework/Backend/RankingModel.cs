/*
 * Holds one leader board as the server sends it; RankingController keeps it by name and swaps the
 * whole object when a newer one comes.
 */
using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

/// <summary>A leader board, and the player's place on it.</summary>
public sealed class RankingModel
{
    public List<RankingItemModel> Ranking { get; set; } = [];

    public int Position { get; set; }

    public int Score { get; set; }
}

public sealed class RankingItemModel : IModel
{
    [JsonProperty("id_user")]
    public string IdUser { get; set; } = "";

    public string Nick { get; set; } = "";

    [JsonProperty("ranking_score")]
    public int RankingScore { get; set; }

    /// <summary>
    /// Explicit, so the id is reached through IModel alone.
    /// </summary>
    string IModel.Id => IdUser;
}
