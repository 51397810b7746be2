using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>
/// What finished buildings make and store. Nothing happens between two calls: each one turns the time since the building's
/// production clock into whole units, and leaves the rest as time.
/// </summary>
public sealed class BuildingsProduction(BuildingsRegistry registry)
{
    private const double Hour = 3600;

    /// <summary>Keeps a whole second whole that a division has left a hair short.</summary>
    private const double Hair = 1e-6;

    private int Now => registry.Time;

    /// <summary>Of a rate in units an hour.</summary>
    public static double CalculateRegularProduction(double production, int lastCollectionTime, int currentTime) =>
        (currentTime - lastCollectionTime) * production / Hour;

    /// <summary>What a boost adds. It counts by its time, also when it has ended since.</summary>
    public static double CalculateBoostedProduction(
        double production, int lastCollectionTime, int boostStartTime, int boostDuration, double boostFactor, int currentTime)
    {
        var boostEnd = boostStartTime + boostDuration;
        var overlap = Math.Min(currentTime, boostEnd) - Math.Max(boostStartTime, lastCollectionTime);
        return overlap >= 1 ? (boostFactor - 1) * (overlap * production / Hour) : 0;
    }

    public static double CalculateProduction(
        double production, int lastCollectionTime, int boostStartTime, int boostDuration, double boostFactor, int currentTime) =>
        CalculateRegularProduction(production, lastCollectionTime, currentTime)
        + CalculateBoostedProduction(production, lastCollectionTime, boostStartTime, boostDuration, boostFactor, currentTime);

    /// <summary>Produces by the rule that the building's template follows.</summary>
    public BuildingOperationRecord Produce(string id) =>
        registry.GetData(id) is { } building && registry.GetTemplate(building.TemplateId) is { ProduceWhenFull: false }
            ? ProduceCombinedResources(id)
            : ProduceResources(id);

    /// <summary>For buildings with a storage of their own.</summary>
    public BuildingOperationRecord ProduceResources(string id)
    {
        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        if (!template.ProduceWhenFull)
        {
            return registry.Refuse(ErrorCodes.BuildingsInvalidOperation, building);
        }

        if (!IsFinished(building))
        {
            return registry.Refuse(ErrorCodes.BuildingStateInvalid, building);
        }

        var room = template.ResourceStorage.AtLevel(building.Level) - building.StoredResources;
        return Produce(building, template, room);
    }

    /// <summary>For buildings that share their storage with the stock.</summary>
    public BuildingOperationRecord ProduceCombinedResources(string id)
    {
        if (registry.GetData(id) is { } unfinished && !IsFinished(unfinished))
        {
            return registry.Refuse(ErrorCodes.BuildingStateInvalid, unfinished);
        }

        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        if (template.ResourceProduction.AtLevel(building.Level) > 0 && template.ProduceWhenFull)
        {
            return registry.Refuse(ErrorCodes.BuildingsInvalidOperation, building);
        }

        var room = template.ResourceStorage.AtLevel(building.Level)
            - registry.Resources.Get(template.ResourceProduced.AtLevel(building.Level))
            - building.StoredResources;
        return Produce(building, template, room);
    }

    /// <summary>Forgets what has been made since the last production.</summary>
    public BuildingOperationRecord UpdateLastProductionTime(string id)
    {
        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        var rate = template.ResourceProduction.AtLevel(building.Level);
        if (rate <= 0)
        {
            return registry.Refuse(ErrorCodes.BuildingsNoProduction, building);
        }

        building.LastProductionTime = Now;
        return Succeed(building, template, rate);
    }

    /// <summary>Moves what lies in the building to the stock. A full building only begins anew when it is emptied.</summary>
    public BuildingOperationRecord CollectResources(string id)
    {
        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        var resource = template.ResourceProduced.AtLevel(building.Level);
        var amount = building.StoredResources;
        var filled = amount + (template.ProduceWhenFull ? 0 : registry.Resources.Get(resource));
        if (filled >= template.ResourceStorage.AtLevel(building.Level))
        {
            building.LastProductionTime = Now;
        }

        building.StoredResources = 0;
        registry.Resources.Store(resource, amount);
        return Succeed(building, template, amount);
    }

    /// <summary>Takes away what lies in the building, as far as there is so much.</summary>
    public BuildingOperationRecord RemoveResources(string id, int amount)
    {
        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        var removed = Math.Max(0, Math.Min(building.StoredResources, amount));
        building.StoredResources -= removed;
        return Succeed(building, template, -removed);
    }

    /// <summary>What the storage buildings hold together.</summary>
    public int CalculateMaxCapacity(string resource) =>
        SumStorage(resource, (building, template) => template.ResourceProduction.AtLevel(building.Level) == 0);

    /// <summary>How many workers the finished buildings house.</summary>
    public int CalculateWorkerCapacity(string workerId) => SumStorage(workerId, (_, _) => true);

    /// <summary>What lies in the buildings, waiting to be collected.</summary>
    public int CalculateCurrentAmount(string resource) => registry.Buildings.Values
        .Where(building => registry.GetTemplate(building.TemplateId)?.ResourceProduced.AtLevel(building.Level) == resource)
        .Sum(building => building.StoredResources);

    public BuildingOperationRecord BoostProduction(string id)
    {
        if (!registry.TryFind(id, out var building, out var template, out var refusal))
        {
            return refusal;
        }

        if (UpdateBoostState(id))
        {
            return registry.Refuse(ErrorCodes.BuildingsInvalidOperation, building);
        }

        if (!IsFinished(building))
        {
            return registry.Refuse(ErrorCodes.BuildingStateInvalid, building);
        }

        var price = new ResourceAmount(registry.Resources.GetPremiumId(), template.BoostCost.AtLevel(building.Level));
        if (registry.Resources.GetPremium() < price.Amount)
        {
            return registry.Refuse(ErrorCodes.BuildingsNoResources, building);
        }

        registry.Resources.Spend(price.Resource, price.Amount);
        building.IsBoosted = true;
        building.BoostStartTime = Now;
        return registry.Succeed(building, price);
    }

    /// <summary>In seconds.</summary>
    public int CalculateRemainingBoostTime(string id) =>
        registry.TryFind(id, out var building, out var template, out _)
            ? Math.Max(0, building.BoostStartTime + template.BoostDuration - Now)
            : 0;

    /// <summary>Ends a boost whose time is over, or whose building is under construction.</summary>
    /// <returns>Whether one still runs.</returns>
    public bool UpdateBoostState(string id)
    {
        if (!registry.TryFind(id, out var building, out var template, out _))
        {
            return false;
        }

        building.IsBoosted &= building.BoostStartTime + template.BoostDuration >= Now && !building.IsBuilding;
        return building.IsBoosted;
    }

    private static bool IsFinished(BuildingDynamicModel building) => building is { IsBuilding: false, Level: >= 0 };

    /// <summary>There may be less than no room, when there is too much already.</summary>
    private BuildingOperationRecord Produce(BuildingDynamicModel building, BuildingStaticModel template, int room)
    {
        var rate = template.ResourceProduction.AtLevel(building.Level);
        if (rate <= 0)
        {
            return registry.Refuse(ErrorCodes.BuildingsNoProduction, building);
        }

        var elapsed = Now - building.LastProductionTime;
        var regular = CalculateRegularProduction(rate, building.LastProductionTime, Now);
        var total = CalculateProduction(
            rate, building.LastProductionTime, building.BoostStartTime, template.BoostDuration, template.BoostFactor, Now);
        if (total <= 0)
        {
            return Succeed(building, template, 0);
        }

        var gain = Math.Min((int)total, room);
        if (gain > 0 || template.ProduceWhenFull)
        {
            building.StoredResources += gain;
        }

        if (gain > 0)
        {
            // Boosted units take less time: turned back at the plain rate, their seconds would count twice.
            var rest = Math.Floor(((total - gain) * Math.Ceiling(Hour / rate)) + Hair);
            if (total > regular)
            {
                rest = Math.Min(rest, Math.Floor((elapsed * (total - gain) / total) + Hair));
            }

            building.LastProductionTime = Now - (int)Math.Min(rest, elapsed);
        }

        UpdateBoostState(building.Id);
        return Succeed(building, template, gain);
    }

    private BuildingOperationRecord Succeed(BuildingDynamicModel building, BuildingStaticModel template, int amount) =>
        registry.Succeed(building, new ResourceAmount(template.ResourceProduced.AtLevel(building.Level), amount));

    private int SumStorage(string resource, Func<BuildingDynamicModel, BuildingStaticModel, bool> counts)
    {
        var sum = 0;
        foreach (var building in registry.Buildings.Values.Where(building => building.Level >= 0))
        {
            if (registry.GetTemplate(building.TemplateId) is { } template
                && template.ResourceProduced.AtLevel(building.Level) == resource
                && counts(building, template))
            {
                sum += template.ResourceStorage.AtLevel(building.Level);
            }
        }

        return sum;
    }
}
