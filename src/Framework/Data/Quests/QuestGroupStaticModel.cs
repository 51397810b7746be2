using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>Quests that run together. Dates are Unix seconds.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record QuestGroupStaticModel
{
    public string Id { get; init; } = "";

    public int StartDate { get; init; }

    public int EndDate { get; init; }

    public bool ActiveOnRegister { get; init; }

    /// <summary>How many of the quests run at once.</summary>
    public int ActiveQuests { get; init; }

    public string Manager { get; init; } = "";

    public string[] Quests { get; init; } = [];

    public string ManagerParameter { get; init; } = "";
}
