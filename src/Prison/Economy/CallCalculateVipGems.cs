using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Economy;

/// <summary>Asks how many gems the booster brings, or takes them.</summary>
public sealed class CallCalculateVipGems() : CallOnPlayer("/User/DroneKill")
{
    public bool Claim { set => AddParameter("claim", value); }

    [JsonProperty]
    public int PrizeGems { get; private set; }
}
