using Gatehouse.Engine.Hosts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

/// <summary>Keeps the leader boards that the game server has sent, and knows which of them are old.</summary>
public interface IRankingController
{
    IRankingModel? GetRanking(string rankingId);

    /// <summary>Whether the board is missing or too old to be shown.</summary>
    bool IsRankingExpired(string rankingId);

    /// <summary>Asks for new boards. The server decides which ones it sends.</summary>
    void RefreshRanking(string rankingId, Action? successCallback = null, Action? errorCallback = null);
}

public sealed class RankingController(IJsonSystem json, RankingSettings settings, CallFactory callFactory, IClock clock)
    : RankingController<RankingModel>(json, settings, callFactory, clock);

/// <inheritdoc/>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public abstract class RankingController<T>(IJsonSystem json, RankingSettings settings, CallFactory callFactory, IClock clock) : IRankingController
    where T : IRankingModel
{
    private readonly Dictionary<string, T> _rankings = [];
    private readonly Dictionary<string, double> _refreshTimes = [];

    /// <summary>A board that is assigned replaces the one of its name; the others stay.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, T> Rankings
    {
        get => _rankings;
        set
        {
            foreach (var id in value.Keys)
            {
                _rankings.Remove(id);
                _refreshTimes[id] = clock.RealTime;
            }

            json.PopulateDictionary(_rankings, value);
        }
    }

    public IRankingModel? GetRanking(string rankingId) => _rankings.GetValueOrDefault(rankingId);

    public bool IsRankingExpired(string rankingId) =>
        !_refreshTimes.TryGetValue(rankingId, out var refreshed) || clock.RealTime - refreshed >= settings.ExpirationDuration;

    public void RefreshRanking(string rankingId, Action? successCallback = null, Action? errorCallback = null) =>
        callFactory.Create<CallRefreshRanking>()?.Call(_ => successCallback?.Invoke(), _ => errorCallback?.Invoke());
}

public sealed record RankingSettings
{
    /// <summary>Seconds after which a board is old.</summary>
    public float ExpirationDuration { get; init; } = 1800;
}
