using Gatehouse.Engine.Texts;

namespace Gatehouse.Prison.Data;

/// <summary>What all people of one kind have in common in one prison.</summary>
public sealed record PeopleStaticModel
{
    public string Id { get; init; } = "";

    public PeopleType Type { get; init; }

    /// <summary>The most that can be hired.</summary>
    public int MaxAmount { get; init; }

    public int InitialAmount { get; init; }

    /// <summary>What a prisoner brings, or hiring costs.</summary>
    public double InitialMoney { get; init; }

    /// <summary>What a prisoner brings in a game hour, or the salary.</summary>
    public double HourlyMoney { get; init; }

    /// <summary>What a reformed prisoner leaves.</summary>
    public double FinalMoney { get; init; }

    public float MinViolenceFactor { get; init; }

    public float MaxViolenceFactor { get; init; }

    public float AgressiveProbability { get; init; }

    public float MaxHealth { get; init; }

    public float DetectionRange { get; init; }

    public float Dps { get; init; }

    /// <summary>The hits of one combo.</summary>
    public int Combo { get; init; }

    /// <summary>In seconds.</summary>
    public float ComboDuration { get; init; }

    public int SecurityFightPenalty { get; init; }

    public int HealthFightPenalty { get; init; }

    public int StockCapacity { get; init; }

    public string NameIconPath { get; init; } = "";

    public string NameKey => $"UI_{Type}_NAME".ToUpperInvariant();

    public string GetName(TextService texts) => texts.Get(NameKey, "UI");

    public string GetDescription(TextService texts) => texts.Get($"UI_{Type}_DESC".ToUpperInvariant(), "UI");
}
