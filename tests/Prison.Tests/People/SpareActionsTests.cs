/*
 * Enters single actions by hand on people of a running prison and checks what each leaves behind.
 * Find picks a worker from the scene, and Do gives the action its services and enters it on that
 * person's state machine; the test then reads his slot, the stock, the money or the sign. The
 * steps of a test share one game, so a slot is freed before an action that should choose one, and
 * stock is reset before it is counted.
 */
using Autofac;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Prisoners.Actions;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.People.Workers.Actions;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Xunit;

namespace Gatehouse.Prison.Tests.People;

/// <summary>What people could do if somebody drew it into their machines. No machine of the game asks for it.</summary>
public sealed class SpareActionsTests : IDisposable
{
    private readonly PlayedGame _game = new("PRISON_00");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Staff_finds_its_places()
    {
        var (cook, janitor) = (Find(PeopleType.Chef), Find(PeopleType.Janitor));
        // He gives up the slot he holds, so that the one read below can only come from the action.
        cook.Slots.FreeSlot();
        Do(cook, new GoToRandomChefSlot());
        Assert.Equal((SlotType.Chef, ZoneType.Kitchen), (cook.Slots.Slot!.Type, cook.Slots.Slot.OwnerZone.ZoneType));

        cook.Slots.FreeSlot();
        cook.Slots.ResetLastSlot();
        Do(cook, new SearchFreeKitchenSlot { SlotType = SlotType.Chef });
        Assert.Equal(SlotType.Chef, cook.Slots.Slot?.Type);

        janitor.Slots.FreeSlot();
        Do(janitor, new AssignRandomIdleSlotInMaintenance());
        Assert.Equal(ZoneType.Maintenance, janitor.Slots.Slot?.OwnerZone.ZoneType);

        janitor.Slots.FreeSlot();
        Do(janitor, new SearchFreeLaundrySlot { SlotType = SlotType.Janitor });
        Assert.Equal(SlotType.Janitor, janitor.Slots.Slot?.Type);
    }

    [Fact]
    public void A_ration_is_paid_once()
    {
        // What was paid in one prison was not cooked in the next.
        Do(Find(PeopleType.Chef), new PayFoodRation());
        _game.Travel("PRISON_01");
        var (food, money) = (_game.Get<FoodService>(), _game.Get<CurrencyService>());
        var kitchen = food.Kitchen!.Consumable.ConsumableController!;
        // The dining rooms are reset together with the kitchen, so that food left over in either
        // cannot change the bill for the three added below.
        foreach (var room in food.FindDinningRooms().Append(food.Kitchen))
        {
            room.Consumable.ConsumableController?.Reset();
        }

        kitchen.Add(3);
        var (before, price) = (money.Money, food.FoodSelectedStaticModel!.MoneyCost);
        Do(Find(PeopleType.Chef), new PayFoodRation());
        Assert.Equal(before - price, money.Money, 6);
        // The ration paid in advance counts towards the whole. With 3 in the kitchen, one price is
        // gone already and the end of cooking takes two more, so the sum is 3 prices and not 4.
        food.OnCookTimeEnds();
        Assert.Equal(before - (3 * price), money.Money, 6);
    }

    [Fact]
    public void An_inmate_takes_a_counter_only_where_somebody_serves()
    {
        var inmate = _game.Get<PrisonersSystem>().Prisoners[0];
        inmate.Slots.FreeSlot();
        Do(inmate, new AssignDinningRoomServeSlot());
        // Both ends are right: no slot at all, or a prisoner's slot that depends on a person being
        // in another.
        Assert.True(inmate.Slots.Slot is null or { Type: SlotType.Prisoner, IsPersonInSlotDependency: true });
    }

    [Fact]
    public void What_a_cook_hides_shows_again_with_his_next_load()
    {
        var (cook, kitchen) = (Find(PeopleType.Chef), _game.Get<FoodService>().Kitchen!.Consumable.ConsumableController!);
        var sign = cook.Consumable.View!.Object.Find("Sign")!;
        kitchen.Add(2);
        cook.Consumable.Load(kitchen, null);
        Assert.True(sign.Active);
        Do(cook, new HideConsumableView());
        Assert.False(sign.Active);

        cook.Consumable.Unload(kitchen);
        cook.Consumable.Load(kitchen, null);
        Assert.True(sign.Active);
    }

    /// <summary>
    /// First throws when the scene has no worker of that kind, so a test stops here and not later
    /// on a null.
    /// </summary>
    private WorkerController Find(PeopleType kind) =>
        _game.Get<PeopleSystem>().PeopleInScene.OfType<WorkerController>().First(person => person.Model.Type == kind);

    private void Do(PeopleController person, StateAction action)
    {
        // The action was made with new, so it has none of its services until Inject has run;
        // OnEnter must come after it. No time is played here, so a test sees only what happens on
        // entering.
        _game.Get<IComponentContext>().Inject(action);
        action.OnEnter(person.View!.Object.Get<StateMachine>()!);
    }
}
