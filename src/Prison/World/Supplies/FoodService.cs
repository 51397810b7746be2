using Gatehouse.Prison.Data;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Feeds the prison: one kitchen cooks for the dining room of each danger, and everybody gets the same ration.</summary>
public sealed class FoodService(ZonesSystem zones, ConsumablesSystem consumables, CurrencyService currency, ScheduleService schedule)
{
    private int _rationsPaid;

    /// <summary>There will be something else to eat.</summary>
    public event Action? FoodChanged;

    /// <summary>What the player has chosen to cook.</summary>
    public ConsumableType FoodSelected { get; private set; } = ConsumableType.FoodLow;

    public ConsumableStaticModel? FoodSelectedStaticModel => consumables.FindStaticModel(FoodSelected);

    /// <summary>What is in the pots stays what it is.</summary>
    public bool IsCooking => schedule.IsLaunched(Activities.Cook);

    public ZoneController? Kitchen => zones.FindFirstByZoneType(ZoneType.Kitchen);

    private IEnumerable<ConsumableController> Stocks => consumables.Consumables.Where(static stock => stock.Type.IsFood());

    /// <summary>A new prison begins with the plainest ration, and with none that is paid.</summary>
    public void Initialize()
    {
        _rationsPaid = 0;
        SelectFood(ConsumableType.FoodLow);
    }

    /// <summary>The one that serves; a second one for the same danger takes no part in the meals.</summary>
    public DinningRoomController? FindDinningRoomByDanger(Danger danger)
    {
        foreach (var zone in zones.ZonesInScene)
        {
            if (zone is DinningRoomController room && room.DangerType == danger)
            {
                return room;
            }
        }

        return null;
    }

    public IEnumerable<DinningRoomController> FindDinningRooms() =>
        Enum.GetValues<Danger>().Select(FindDinningRoomByDanger).OfType<DinningRoomController>();

    /// <summary>Changes also what is cooked already.</summary>
    public void SelectFood(ConsumableType type)
    {
        if (type.IsFood())
        {
            FoodSelected = type;
            foreach (var stock in Stocks)
            {
                stock.Type = type;
            }

            FoodChanged?.Invoke();
        }
    }

    /// <summary>Puts another ration on the menu, if the player can pay one at least and nobody cooks right now.</summary>
    public bool TrySelectFood(ConsumableType type)
    {
        if (IsCooking || consumables.FindStaticModel(type) is not { } ration || !currency.CanAffordMoneyPrice(ration.MoneyCost))
        {
            return false;
        }

        SelectFood(type);
        return true;
    }

    public void OnEatTimeStarts()
    {
        foreach (var room in FindDinningRooms())
        {
            room.Queue?.Open();
        }
    }

    /// <summary>Pays for one ration at once, as <see cref="OnCookTimeEnds"/> does for the others.</summary>
    public void PayFoodRation()
    {
        _rationsPaid++;
        Pay(1);
    }

    /// <summary>Pays for all that was cooked, also with money that isn't there.</summary>
    public void OnCookTimeEnds()
    {
        Pay(Math.Max(0, Stocks.Sum(static stock => stock.Quantity) - _rationsPaid));
        _rationsPaid = 0;
    }

    /// <summary>Whoever still waits goes away, and what is left over too.</summary>
    public void OnEatTimeEnds()
    {
        foreach (var room in FindDinningRooms())
        {
            room.Queue?.Close();
            room.Consumable.ConsumableController?.Reset();
        }

        Kitchen?.Consumable.ConsumableController?.Reset();
    }

    private void Pay(int rations) => currency.AddMoney(-(FoodSelectedStaticModel?.MoneyCost ?? 0) * rations);
}
