using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.People.Workers;

/// <summary>What a cook or a janitor carries from the room where it is made to those who need it. Others carry nothing.</summary>
public sealed class WorkerConsumableSubController(WorkerController worker)
{
    private ConsumableController? _load;
    private ConsumableController? _destination;

    public bool IsCarrying => _load is { Quantity: > 0 };

    public ConsumableView? View => _load?.View;

    public void BindView(ConsumableView? view) =>
        _load = view is null ? null : worker.People.Consumables.Spawn(view, () => worker.Model.Template.StockCapacity);

    /// <summary>Takes as much as there is, as he can carry, and as is wanted where he brings it.</summary>
    public void Load(ConsumableController source, ConsumableController? destination)
    {
        if (_load is { } load)
        {
            var amount = Math.Min(Math.Min(load.FreeQuantity, source.Quantity), destination?.FreeQuantity ?? int.MaxValue);
            source.Remove(amount);
            load.Add(amount);
            _destination = destination;
            destination?.ReserveQuantityToAdd(amount);
        }
    }

    public void Unload(ConsumableController target)
    {
        if (_load is { } load)
        {
            target.Add(load.Quantity);
            load.Reset();
            _destination = null;
        }
    }

    public void Dispose()
    {
        if (_load is { } load)
        {
            // What he was to bring, somebody else can bring now.
            _destination?.ReserveQuantityToAdd(-load.Quantity);
            load.Reset();
            worker.People.Consumables.Despawn(load);
        }
    }
}
