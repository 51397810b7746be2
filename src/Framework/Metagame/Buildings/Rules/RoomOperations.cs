namespace Gatehouse.Framework.Metagame.Buildings.Rules;

/// <summary>For games that send people to work: a room is a building that makes more with workers in it.</summary>
public static class RoomOperations
{
    /// <summary>For rooms with a storage of their own.</summary>
    /// <returns>How much more lies in the room. -1 when there is no such room.</returns>
    public static int ProduceResources(BuildingsController? rules, string? building, IReadOnlyList<Worker>? workers) =>
        Produce(rules, building, workers, (production, id) => production.ProduceResources(id));

    /// <summary>For rooms that share their storage with the stock.</summary>
    /// <inheritdoc cref="ProduceResources"/>
    public static int ProduceResourcesCombined(BuildingsController? rules, string? building, IReadOnlyList<Worker>? workers) =>
        Produce(rules, building, workers, (production, id) => production.ProduceCombinedResources(id));

    private static int Produce(
        BuildingsController? rules,
        string? id,
        IReadOnlyList<Worker>? workers,
        Func<BuildingsProduction, string, BuildingOperationRecord> produce)
    {
        if (rules is null || id is null || workers is null)
        {
            return 0;
        }

        if (!rules.Registry.TryFind(id, out var room, out var template, out _))
        {
            return -1;
        }

        var before = room.StoredResources;
        var gained = produce(rules.Production, id).Amount;
        if (gained > 0)
        {
            var bonus = (int)(workers.Sum(worker => worker.ProductionBoostFactor) * gained);
            room.StoredResources = Math.Min(template.ResourceStorage.AtLevel(room.Level), room.StoredResources + bonus);
        }

        return room.StoredResources - before;
    }
}
