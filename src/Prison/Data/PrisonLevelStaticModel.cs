using Gatehouse.Engine.Texts;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Data;

/// <summary>One prison of the chain. Lists have one entry for each danger.</summary>
public sealed record PrisonLevelStaticModel
{
    public string Id { get; init; } = "";

    [JsonProperty("scene")]
    public string SceneName { get; init; } = "";

    /// <summary>The fewest prisoners that one bus brings.</summary>
    [JsonProperty("min_prisoners_bus")]
    public int MinPrisonerBus { get; init; }

    [JsonProperty("max_prisoners_bus")]
    public int MaxPrisonerBus { get; init; }

    /// <summary>In game days.</summary>
    [JsonProperty("sentence_days")]
    public int[] SentenceDays { get; init; } = [];

    /// <summary>In game hours.</summary>
    [JsonProperty("isolation_hours")]
    public int[] IsolationHours { get; init; } = [];

    [JsonProperty("base_hourly_money")]
    public double BaseHourlyMoney { get; init; }

    [JsonProperty("initial_money")]
    public double InitialMoney { get; init; }

    /// <summary>The points that the prison named below needs before this one opens.</summary>
    [JsonProperty("prisoners_required")]
    public uint PrisonersRequired { get; init; }

    [JsonProperty("prison_required")]
    public string PrisonRequiredId { get; init; } = "";

    /// <summary>The points of all prisons together that open this one.</summary>
    [JsonProperty("total_prisoners_required")]
    public uint TotalPrisonersRequired { get; init; }

    public static string GetName(string id, TextService texts) => texts.Get($"UI_{id}_NAME", "UI");

    public string GetPrisonName(TextService texts) => GetName(Id, texts);

    public string GetPrisonDescription(TextService texts) => texts.Get($"UI_{Id}_DESC", "UI");
}
