/*
 * Plays a whole prison and checks how its staff behaves: how builders share sites, how guards walk
 * and answer calls, and how hiring meets its limits and survives a save. Most tests begin a site
 * with LevelUp and then either let hours pass, so that builders do the work, or call
 * FinishBuildingProcess to have the room at once. The properties ask the game anew on each read,
 * which matters after Close and Open and whenever a plot has just been used.
 */
using System.Numerics;
using Gatehouse.Engine.Paths;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.People;

public sealed class WorkersTests : IDisposable
{
    private readonly PlayedGame _game = new();

    private WorkersSystem Workers => _game.Get<WorkersSystem>();

    private List<ZoneController> FreePlots => _game.Get<ZonesSystem>().Find(ZonesBuildIndicatorService.CanBeBuilt);

    private List<ZoneController> Sites => _game.Get<ZonesSystem>().Find(static zone => zone.Build.IsBuilding);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Builders_spread_over_the_sites_and_build_them_together()
    {
        Workers.Hire(PeopleType.Builder, 3);
        // The list is taken once, before the first site begins. FreePlots searches again on each
        // read, and a plot under construction would no longer be where the indexes below expect
        // it.
        var plots = FreePlots;
        plots[0].Build.LevelUp();
        // Three were hired and four are counted, because the prison starts with one builder of its
        // own.
        Assert.Equal([4], CountBuilders(plots[0]));
        _game.PlayHours(1);
        // Builders are assigned at once, but the speed is read only after an hour, when they have
        // had time to arrive. It then equals their number.
        Assert.Equal(4, plots[0].Build.SpeedLevel);

        plots[1].Build.LevelUp();
        Assert.Equal([2, 2], CountBuilders(plots[0], plots[1]));
        plots[2].Build.LevelUp();
        // Four builders on three sites: the new site gets one from the first, so 2, 2 becomes 1,
        // 2, 1. The fifth builder, hired next, goes to the first of the sites that have only one.
        Assert.Equal([1, 2, 1], CountBuilders(plots[0], plots[1], plots[2]));
        Workers.Hire(PeopleType.Builder);
        Assert.Equal([2, 2, 1], CountBuilders(plots[0], plots[1], plots[2]));

        _game.PlayHours(30);
        Assert.All(plots[..3], plot => Assert.True(plot.IsBuilt));
        Assert.All(Workers.Find(PeopleType.Builder).HiredWorkers, builder => Assert.False(builder.IsProcessing));
    }

    [Fact]
    public void Nobody_stays_at_home_when_several_sites_begin_at_once()
    {
        _game.PlayHours(1);
        Workers.Hire(PeopleType.Builder, 2);
        var plots = FreePlots;
        plots[0].Build.LevelUp();
        // Both sites begin with no time between them, so the second has to share out builders who
        // have only just been sent to the first.
        plots[1].Build.LevelUp();
        _game.PlayHours(1);

        Assert.All(Workers.Find(PeopleType.Builder).HiredWorkers, builder => Assert.True(builder.IsProcessing));
    }

    [Theory]
    [InlineData(0f, 3600)]
    [InlineData(1f, 3600)]
    [InlineData(1f, 1)]
    public void A_single_builder_builds_one_room_after_the_other_whether_or_not_anybody_watches(float hoursWatched, int secondsAway)
    {
        Build(2);
        _game.PlayHours(hoursWatched);
        _game.Close();
        _game.Open(secondsAway);
        // An hour away is enough for one builder to finish both rooms, one after the other, while
        // after one second a site must still be open. The comparison covers both cases: 3600
        // expects no sites, 1 expects some.
        Assert.Equal(secondsAway > 60, Sites.Count == 0);

        // One more room shows that the builder still takes work after the return. In the case of
        // one second he has the rest of the first two to finish as well.
        Build(1);
        _game.WaitUntil(() => Sites.Count == 0, 600);

        // FreePlots is searched on each call, so the second call takes a plot that the first has
        // not used.
        void Build(int rooms) => FreePlots[..rooms].ForEach(static plot => plot.Build.LevelUp());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_back_finds_his_builders_at_work_and_reads_how_long_they_still_need(bool isLearning)
    {
        // This test needs a game of its own, since tutorials are chosen when the game is made.
        using var game = new PlayedGame(hasTutorials: isLearning);
        game.Get<WorkersSystem>().Hire(PeopleType.Builder, 3);
        Find().LevelUp();
        game.PlayHours(2);
        var left = Find().RemainingTime;
        game.Close();
        game.Open();
        // The time left may have shrunk by up to 3 while the game was opened, but it must not have
        // grown.
        Assert.InRange(Find().RemainingTime, left - 3, left);
        var places = FindPlaces();
        game.Host.Run(1);
        // The builders stand at their work as soon as the game is open. Had they been put
        // elsewhere and sent walking, their places would differ after this run.
        Assert.Equal(places, FindPlaces());

        // Zone and workers are looked up on each call, so that what is read after Open belongs to
        // the reopened game.
        ZoneBuildSubController Find() => game.Get<ZonesSystem>().Find("P00_SECTOR_02")!.Build;
        Vector3[] FindPlaces() => [.. game.Get<WorkersSystem>().Find(PeopleType.Builder).HiredWorkers.Select(static builder => builder.View!.Position)];
    }

    [Fact]
    public void Whoever_is_under_way_goes_around_a_site_that_begins_before_him()
    {
        var (walker, plot) = (_game.Get<WorkerGuardSubSystem>().HiredWorkers[0], _game.Get<ZonesSystem>().Find("P00_PRISONYARD_01")!);
        // The two points lie 6 units before and behind the middle of the plot, so the straight way
        // between them crosses it.
        var (before, behind) = (plot.View!.Object.WorldPosition - (Vector3.UnitZ * 6), plot.View.Object.WorldPosition + (Vector3.UnitZ * 6));
        // His own thinking stops first, so that it cannot replace the walk ordered below.
        walker.StopThinking();
        walker.Navigation.Teleport(before);
        walker.Navigation.MoveTo(behind);
        // He has to be on his way before the site begins; otherwise he would plan his path around
        // it from the start and nothing would be tested.
        _game.Host.Run(0.3);
        plot.Build.LevelUp();
        _game.WaitUntil(
            () =>
            {
                // The check sits inside the condition, so it is made each time the condition is
                // asked and not only where he ends up.
                Assert.True(_game.Get<Ground>().IsFree(walker.View!.Position), $"He stands in a wall at {walker.View.Position}");
                return !walker.View.IsMoving;
            },
            30);
        Assert.Equal(0, Vector3.Distance(behind, walker.View!.Position), 0.1f);
    }

    [Fact]
    public void Guards_walk_through_a_block_once_it_stands()
    {
        var block = _game.Get<ZonesSystem>().Find("P00_MODULE_02")!;
        Assert.DoesNotContain(block.View, FindWalked());
        block.Build.LevelUp();
        block.Build.FinishBuildingProcess();
        Assert.Contains(block.View, FindWalked());

        // Each route has its turn before one has a second guard more than the others.
        HashSet<ZoneView?> FindWalked() => [.. Enumerable.Range(0, 50).Select(_ =>
        {
            // A started patrol counts for its route, which moves the next choice on to another
            // one. Nothing here ends these patrols, so the second search goes on from the counts
            // that the first has left.
            var route = _game.Get<PatrolService>().FindNextRouteToUse()!;
            route.StartPatrol();
            return route.View.Object.GetAbove<ZoneView>();
        })];
    }

    [Fact]
    public void Guards_run_faster_with_a_better_gym_and_hear_calls_from_farther_away_with_a_better_radio()
    {
        var guards = _game.Get<WorkerGuardSubSystem>();
        var (guard, caller) = (guards.HiredWorkers[0], Workers.Find(PeopleType.Builder).HiredWorkers[0]);
        _game.WaitUntil(() => guard.CanBeCalled, 60);
        // The reach is half a unit short of the distance between the two. If they stand 20 apart
        // it is 19.5, which finds nobody now and finds the guard once the radio is better. No time
        // is played in between, so neither of them moves.
        var reach = Vector3.Distance(guard.View!.Position, caller.View!.Position) - 0.5f;
        // Speed depends on the way of walking, so running is set before the first reading and kept
        // for the second.
        guard.View.SetWalkType(PeopleWalkType.Run);
        var speed = guard.View.Speed;
        Assert.Null(guards.FindClosestGuard(caller, reach));

        foreach (var name in new[] { "P00_GYM_01", "P00_RADIO_01" })
        {
            var build = _game.Get<ZonesSystem>().Find(name)!.Build;
            build.LevelUp();
            build.FinishBuildingProcess();
        }

        Assert.True(guard.View.Speed > speed);
        Assert.Same(guard, guards.FindClosestGuard(caller, reach));
        // A guard hired after the gym was built gets the same bonus as one who was there before.
        Assert.Equal(guard.View.BonusSpeed, guards.Hire()!.View!.BonusSpeed);
    }

    [Fact]
    public void Staff_is_hired_while_there_is_money_and_room_and_comes_back_with_the_save()
    {
        var most = Workers.GetMaxWorkersCount(PeopleType.Chef);
        // There is money for one more than the limit allows, so it is the limit that ends the loop
        // and not an empty purse.
        _game.Get<CurrencyService>().SetMoney(Workers.GetHirePrice(PeopleType.Chef) * (most + 1));
        var hired = 0;
        while (Workers.TryHire(PeopleType.Chef))
        {
            hired++;
        }

        var profits = _game.Get<ProfitsService>().Profits;
        Workers.Fire(PeopleType.Chef);
        // Whoever is fired no longer costs his hourly pay, so the profits rise by exactly that
        // amount.
        Assert.Equal(profits + Workers.Find(PeopleType.Chef).StaticModel!.HourlyMoney, _game.Get<ProfitsService>().Profits);
        Assert.Equal((most, most - 1), (hired, Workers.GetWorkersHiredCount(PeopleType.Chef)));
        _game.Get<CurrencyService>().SetMoney(0);
        // The firing has left a free place, so only the missing money can be the reason for this
        // refusal.
        Assert.False(Workers.TryHire(PeopleType.Chef));

        // In an older save there may be more of a kind than anybody can hire today.
        Workers.Hire(PeopleType.Doctor, Workers.GetMaxWorkersCount(PeopleType.Doctor) + 1);
        int[] staff = [.. Workers.Kinds.Select(kind => kind.HiredWorkers.Count)];
        _game.Close();
        _game.Open();
        Assert.Equal(staff, Workers.Kinds.Select(kind => kind.HiredWorkers.Count));
        // Hire went past the maximum for doctors, yet after loading nobody is lost and the two
        // figures agree.
        Assert.Equal(Workers.GetWorkersHiredCount(PeopleType.Doctor), Workers.GetMaxWorkersCount(PeopleType.Doctor));
    }

    /// <summary>
    /// Counts the builders by the zone they are assigned to, one number for each zone in the order
    /// given.
    /// </summary>
    private IEnumerable<int> CountBuilders(params ZoneController[] zones) => zones.Select(zone =>
        Workers.Find(PeopleType.Builder).HiredWorkers.Count(builder => ((BuilderController)builder).Work.WorkingZone == zone));
}
