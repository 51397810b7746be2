using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.World;

/// <summary>What is eaten and worn in the first prison.</summary>
public sealed class SuppliesTests : IDisposable
{
    private readonly PlayedGame _game = new();
    private readonly ZonesSystem _zones;
    private readonly FoodService _food;

    public SuppliesTests() => (_zones, _food) = (_game.Get<ZonesSystem>(), _game.Get<FoodService>());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_stock_has_a_portion_for_everybody_and_keeps_room_for_what_is_on_its_way()
    {
        var room = _food.FindDinningRoomByDanger(Danger.Low)!;
        var stock = room.Consumable.ConsumableController!;
        Assert.Equal((8, 8), (stock.MaxQuantity, stock.FreeQuantity));

        stock.ReserveQuantityToAdd(6);
        stock.ReserveQuantityToAdd(6);
        Assert.Equal(0, stock.FreeQuantity);
        stock.Add(3);
        Assert.Equal((3, 0), (stock.Quantity, stock.FreeQuantity));
        stock.Add(30);
        stock.Remove(1);
        Assert.Equal((7, 1), (stock.Quantity, stock.FreeQuantity));

        BuildAll();
        Assert.Equal(24, stock.MaxQuantity);
        Assert.Equal(36, _food.Kitchen!.Consumable.ConsumableController!.MaxQuantity);
    }

    [Fact]
    public void Rations_are_paid_when_they_are_cooked_and_gone_after_the_meal()
    {
        _game.Get<TimeService>().SetGameTime(1059);
        _game.PlayHours(0.01f);
        _food.SelectFood(ConsumableType.Cloth);
        _food.SelectFood(ConsumableType.FoodMid);
        var kitchen = _food.Kitchen!.Consumable.ConsumableController!;
        kitchen.Add(5);
        var money = 0.0;
        _game.Get<CurrencyService>().MoneyAdded += amount => money += Math.Min(amount, 0);
        _game.PlayHours(0.5f);
        Assert.Equal((-5 * _food.FoodSelectedStaticModel!.MoneyCost, 5), (money, kitchen.Quantity));

        _game.PlayHours(4);
        Assert.Equal(0, kitchen.Quantity);
    }

    [Fact]
    public void Clothes_go_where_most_are_missing()
    {
        BuildAll();
        var clothes = _game.Get<ClothesService>();
        Assert.False(clothes.IsDeliveryServiceCompleted);
        clothes.OnDeliveryTimeStarts();
        var bathrooms = _zones.FindByZoneType(ZoneType.Bathroom);
        bathrooms[0].Consumable.ConsumableController!.Add(1);
        Assert.Equal(bathrooms[1], clothes.GetNextDelivery());
        bathrooms.ForEach(bathroom => bathroom.Consumable.ConsumableController!.Add(100));
        Assert.True(clothes.IsDeliveryServiceCompleted);
    }

    [Fact]
    public void Inmates_wash_and_put_on_clean_clothes_while_there_are_any()
    {
        BuildAll();
        _game.Get<TimeService>().SetGameTime(659);
        var (prisoners, cell) = (_game.Get<PrisonersSystem>(), _zones.ZonesInScene.OfType<CellController>().First());
        for (var i = 0; i < 2; i++)
        {
            var prisoner = prisoners.Create(Danger.Low)!;
            prisoners.PutIntoCell(prisoner, cell);
            prisoner.StartThinking();
        }

        ClothesService.FindBathroom(cell)!.Consumable.ConsumableController!.Add(1);
        _game.PlayHours(2);
        Assert.All(prisoners.Prisoners, prisoner => Assert.True(prisoner.PrisonerModel.HasShowered));
        Assert.Equal(1, prisoners.Prisoners.Count(prisoner => prisoner.PrisonerView!.IsDirty));
    }

    private void BuildAll()
    {
        foreach (var zone in _zones.ZonesInScene)
        {
            zone.Build.LevelUpInstantly();
        }
    }
}
