using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>A stock of one kind of consumable, in a room or with somebody who carries it.</summary>
public sealed class ConsumableController(ConsumableView view, Func<int> capacity, string[] hours, ScheduleService schedule)
{
    private int _onItsWay;

    public ConsumableType Type { get; internal set; } = view.ConsumableType;

    public ConsumableView View => view;

    public int Quantity { get; private set; }

    public int MaxQuantity => capacity();

    /// <summary>The room that is left when everything has come that is on its way.</summary>
    public int FreeQuantity => MaxQuantity - Quantity - _onItsWay;

    /// <summary>Keeps room for what somebody brings, so that others go elsewhere.</summary>
    public void ReserveQuantityToAdd(int quantity) => SetOnItsWay(_onItsWay + quantity);

    public void Add(int quantity)
    {
        SetQuantity(Quantity + quantity);
        SetOnItsWay(_onItsWay - quantity);
    }

    public void Remove(int quantity) => SetQuantity(Quantity - quantity);

    /// <summary>What is left goes, and nothing is on its way any more.</summary>
    public void Reset()
    {
        _onItsWay = 0;
        SetQuantity(0);
    }

    public void RefreshView() =>
        view.Refresh(Quantity, MaxQuantity, hours.Length == 0 ? Quantity > 0 : Array.Exists(hours, schedule.IsLaunched));

    private void SetQuantity(int quantity)
    {
        Quantity = Math.Clamp(quantity, 0, MaxQuantity);
        RefreshView();
    }

    private void SetOnItsWay(int quantity) => _onItsWay = Math.Clamp(quantity, 0, Math.Max(0, MaxQuantity - Quantity));
}
