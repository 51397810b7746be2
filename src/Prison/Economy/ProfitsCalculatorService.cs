using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Economy;

/// <summary>Adds up what the loaded prison takes in and spends in a game hour, before anything multiplies it.</summary>
public sealed class ProfitsCalculatorService(ZonesSystem zones, PeopleSystem people, PrisonLevelsSystem levels)
{
    public double CalculateIncomePerHour() =>
        CalculatePrisonBaseIncomePerHour() + CalculateCellsIncomePerHour() + CalculatePrisonersIncomePerHour();

    public double CalculatePrisonBaseIncomePerHour() => levels.LoadedPrisonLevel?.Model.StaticModel.BaseHourlyMoney ?? 0;

    public double CalculateCellsIncomePerHour() => SumOverCells(CalculateIncomeFromZone);

    public double CalculatePrisonersIncomePerHour() => SumOverCells(cell =>
        cell.Prisoners.Count * (people.FindStaticModel(cell.DangerType.ToPeopleType())?.HourlyMoney ?? 0));

    /// <summary>What the staff costs.</summary>
    public double CalculateExpensesPerHour()
    {
        var expenses = 0.0;
        foreach (var person in people.PeopleInScene)
        {
            // Whoever leaves in this frame has no body any more.
            expenses += person is { View: not null, Model.Type: > PeopleType.PrisonerHigh } ? person.Model.Template.HourlyMoney : 0;
        }

        return expenses;
    }

    /// <summary>What a cell and its furniture bring by those who live in it. Sectors and blocks have the sum of their cells.</summary>
    public double CalculateIncomeFromZone(ZoneController zone)
    {
        if (zone is CellController cell)
        {
            var reward = RewardOf(cell);
            foreach (var piece in cell.Hierarchy.Children)
            {
                reward += piece.IsBuilt ? RewardOf(piece) : 0;
            }

            return reward * cell.Prisoners.Count;
        }

        return zone.IsWing ? zone.Hierarchy.Children.Sum(CalculateIncomeFromZone) : 0;
    }

    private static double RewardOf(ZoneController zone) => zone.Model.Template.MoneyReward.At(zone.Model.Level);

    private double SumOverCells(Func<CellController, double> income)
    {
        var sum = 0.0;
        foreach (var zone in zones.ZonesInScene)
        {
            sum += zone is CellController { IsBuilt: true } cell ? income(cell) : 0;
        }

        return sum;
    }
}
