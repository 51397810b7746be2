/*
 * Watches food, clothes and dirt in a running prison. A test usually sets the clock with GoTo,
 * changes stocks, staff or inmates, lets hours pass with PlayHours and then looks at what people
 * did by themselves. StockOf gives the stock of a room, and KeepStaff cuts a trade down to a
 * number. The clock must be set before the hours are played, because the timetable decides who
 * eats, washes or works.
 */
using System.Numerics;
using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.World;

/// <summary>What is eaten, worn and swept in a prison with all its staff.</summary>
public sealed class SuppliesTests : IDisposable
{
    private readonly PlayedGame _game = new("PRISON_00");

    /// <summary>
    /// Looked up at each use, since some tests close the game or travel to another prison in
    /// between.
    /// </summary>
    private FoodService Food => _game.Get<FoodService>();

    private IReadOnlyList<PrisonerController> Inmates => _game.Get<PrisonersSystem>().Prisoners;

    private List<ZoneController> Bathrooms => _game.Get<ZonesSystem>().FindByZoneType(ZoneType.Bathroom);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_stock_has_a_portion_for_everybody_and_keeps_room_for_what_is_on_its_way()
    {
        var stock = StockOf(Food.FindDinningRoomByDanger(Danger.Low));
        stock.Reset();
        // The kitchen's 36 portions are those of both dining rooms together, 24 and 12.
        Assert.Equal((24, 12, 36), (stock.FreeQuantity, StockOf(Food.FindDinningRoomByDanger(Danger.Mid)).MaxQuantity, StockOf(Food.Kitchen).MaxQuantity));

        stock.ReserveQuantityToAdd(6);
        // 6 and 30 promised make 36 for 24 places. The free room stops at 0 and does not go below
        // it.
        stock.ReserveQuantityToAdd(30);
        Assert.Equal(0, stock.FreeQuantity);
        stock.Add(20);
        Assert.Equal((20, 0), (stock.Quantity, stock.FreeQuantity));
        // Only 4 of these 30 fit beside the 20, so the stock is full at 24. Taking one leaves 23,
        // and the one free place shows that nothing is still held back for deliveries.
        stock.Add(30);
        stock.Remove(1);
        Assert.Equal((23, 1), (stock.Quantity, stock.FreeQuantity));
    }

    [Fact]
    public void Everybody_finds_food_and_clean_clothes_and_the_dirt_is_swept()
    {
        var points = _game.Get<GarbageSystem>().GarbagesInScene;
        // All points start dirty, so each one found clean later has been swept during the test.
        foreach (var point in points)
        {
            point.SetAsDirty();
        }

        // Whoever finds no washer sweeps.
        GoTo(0);
        _game.PlayHours(4);
        Assert.True(points.Count(static point => !point.IsDirty) > 5);

        _game.PlayHours(3);
        Assert.All(Bathrooms, bathroom => Assert.InRange(StockOf(bathroom).Quantity, 1, 12));

        // Whoever was fed and washed once is hungry and dirty again the next day.
        WashAndEat();
        // The first round runs from hour 7 to hour 16, as 3, 2.1 and 3.9 make 9. Another 15 hours
        // lead to hour 31, which is 7 o'clock on the next day.
        _game.PlayHours(15);
        WashAndEat();

        void WashAndEat()
        {
            foreach (var inmate in Inmates)
            {
                // Everybody is made dirty by hand, so whoever is clean three hours later has
                // really changed his clothes.
                inmate.PrisonerView!.IsDirty = true;
            }

            _game.PlayHours(3);
            Assert.True(Inmates.Count(inmate => inmate.PrisonerModel.HasShowered && !inmate.PrisonerView!.IsDirty) >= Inmates.Count / 2);

            // Lunch has just begun.
            _game.PlayHours(2.1f);
            // On the second day this also shows that yesterday's meal has been forgotten.
            Assert.DoesNotContain(Inmates, static inmate => inmate.PrisonerModel.HasEated);
            _game.PlayHours(3.9f);
            Assert.True(Inmates.Count(inmate => inmate.PrisonerModel.HasEated) >= Inmates.Count * 3 / 4);
            Assert.Equal(0, _game.Get<GarbageSystem>().Level);
        }
    }

    [Fact]
    public void Nobody_in_a_line_steps_into_whoever_stands_before_him()
    {
        const float Room = 0.35f;
        var seconds = 0f;
        for (var frame = 0; frame < 5 * PlayedGame.SecondsInHour / HeadlessHost.FrameTime; frame++)
        {
            _game.Host.RunFrame(HeadlessHost.FrameTime);
            // Only men who are in a queue and stand still count. The array fixes their places for
            // this frame before each is compared with all the others.
            var standing = Inmates.Where(static inmate => inmate is { Queue.Queue: not null, View.IsMoving: false }).Select(static inmate => inmate.View!.Position).ToArray();
            // Each place is also compared with itself, hence more than 1. Both men of a pair are
            // counted, so two who overlap for one second add two seconds to the sum.
            seconds += standing.Count(place => standing.Count(other => Vector3.Distance(place, other) < Room) > 1) * HeadlessHost.FrameTime;
        }

        // Makes sure that a meal took place, or else the test could pass without a single line.
        Assert.Contains(Inmates, static inmate => inmate.PrisonerModel.HasEated);
        Assert.InRange(seconds, 0, 4);
    }

    [Fact]
    public void Rations_are_paid_when_they_are_cooked_and_gone_after_the_meal()
    {
        GoTo(1059);
        Food.SelectFood(ConsumableType.Cloth);
        Food.SelectFood(ConsumableType.FoodMid);
        // The rations are put in before the listening begins, so what is counted below is charged
        // as time passes, not by this call.
        StockOf(Food.Kitchen).Add(5);
        var spent = 0.0;
        // Min drops all income, so only what is paid out is added up, as a negative sum.
        _game.Get<CurrencyService>().MoneyAdded += amount => spent += Math.Min(amount, 0);
        _game.PlayHours(0.1f);
        Assert.Equal(-5 * Food.FoodSelectedStaticModel!.MoneyCost, spent);

        _game.PlayHours(4);
        Assert.Equal(0, StockOf(Food.Kitchen).Quantity);
    }

    [Fact]
    public void Clothes_go_where_most_are_missing_and_whoever_finds_none_wears_his_old_ones()
    {
        GoTo(59);
        // Without janitors nobody carries clothes, and the bathrooms hold only what the test puts
        // in.
        _game.Get<WorkersSystem>().Find(PeopleType.Janitor).Dispose();
        _game.PlayHours(3.1f);
        var clothes = _game.Get<ClothesService>();
        // One piece in the first bathroom makes the second the needier one, so the next delivery
        // goes there.
        StockOf(Bathrooms[0]).Add(1);
        Assert.Equal(Bathrooms[1], clothes.GetNextDelivery());
        // Far more than fits, so each bathroom is simply filled up and no delivery is left to
        // make.
        Bathrooms.ForEach(bathroom => StockOf(bathroom).Add(100));
        Assert.True(clothes.IsDeliveryServiceCompleted);

        Bathrooms.ForEach(bathroom => StockOf(bathroom).Remove(11));
        _game.PlayHours(6);
        // After 11 were taken from each bathroom there are clothes for three. The others may
        // shower, but stay in their dirty ones.
        Assert.Equal(3, Inmates.Count(inmate => inmate.PrisonerModel.HasShowered && !inmate.PrisonerView!.IsDirty));
    }

    [Fact]
    public void The_best_laundry_washes_for_everybody_in_the_larger_prison()
    {
        _game.Travel("PRISON_01");
        // Set after the journey, because the clock and the inmates are those of the prison just
        // entered.
        GoTo(0);
        _game.PlayHours(9.9f);
        Assert.All(Inmates, static inmate => Assert.True(inmate is { PrisonerModel.HasShowered: true, PrisonerView.IsDirty: false }));
    }

    [Fact]
    public void Nobody_waits_all_day_for_a_shower_that_is_never_free()
    {
        GoTo(659);
        foreach (var place in Bathrooms.SelectMany(static bathroom => bathroom.GetSlotsInChildren(static slot => slot.Type == SlotType.Prisoner)))
        {
            // Each place for a prisoner is given to a number that should belong to no inmate, so
            // it stays taken for the whole test.
            place.Associate(int.MaxValue);
        }

        _game.PlayHours(4);
        Assert.DoesNotContain(Inmates, static inmate => inmate.State == PrisonerFsmState.Shower);
    }

    [Fact]
    public void Whoever_is_back_while_the_laundry_works_finds_what_is_washed()
    {
        GoTo(330);
        // Closed and opened again at once, so the washing has to go on from what was saved.
        _game.Close();
        _game.Open();
        _game.PlayHours(5);
        Assert.Contains(Inmates, static inmate => inmate.PrisonerModel.HasShowered);
        Assert.DoesNotContain(Inmates, static inmate => inmate.PrisonerView!.IsDirty);
    }

    [Theory]
    [InlineData(PeopleType.Chef, 1100, ZoneType.Kitchen)]
    [InlineData(PeopleType.Janitor, 400, ZoneType.Laundry)]
    public void Two_who_load_at_once_go_to_different_rooms(PeopleType kind, int time, ZoneType source)
    {
        KeepStaff(kind, 2);
        GoTo(time);
        StockOf(_game.Get<ZonesSystem>().FindFirstByZoneType(source)).Add(12);
        var carriers = _game.Get<WorkersSystem>().Find(kind).HiredWorkers;
        // Waits until both carry something at the same moment, as only then do both have a target
        // to compare.
        _game.WaitUntil(() => carriers.All(static worker => worker.Consumable.IsCarrying), 30);
        Assert.NotEqual(carriers[0].Area.TargetZoneId, carriers[1].Area.TargetZoneId);
    }

    [Theory]
    [InlineData(1500, 45)]
    [InlineData(1400, 5)]
    public void Cooks_fill_the_dining_rooms_also_while_nobody_plays(int time, int seconds)
    {
        GoTo(time);
        _game.Close();
        // The given seconds pass while the game is closed, so the cooks' work has to be made up
        // for on opening.
        _game.Open(seconds);
        Assert.Equal(0, StockOf(Food.FindDinningRoomByDanger(Danger.Low)).FreeQuantity);
    }

    [Theory]
    [InlineData(Danger.Mid, 12, 1, 1, 0)]
    [InlineData(Danger.Mid, 12, 3, 2, 1)]
    [InlineData(Danger.Mid, 1, 2, 1, 1)]
    [InlineData(Danger.Low, 1, 1, 0, 1)]
    public void Cooks_serve_where_most_people_eat_and_leave_nobody_out(Danger wing, int inmatesLeft, int cooks, int inFirst, int inSecond)
    {
        // Leaves only the wanted number in this wing. The array is needed because Remove changes
        // the list that is being read.
        foreach (var inmate in Inmates.Where(inmate => inmate.Danger == wing).Skip(inmatesLeft).ToArray())
        {
            _game.Get<PrisonersSystem>().Remove(inmate);
        }

        KeepStaff(PeopleType.Chef, cooks);
        GoTo(1200);
        _game.PlayHours(1);
        // Counts the places taken by cooks in each dining room. With one man left in the low wing
        // a single cook goes to the second room, while three cooks and a full house split into two
        // and one.
        Assert.Equal([inFirst, inSecond], Food.FindDinningRooms().Select(static room =>
            room.GetSlotsInChildren(static slot => slot is { Type: SlotType.Chef, IsFree: false }).Count));
    }

    [Fact]
    public void Where_as_many_people_eat_a_cook_serves_in_the_nearer_dining_room()
    {
        _game.Travel("PRISON_01");
        // All cooks are dismissed first, so that the one hired later finds no colleague already
        // serving.
        KeepStaff(PeopleType.Chef, 0);
        GoTo(1200);
        var (cook, room) = (_game.Get<WorkersSystem>().Hire(PeopleType.Chef)!, Food.FindDinningRoomByDanger(Danger.High)!);
        // Moved before any time passes, so he makes his choice while standing in this room.
        cook.Navigation.Teleport(room.View!.Object.WorldPosition);
        _game.PlayHours(0.1f);
        Assert.Equal(room.Id, cook.Area.TargetZoneId);
    }

    [Fact]
    public void Cooks_who_have_carried_everything_stand_ready_when_the_meal_begins()
    {
        GoTo(1100);
        StockOf(Food.Kitchen).Add(36);
        // 1.25 hours after 1100 it is 1175, by which time the 36 rations, enough to fill both
        // rooms, must have been carried.
        _game.PlayHours(1.25f);
        Assert.All(Food.FindDinningRooms(), static room => Assert.True(room.HasSlotInChildren(static slot => slot is { Type: SlotType.Prisoner, IsPersonInSlotDependency: true })));
    }

    /// <summary>
    /// Only dismisses and never hires: a prison with fewer workers than asked for keeps those it
    /// has.
    /// </summary>
    private void KeepStaff(PeopleType kind, int count)
    {
        var workers = _game.Get<WorkersSystem>();
        while (workers.GetWorkersHiredCount(kind) > count)
        {
            workers.Fire(kind);
        }
    }

    /// <summary>
    /// The room must exist and have a stock, or this throws. A test thus stops here if the prison
    /// lacks the room it needs.
    /// </summary>
    private static ConsumableController StockOf(ZoneController? room) => room!.Consumable.ConsumableController!;

    /// <summary>The timetable follows with the clock's next tick. In the hours between nobody has grown hungry.</summary>
    private void GoTo(int time)
    {
        foreach (var needs in Inmates.Select(static inmate => inmate.Necesities))
        {
            // The needs are told the new minute while they are paused, so the jump is not taken
            // for hours of hunger. This has to come before the clock itself is set.
            needs.NecesitiesPaused = true;
            needs.OnGameMinuteElapsed(time);
            needs.NecesitiesPaused = false;
        }

        _game.Get<TimeService>().SetGameTime(time);
        // Lets the clock tick once, so a test starts slightly after the time it asked for.
        _game.PlayHours(0.01f);
    }
}
