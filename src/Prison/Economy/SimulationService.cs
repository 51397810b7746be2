using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Economy;

/// <summary>Lets the loaded prison live through the time in which nobody played, hour by hour and all at once.</summary>
public sealed class SimulationService(
    TimeService time, PrisonLevelsSystem levels, ProfitsService profits, ProfitsCalculatorService calculator)
{
    /// <summary>The money is not touched; whoever asked decides what becomes of it.</summary>
    /// <param name="seconds">How long the prison was open.</param>
    public SimulationResult Simulate(int seconds)
    {
        var hours = time.ConvertRealDurationToUnifiedDuration(seconds) / UnifiedTime.Hour;
        Log.Info($"#Simulation# {hours} hours go by from {UnifiedTime.ToReadable24HoursFormat(levels.LoadedPrisonLevel!.Model.GameTime)} on");
        var result = new SimulationResult();
        for (var hour = 0; hour < hours; hour++)
        {
            result.MoneyGenerated += calculator.CalculateIncomePerHour() * profits.TotalMultiplier;
            result.MoneySpent += calculator.CalculateExpensesPerHour();
        }

        levels.Tick(seconds);
        return result;
    }
}
