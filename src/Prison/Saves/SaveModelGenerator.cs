/*
 * Builds a SaveModel from the state of the running systems, without writing it anywhere.
 * SaveService calls it with the save loaded last, turns the result into text and stores it. Only
 * the loaded prison is described anew, by the private Save overloads, one for each kind of record.
 * SaveModelLoader reads the same records back, so a value added here has to be restored there too.
 */
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Saves;

/// <summary>Writes down everything that the player has reached.</summary>
public sealed class SaveModelGenerator(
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
    /// <param name="previous">What is known of the prisons that are not loaded.</param>
    /// <param name="time">Until when the prison was played, in Unix seconds on the game server's clock.</param>
    public SaveModel GenerateSaveModel(SaveModel? previous, int time)
    {
        // A copy, so that the previous save stays as it was. With prisons A and B in it and B
        // loaded, A keeps its old record and B gets a new one.
        var prisons = new Dictionary<string, PrisonSaveModel>(previous?.Prisons.Prisons ?? []);
        if (levels.LoadedPrisonLevel is { } loaded)
        {
            prisons[loaded.Id] = Save(loaded, time);
        }

        // Review is not filled in here: SaveService adds it to the result with a "with" expression
        // before it serializes.
        return new SaveModel
        {
            Time = time,
            Prisons = new PrisonLevelsSaveModel
            {
                Prisons = prisons,
                CurrentPrisonLevelId = levels.NextPrisonLevelId,
                VisitedPrisonLevelIds = [.. levels.VisitedPrisons],
            },
            Profits = new ProfitsSaveModel { Multipliers = [.. profits.Multipliers.Select(Save)] },
            Managers = new ManagerSaveModel { HiredManagers = [.. managers.HiredManagers.Select(manager => manager.Id)] },
            GemsPayments = [.. currency.OpenPayments],
        };
    }

    /// <summary>
    /// Zones are keyed by id, so two zones with the same id would make ToDictionary throw and the
    /// save fail. Inmates without a cell are left out.
    /// </summary>
    private PrisonSaveModel Save(PrisonLevelController level, int time) => new()
    {
        Id = level.Id,
        TemplateId = level.Id,
        TimeStamp = time,
        GameTime = clock.TimeToGoOnFrom,
        Currency = currency.Save(),
        Workers = new WorkersSaveModel { Workers = [.. workers.Kinds.Select(Save)] },
        Food = new FoodSaveModel { FoodTypeSelected = (int)food.FoodSelected },
        Zones = zones.ZonesInScene.ToDictionary(zone => zone.Id, Save),
        ReformedPrisoners = level.Model.ReformedPrisonersByType.ToDictionary(count => $"{count.Key}", count => count.Value),
        Prisoners = [.. prisoners.Prisoners.Where(prisoner => prisoner.PrisonerModel.HasCellAssociated).Select(Save)],
    };

    /// <summary>
    /// Counts those who were hired, not those who were only spawned. The kind is written by name,
    /// and the loader compares that name with its own kinds, so a renamed PeopleType would lose its
    /// staff.
    /// </summary>
    private static WorkerSubSystemSaveModel Save(WorkerSubSystem kind) =>
        new() { WorkerType = $"{kind.Type}", HiredCount = kind.HiredWorkers.Count };

    private static PrisonerSaveModel Save(PrisonerController prisoner) => new()
    {
        Id = prisoner.Id,
        TemplateId = prisoner.Model.Template.Id,
        DangerType = prisoner.Danger,
        DaysInPrison = prisoner.PrisonerModel.DaysInPrison,
        CellId = prisoner.PrisonerModel.CellId,
    };

    private static ProfitsMultiplierSaveModel Save(ProfitsMultiplierController multiplier) =>
        new() { Id = multiplier.Id, ElapsedTime = multiplier.ElapsedTime, IsActive = multiplier.IsActive };

    /// <summary>
    /// The level is written as it is; the loader clamps it to the range from 0 to the template's
    /// MaxLevel.
    /// </summary>
    private static ZoneSaveModel Save(ZoneController zone) => new()
    {
        Id = zone.Id,
        TemplateId = zone.Model.Template.Id,
        Level = zone.Model.Level,
        BuildJob = zone.Build.Save(),
    };
}
