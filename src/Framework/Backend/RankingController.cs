using Gatehouse.Engine;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

/// <summary>Keeps the leader boards that the game server has sent, and knows which of them are old.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class RankingController(RankingSettings settings, WebCallJsonEngine server, IClock clock)
{
    private readonly Dictionary<string, RankingModel> _rankings = [];
    private readonly Dictionary<string, double> _refreshTimes = [];

    /// <summary>A board that is assigned replaces the one of its name; the others stay.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, RankingModel> Rankings
    {
        get => _rankings;
        set
        {
            foreach (var (id, ranking) in value)
            {
                (_rankings[id], _refreshTimes[id]) = (ranking, clock.RealTime);
            }
        }
    }

    public RankingModel? GetRanking(string rankingId) => _rankings.GetValueOrDefault(rankingId);

    /// <summary>Whether the board is missing or too old to be shown.</summary>
    public bool IsRankingExpired(string rankingId) =>
        !_refreshTimes.TryGetValue(rankingId, out var refreshed) || clock.RealTime - refreshed >= settings.ExpirationDuration;

    /// <summary>Asks for new boards. The server decides which ones it sends.</summary>
    public Task<CallRefreshRanking> RefreshRanking(IWaitOwner owner) => server.Send(new CallRefreshRanking(), owner);
}

public sealed class CallRefreshRanking() : CallWithSession("/User/RefreshRanking")
{
    [Inject, JsonProperty]
    public RankingController RankingData { get; private set; } = null!;
}

public sealed record RankingSettings
{
    /// <summary>Seconds after which a board is old.</summary>
    public float ExpirationDuration { get; init; } = 1800;
}
