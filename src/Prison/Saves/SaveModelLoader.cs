using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Saves;

/// <summary>Brings back what a save holds.</summary>
public sealed class SaveModelLoader(
    PrisonLevelsSystem levels,
    ZonesSystem zones,
    PrisonersSystem prisoners,
    WorkersSystem workers,
    FoodService food,
    CurrencyService currency,
    TimeService clock,
    ProfitsService profits,
    ManagerSystem managers)
{
    /// <summary>What is known of every prison, whether it is loaded or not.</summary>
    public void LoadLevels(PrisonLevelsSaveModel saved)
    {
        foreach (var (id, record) in saved.Prisons)
        {
            if (levels.Find(id)?.Model is { } level)
            {
                (level.TimeStamp, level.GameTime) = (record.TimeStamp, record.GameTime);
                foreach (var danger in Enum.GetValues<Danger>())
                {
                    level.ReformedPrisonersByType[danger] = record.ReformedPrisoners.GetValueOrDefault($"{danger}");
                }
            }
        }

        saved.VisitedPrisonLevelIds.ForEach(levels.MarkAsVisited);
        levels.CurrentPrisonLevelId = saved.CurrentPrisonLevelId;
    }

    /// <summary>What belongs to all prisons together.</summary>
    public void LoadEconomy(SaveModel saved)
    {
        foreach (var multiplier in saved.Profits.Multipliers)
        {
            profits.Find(multiplier.Id)?.Load(multiplier.ElapsedTime, multiplier.IsActive);
        }

        profits.RefreshProfits();
        saved.Managers.HiredManagers.ForEach(managers.Hire);
        currency.Settle(saved.GemsPayments);
    }

    /// <summary>The prison that was just loaded, as it was left.</summary>
    public void LoadPrison(PrisonSaveModel saved)
    {
        // Parents come first: what stands in a zone that isn't built is not there.
        foreach (var zone in zones.ZonesInScene)
        {
            if (saved.Zones.GetValueOrDefault(zone.Id) is { } record)
            {
                zone.Load(Math.Clamp(record.Level, 0, zone.Model.Template.MaxLevel), record.BuildJob);
            }
        }

        currency.Load(saved.Currency);
        currency.AddMoney(currency.MoneyPending);
        currency.MoneyPending = 0;
        saved.Workers.Workers.ForEach(Load);
        food.SelectFood((ConsumableType)saved.Food.FoodTypeSelected);
        saved.Prisoners.ForEach(Load);
        clock.SetGameTime(saved.GameTime);
    }

    private void Load(WorkerSubSystemSaveModel saved)
    {
        // Not even a damaged save brings more people than can walk about.
        if (workers.Kinds.FirstOrDefault(kind => $"{kind.Type}" == saved.WorkerType) is { } kind)
        {
            workers.Hire(kind.Type, Math.Min(saved.HiredCount, UnitWalkSystem.MaxSimultaneousPeople));
        }
    }

    /// <summary>Whoever has lost his cell asks for another one. The others are as dangerous as their wing, or nobody there would feed them.</summary>
    private void Load(PrisonerSaveModel saved)
    {
        var cell = zones.Find(saved.CellId) as CellController;
        if (prisoners.Create(cell?.DangerType ?? saved.DangerType) is { } prisoner)
        {
            prisoner.PrisonerModel.DaysInPrison = saved.DaysInPrison;
            if (cell is not null)
            {
                prisoners.PutIntoCell(prisoner, cell);
            }

            prisoner.StartThinking();
        }
    }
}
