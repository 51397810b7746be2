using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gatehouse.Prison.Data;

/// <summary>What a line can tell of a zone.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum StatType
{
    Unknown = 0,
    CapacityName = 1,
    HealthName = 2,
    HygieneName = 3,
    FunName = 4,
    SecurityName = 5,
    HungryName = 6,
    WaterName = 7,
    EnergyName = 8,
    Capacity = 9,
    Health = 10,
    Hygiene = 11,
    Fun = 12,
    Security = 13,
    Hungry = 14,
    Attack = 15,
    HP = 16,
    Detection = 17,
    Speed = 18,
    Money = 19,

    /// <summary>What the zone itself uses.</summary>
    Water = 20,
    WaterGenerated = 21,
    Energy = 22,
    EnergyGenerated = 23,
    TotalMoney = 24,

    /// <summary>What the zone uses with all that is in it.</summary>
    TotalWater = 25,
    TotalEnergy = 26,
    MoneyReward = 27,
    TotalMoneyReward = 28,

    /// <summary>What the room around the zone comes to, and what the zone's next level changes about it.</summary>
    ParentMoneyReward = 29,
    ParentEnergyReward = 30,
    ParentWaterReward = 31,
    Comfort = 32,
    ComfortName = 33,
    UsageDuration = 34,
}
