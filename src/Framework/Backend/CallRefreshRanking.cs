using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

public sealed class CallRefreshRanking() : CallWithSession("/User/RefreshRanking")
{
    [Inject, JsonProperty]
    public IRankingController RankingData { get; private set; } = null!;
}
