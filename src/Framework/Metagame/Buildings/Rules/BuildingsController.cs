/*
 * Runs the life of a building: creation, construction, finishing, cancelling and removal. Each
 * operation first asks BuildingConditions, then checks price, resources or worker, and only then
 * changes the registry's buildings and stock; the outcome comes back as a record. Start opens a
 * timed level and Finish or CancelBuild closes it, while the instant operations go through Prepare
 * and Complete in one call. Level holds the last finished level, so the one under construction is
 * Level + 1. All times come from the registry's clock, which must be set before a call.
 */
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>
/// Creates and improves buildings. Each level is paid when its construction starts, and takes a worker, if it needs one,
/// until it is finished. What is refused changes nothing.
/// </summary>
public sealed class BuildingsController(BuildingsRegistry registry)
{
    public BuildingsRegistry Registry => registry;

    /// <summary>Menus may ask them before anybody tries to build.</summary>
    public BuildingConditions Conditions { get; } = new(registry);

    /// <summary>
    /// Works on the same registry, so Prepare can settle a building's production before its state
    /// changes.
    /// </summary>
    public BuildingsProduction Production { get; } = new(registry);

    private ResourcesWarehouse Resources => registry.Resources;

    private int Now => registry.Time;

    /// <summary>The record tells the costs, also of what is given away.</summary>
    public BuildingOperationRecord Create(string id, string templateId, bool spendResources = true)
    {
        // Past this check the id is free and the template has a usable level 0, which Add and
        // Start rely on.
        if (!Conditions.CanCreate(id, templateId, out var template, out var refusal))
        {
            return refusal;
        }

        // Waiving payment skips only this test; the worker is still needed.
        if (spendResources && !Conditions.CanBeBuiltByResources(template, 0))
        {
            return registry.Refuse(ErrorCodes.BuildingsNoResources, id, templateId);
        }

        if (template.RequiresWorker() && !IsWorkerAvailable(template.WorkerRequired))
        {
            return registry.Refuse(ErrorCodes.BuildingsWorkerNotAvailable, id, templateId);
        }

        // Nothing refuses from here on, so no half-created building can stay behind.
        var building = Add(id, templateId);
        Start(building, template, 0, spendResources);
        return registry.Succeed(building, template.CostsOf(0));
    }

    /// <summary>Needs no worker, and only the premium resource.</summary>
    public BuildingOperationRecord CreateInstantly(string id, string templateId, bool spendResources = true)
    {
        if (!Conditions.CanCreate(id, templateId, out var template, out var refusal))
        {
            return refusal;
        }

        // Covers the time and both costs of level 0, each turned into the premium resource.
        var price = CalculateCreatePremiumCost(templateId);
        if (RefusePrice(price, spendResources) is { } code)
        {
            return registry.Refuse(code, id, templateId);
        }

        var building = Add(id, templateId);
        // Prepare and Complete run back to back, so the building goes from level -1 to 0 without a
        // worker being taken.
        Prepare(building, 0);
        Complete(building);
        return registry.Succeed(building, PayPremium(price, spendResources));
    }

    /// <summary>Begins the level named, which is the next after the building's own.</summary>
    public BuildingOperationRecord Build(string id, int level, bool spendResources = true)
    {
        if (!Conditions.CanBuild(id, level, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        // Asked before the resources, the other way round than in Create: when both are lacking,
        // the worker is told here.
        if (template.RequiresWorker() && !IsWorkerAvailable(template.WorkerRequired))
        {
            return registry.Refuse(ErrorCodes.BuildingsWorkerNotAvailable, building);
        }

        if (spendResources && !Conditions.CanBeBuiltByResources(template, level))
        {
            return registry.Refuse(ErrorCodes.BuildingsNoResources, building);
        }

        Start(building, template, level, spendResources);
        // An unpaid build reports no costs, unlike Create, which lists them in either case.
        return registry.Succeed(building, spendResources ? template.CostsOf(level) : []);
    }

    /// <inheritdoc cref="CreateInstantly"/>
    public BuildingOperationRecord BuildInstantly(string id, int level, bool spendResources = true)
    {
        if (!Conditions.CanBuild(id, level, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        var price = CalculateBuildPremiumCost(id, level);
        if (RefusePrice(price, spendResources) is { } code)
        {
            return registry.Refuse(code, building);
        }

        // Settles what the old level has produced before Complete raises the level and with it the
        // rate.
        Prepare(building, level);
        Complete(building);
        var paid = PayPremium(price, spendResources);
        // The premium resource is still named when nothing was paid, with an amount of 0. The
        // experience is read after Complete, so it belongs to the level just reached.
        return registry.Succeed(building, spendResources ? paid : paid with { Amount = 0 }) with
        {
            Xp = template.ExperienceReward.AtLevel(building.Level),
        };
    }

    /// <summary>Whether the time of the next level has passed. It may be finished one second earlier, when it just ends.</summary>
    public bool CheckBuildCompletion(string id) =>
        registry.TryFind(id, out var building, out var template, out _)
        && building.Level < template.MaxLevel()
        && building.StartBuildTime + template.BuildDuration[building.Level + 1] < Now;

    /// <summary>The seconds that are left of the level named, which is the next after the building's own.</summary>
    /// <returns>-1 when there is no such building.</returns>
    public int CalculateBuildRemainingTime(string id, int level) =>
        registry.TryFind(id, out var building, out var template, out _)
            ? Math.Max(0, building.StartBuildTime + template.BuildDuration.AtLevel(level) - Now)
            : -1;

    /// <summary>
    /// Finishing happens only by a call; time passing does not raise the level by itself.
    /// </summary>
    public BuildingOperationRecord FinishBuild(string id)
    {
        if (!Conditions.IsUnderConstruction(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        // Started at 100 with a duration of 60, a level is refused at 159, with one second left,
        // and finished at 160.
        return CalculateBuildRemainingTime(id, building.Level + 1) > 0
            ? registry.Refuse(ErrorCodes.BuildingsInvalidOperation, building)
            : Finish(building, template);
    }

    /// <summary>Buys the time that is left.</summary>
    public BuildingOperationRecord FinishBuildInstantly(string id, bool spendResources = true)
    {
        if (!Conditions.IsUnderConstruction(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        // The remaining time is cut off at 0, so without this test a negative duration would look
        // like one that has run out.
        if (template.BuildDuration[building.Level + 1] < 0)
        {
            return registry.Refuse(ErrorCodes.BuildingsInvalidDefinition, building);
        }

        // Only the remaining seconds are priced, because the resource costs belong to the start of
        // the level.
        var price = CalculateFinishPremiumCost(id, building.Level + 1);
        if (RefusePrice(price, spendResources) is { } code)
        {
            return registry.Refuse(code, building);
        }

        // The payment is an argument and so is made before Finish raises the level. The record
        // names the price also when it was waived.
        return Finish(building, template, PayPremium(price, spendResources));
    }

    /// <summary>Gives the costs back, also those that nobody paid. A building that was just being created is gone.</summary>
    public BuildingOperationRecord CancelBuild(string id)
    {
        if (!Conditions.IsUnderConstruction(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        // Level has not risen during construction, so the level being given up is Level + 1.
        var costs = template.CostsOf(building.Level + 1);
        foreach (var (resource, amount) in costs)
        {
            // No capacity is looked at here; CancelWithinCapacity trims the stock after this call.
            Resources.Store(resource, amount);
        }

        building.IsBuilding = false;
        // Restarts the production clock, so that the time under construction yields nothing.
        building.LastProductionTime = Now;
        ReturnWorker(template);
        // Level -1 means that not even level 0 was finished. Destroy takes the building out
        // without remembering its template, so it no longer counts towards the limit of its kind,
        // as it would after RemoveData.
        if (building.Level < 0)
        {
            Destroy(id);
        }

        return registry.Succeed(building, costs);
    }

    /// <summary>Gives nothing back, also no worker.</summary>
    public BuildingOperationRecord Destroy(string id) =>
        registry.Buildings.Remove(id, out var building)
            ? registry.Succeed(building)
            : registry.Refuse(ErrorCodes.BuildingsInvalidInstanceId, id);

    /// <returns><see cref="ResourcesWarehouse.NoPrice"/> when there is no such template, or when a cost has no price.</returns>
    public int CalculateCreatePremiumCost(string templateId) =>
        registry.GetTemplate(templateId) is { } template ? CalculatePremiumCost(template, 0) : ResourcesWarehouse.NoPrice;

    /// <returns><see cref="ResourcesWarehouse.NoPrice"/> when there is no such building, or when a cost has no price.</returns>
    public int CalculateBuildPremiumCost(string id, int level) =>
        registry.TryFind(id, out _, out var template, out _) ? CalculatePremiumCost(template, level) : ResourcesWarehouse.NoPrice;

    /// <inheritdoc cref="CalculateBuildPremiumCost"/>
    public int CalculateFinishPremiumCost(string id, int level) =>
        CalculateBuildRemainingTime(id, level) is >= 0 and var seconds
            ? Resources.CalculateConversionToPremium(ResourcesWarehouse.TimeId, seconds)
            : ResourcesWarehouse.NoPrice;

    /// <summary>
    /// Idle workers lie in the stock like any resource: starting a timed level spends one,
    /// finishing or cancelling stores one.
    /// </summary>
    public bool IsWorkerAvailable(string workerId) => Resources.Get(workerId) > 0;

    /// <summary>
    /// Counted from the buildings and not from the stock. A building whose template is missing
    /// counts for no worker.
    /// </summary>
    public int CalculateWorkersInUse(string workerId) => registry.Buildings.Values.Count(building =>
        building.IsBuilding && registry.GetTemplate(building.TemplateId)?.WorkerRequired == workerId);

    /// <summary>Refuses when there are as many builds as workers have a home, whoever is idle.</summary>
    public BuildingOperationRecord CheckWorkersInUse(string workerId)
    {
        // The idle count only goes into the message: with 2 of 2 in use the answer is a refusal
        // even if the stock still holds one.
        var (inUse, capacity, idle) = (CalculateWorkersInUse(workerId), Production.CalculateWorkerCapacity(workerId), Resources.Get(workerId));
        var record = new BuildingOperationRecord { Time = Now, BuildingDataId = "", BuildingTemplateId = "" };
        // Built by hand because Refuse has no message for this code and would throw.
        return inUse < capacity ? record : record with
        {
            ErrorCode = ErrorCodes.BuildingsMaxWorkersUsed,
            Message = $"There are {inUse}/{capacity} workers being used, so no more workers can be used. (Workers in resources = {idle}",
        };
    }

    /// <summary>
    /// A missing price refuses even when payment is waived; too little of the premium resource
    /// refuses only when it is to be spent.
    /// </summary>
    private int? RefusePrice(int price, bool spendResources) =>
        price == ResourcesWarehouse.NoPrice ? ErrorCodes.BuildingsInvalidDefinition
        : spendResources && Resources.GetPremium() < price ? ErrorCodes.BuildingsNoResources
        : null;

    private int CalculatePremiumCost(BuildingStaticModel template, int level)
    {
        // Build time is priced like a resource, under its own id, so one conversion serves all
        // three entries.
        ResourceAmount[] costs = [new(ResourcesWarehouse.TimeId, template.BuildDuration.AtLevel(level)), .. template.CostsOf(level)];
        var prices = Array.ConvertAll(costs, cost => Resources.CalculateConversionToPremium(cost.Resource, cost.Amount));
        // The marker has to be looked for before adding, or it would be summed as if it were a
        // price.
        return prices.Contains(ResourcesWarehouse.NoPrice) ? ResourcesWarehouse.NoPrice : prices.Sum();
    }

    /// <summary>
    /// The indexer would replace a building with the same id, so CanCreate must have refused used
    /// ids before. Level -1 lets the first Complete arrive at 0.
    /// </summary>
    private BuildingDynamicModel Add(string id, string templateId) =>
        registry.Buildings[id] = new BuildingDynamicModel { Id = id, TemplateId = templateId, Level = -1 };

    /// <summary>
    /// Callers must have passed RefusePrice, since the balance is not checked here.
    /// </summary>
    private ResourceAmount PayPremium(int price, bool spendResources)
    {
        if (spendResources)
        {
            Resources.Spend(Resources.GetPremiumId(), price);
        }

        return new(Resources.GetPremiumId(), price);
    }

    /// <summary>
    /// Expects a level that CanCreate or CanBuild has accepted, as it indexes the durations
    /// directly.
    /// </summary>
    private void Start(BuildingDynamicModel building, BuildingStaticModel template, int level, bool spendResources)
    {
        // With payment waived the loop runs over nothing, yet a worker is still taken below.
        foreach (var (resource, amount) in spendResources ? template.CostsOf(level) : [])
        {
            Resources.Spend(resource, amount);
        }

        Prepare(building, level);
        // A level without duration completes at once and takes no worker. That keeps the count
        // right, because Finish, which would give one back, is not reached.
        if (template.BuildDuration[level] == 0)
        {
            Complete(building);
        }
        else if (template.RequiresWorker())
        {
            Resources.Spend(template.WorkerRequired, 1);
        }
    }

    /// <summary>What was made so far is kept; a boost ends.</summary>
    private void Prepare(BuildingDynamicModel building, int level)
    {
        // Must come before IsBuilding is set and the clock is reset: production refuses a building
        // under construction, and the elapsed time would be lost. A new building has made nothing
        // yet.
        if (level > 0)
        {
            Production.Produce(building.Id);
        }

        building.LastProductionTime = building.StartBuildTime = Now;
        building.IsBuilding = true;
        // Has to follow IsBuilding = true, which is what makes this call end the boost.
        Production.UpdateBoostState(building.Id);
    }

    private void Complete(BuildingDynamicModel building)
    {
        building.IsBuilding = false;
        // The new level produces from this moment on.
        building.LastProductionTime = Now;
        building.Level++;
    }

    private BuildingOperationRecord Finish(BuildingDynamicModel building, BuildingStaticModel template, params ResourceAmount[] paid)
    {
        Complete(building);
        ReturnWorker(template);
        // Read after Complete: going from level 0 to 1 brings entry 1 of the rewards.
        return registry.Succeed(building, paid) with { Xp = template.ExperienceReward.AtLevel(building.Level) };
    }

    /// <summary>
    /// Called only for a level that was under construction, so it matches the worker that Start
    /// took.
    /// </summary>
    private void ReturnWorker(BuildingStaticModel template)
    {
        if (template.RequiresWorker())
        {
            Resources.Store(template.WorkerRequired, 1);
        }
    }
}
