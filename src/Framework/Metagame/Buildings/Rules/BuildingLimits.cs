namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>What the game and its server add to the rules: there is room for so much of each resource.</summary>
public static class BuildingLimits
{
    public static int GetMaxCapacity(this BuildingsController rules, string resource) => Math.Max(
        rules.Production.CalculateMaxCapacity(resource),
        rules.Registry.Resources.Definitions.GetValueOrDefault(resource)?.MinWarehouseCapacity ?? 0);

    /// <summary>Gives the costs back as far as there is room for them. The record tells what has come back.</summary>
    public static BuildingOperationRecord CancelWithinCapacity(this BuildingsController rules, string id)
    {
        var stock = rules.Registry.Resources;
        var before = stock.Definitions.Keys.ToDictionary(resource => resource, stock.Get);
        var record = rules.CancelBuild(id);
        var refunds = new List<ResourceAmount>();
        foreach (var resource in record.Resources.Select(refund => refund.Resource).Distinct().Where(before.ContainsKey))
        {
            var had = before[resource];
            stock.Set(resource, Math.Max(had, Math.Min(stock.Get(resource), rules.GetMaxCapacity(resource))));
            refunds.Add(new ResourceAmount(resource, stock.Get(resource) - had));
        }

        return record with { Resources = refunds };
    }
}
