namespace Gatehouse.Prison.Economy;

/// <summary>What came of the time in which nobody played.</summary>
public sealed record SimulationResult
{
    public double MoneyGenerated { get; set; }

    public double MoneySpent { get; set; }

    public double MoneyBalance => MoneyGenerated - MoneySpent;
}
