/*
 * Asks the server for fresh leader boards, which the reply writes into the injected ranking
 * controller.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Rankings;

public sealed class CallRefreshRanking() : CallWithSession("/User/RefreshRanking")
{
    [Inject, JsonProperty]
    public IRankingController RankingData { get; private set; } = null!;
}
