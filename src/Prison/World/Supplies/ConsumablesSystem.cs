using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Knows all stocks of consumables in the loaded prison.</summary>
public sealed class ConsumablesSystem(PrisonGameStaticModel gameData, ScheduleService schedule)
{
    private readonly List<ConsumableController> _consumables = [];

    /// <summary>Supplies cost and do something else in each prison.</summary>
    public string PrisonId { get; set; } = "";

    public IReadOnlyList<ConsumableController> Consumables => _consumables;

    /// <param name="view">Shows how much there is.</param>
    /// <param name="capacity">How much there is room for; it changes as the prison grows.</param>
    /// <param name="hours">The activities during which the stock is of interest; without any, it is while it holds something.</param>
    public ConsumableController Spawn(ConsumableView view, Func<int> capacity, params string[] hours)
    {
        var stock = new ConsumableController(view, capacity, hours, schedule);
        _consumables.Add(stock);
        return stock;
    }

    public void Despawn(ConsumableController stock) => _consumables.Remove(stock);

    /// <summary>What the designers set for that supply in the loaded prison.</summary>
    public ConsumableStaticModel? FindStaticModel(ConsumableType type) =>
        gameData.Consumables.Find($"{PrisonId}_{type.ToString().ToUpperInvariant()}");

    /// <summary>Shows the signs of those stocks that are of interest now.</summary>
    public void RefreshViews() => _consumables.ForEach(static stock => stock.RefreshView());
}
