using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>How an operation on a building ended.</summary>
public sealed record BuildingOperationRecord
{
    /// <summary>On the rules' clock.</summary>
    public int Time { get; init; }

    public int ErrorCode { get; init; } = ErrorCodes.BuildingsNone;

    public bool Success => ErrorCode == ErrorCodes.BuildingsNone;

    /// <summary>Why it was refused.</summary>
    public string Message { get; init; } = "";

    public string? BuildingDataId { get; init; }

    public string? BuildingTemplateId { get; init; }

    /// <summary>What it cost or brought. What it cost stands here also when nobody had to pay.</summary>
    public IReadOnlyList<ResourceAmount> Resources { get; init; } = [];

    /// <summary>The experience that a finished level brings.</summary>
    public int Xp { get; init; }

    /// <summary>The first of <see cref="Resources"/>: what was produced, collected or paid at once.</summary>
    public int Amount => Resources.Count == 0 ? 0 : Resources[0].Amount;
}
