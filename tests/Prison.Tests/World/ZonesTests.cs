/*
 * Tries out zones, their slots and jobs, and the energy and water counters on the content of a
 * whole level, loaded by a headless host. The constructor fills the game data, creates a zone for
 * each view of the level and then links parents with children, which many tests rely on to choose
 * a zone. Tests take the first match of Find, so the content must hold a zone of the wanted kind.
 * Building and jobs advance only by explicit ticks, and the counters are refreshed before they are
 * read. Dispose ends each test with a check that no error was logged.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.World.Machines;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.World;

/// <summary>The zones of the first prison, without anybody in it.</summary>
public sealed class ZonesTests : IDisposable
{
    private readonly HeadlessHost _host = new(new Clock(), ContentFolder.Find(), Libraries.All);

    private readonly LogLines _errors = new(LogLevel.Error);
    private readonly JobsSystem _jobs = new();
    private readonly ZonesSystem _zones;
    private readonly EnergyService _energy;

    public ZonesTests()
    {
        var json = new JsonSystem();
        var data = new PrisonGameStaticModel(json, preferences: null!);
        json.PopulateObject(DataFile.Read(ContentFolder.Find(), "game-data.json")["gameData"]!.ToString(), data);
        // The speed level of a building site is an index into BuildSpeedFactors: level 0 stands
        // still, level 1 builds in plain time and level 2 twice as fast.
        _zones = new ZonesSystem(
            data,
            new ZonesSettings { BuildSpeedFactors = [0, 1, 2] },
            currency: null!,
            timeToGems: null!,
            _jobs,
            new ConsumablesSystem(data, new ScheduleService(new ScheduleSettings())),
            new MessageBus(),
            new Chance(1));
        _energy = new EnergyService(_zones);
        var level = _host.Scenes.Load("Prison_00").Roots[0].Get<PrisonLevelView>()!;
        level.Initialize();
        foreach (var view in level.ZoneViews)
        {
            _zones.Create(view);
        }

        // Linking follows the loop, when the zones of all views exist and can be joined as parents
        // and children.
        _zones.LinkHierarchy();
    }

    public void Dispose()
    {
        Assert.Empty(_errors);
        _errors.Dispose();
        _host.Dispose();
    }

    [Fact]
    public void A_room_rises_as_fast_as_its_builders_work_and_shows_its_furniture_when_it_stands()
    {
        // The energy cost keeps the later comparison of use from passing on a zero, and the
        // children keep the check of the furniture from passing on an empty list.
        var kitchen = _zones.Find(zone => !zone.IsBuilt && zone.IsParentBuilt && zone.Hierarchy.Children.Count > 0 && zone.Model.Template.EnergyCost.At(1) > 0)[0];
        var (started, finished) = (0, 0);
        _zones.BuildStarted += _ => started++;
        _zones.BuildFinished += _ => finished++;
        _energy.Refresh();
        // Both numbers have to be read before LevelUp, since a site uses its energy from the start
        // of building, as the check after the first tick shows.
        var (used, next) = (_energy.Used, _energy.GetFurtherUse(kitchen));

        kitchen.Build.LevelUp();
        var seconds = kitchen.Model.Template.BuildDuration.At(1);
        _zones.Tick(seconds);
        // Nobody has set a speed level yet, so a tick as long as the whole build adds no progress.
        Assert.Equal((0f, seconds), (kitchen.Build.Progress, kitchen.Build.RemainingTime));
        Assert.True(kitchen.Slots.HasSlot(slot => slot.Type == SlotType.Build));
        _energy.Refresh();
        Assert.Equal(used + next, _energy.Used);

        kitchen.Build.SetSpeedLevel(2);
        _zones.Tick(seconds / 4);
        // A quarter of the duration at double speed does half the work. The other half needs one
        // more quarter at that speed, so RemainingTime counts seconds to wait, not work left.
        Assert.Equal((0.5f, seconds / 4), (kitchen.Build.Progress, kitchen.Build.RemainingTime));
        Assert.Equal([true, false], kitchen.View!.CurrentInstance!.Children.Where(part => part.Name.StartsWith("Step_", StringComparison.Ordinal)).Select(step => step.Active));
        var saved = kitchen.Build.Save();
        _zones.Tick(seconds / 4);
        Assert.Equal((1, 1, 1), (kitchen.Model.Level, started, finished));
        Assert.True(kitchen.IsBuilt && !kitchen.Build.IsBuilding);
        Assert.All(kitchen.Hierarchy.Children, piece => Assert.True(piece.View!.Object.ActiveInHierarchy));

        // Loading level 0 with the state saved halfway turns the finished room back into a
        // half-built site.
        kitchen.Load(0, saved);
        Assert.Equal(0.5f, kitchen.Build.Progress);
        kitchen.Build.FinishBuildingProcess();
        Assert.Equal(1, kitchen.Model.Level);

        // An update has made it quicker to build.
        kitchen.Load(0, saved! with { Duration = seconds * 2, TimeElapsed = seconds });
        // By its own Duration the save is only half done, but the elapsed time already covers the
        // template's duration. Loading therefore completes the level at once and shows the
        // finished look.
        Assert.Equal((1, "CELL_01"), (kitchen.Model.Level, kitchen.View.CurrentInstance?.Name));
    }

    [Fact]
    public void A_menu_can_tell_how_far_a_building_site_is()
    {
        using var test = new TestHost();
        test.Content("texts/en.json", "{}");
        var menu = test.Load("""
            {"objects": [{"name": "Indicator", "active": false,
              "components": {"ZoneBuildProgressIndicator": {"nameLabel": "Name", "remainingTimeLabel": "Time", "progressSlider": "Progress", "pausedArea": "Paused"}}, "children": [
                {"name": "Name", "components": {"Label": {}, "TextLocalize": {"sheet": "ZONES"}}}, {"name": "Time", "components": {"Label": {}}},
                {"name": "Progress", "components": {"Slider": {}}}, {"name": "Paused"}]}]}
            """).Roots[0];
        var (indicator, time) = (menu.Get<ZoneBuildProgressIndicator>()!, menu.Find("Time")!.Get<Label>()!);
        var room = _zones.Find(zone => !zone.IsBuilt && zone.Model.Template.BuildDuration.At(1) > 0)[0];
        room.Build.LevelUp();
        indicator.Show(room);
        // Show opens the menu. The time is a dash because a site at speed level 0 has no
        // foreseeable end, and the name stays a key because the text table is empty.
        Assert.Equal((true, "-", room.Model.Template.NameKey), (menu.Active, time.Text, menu.Find("Name")!.Get<Label>()!.Text));
        indicator.Tick();
        Assert.True(menu.Find("Paused")!.Active);

        room.Build.SetSpeedLevel(1);
        _zones.Tick(room.Model.Template.BuildDuration.At(1) / 2);
        // The indicator ticks after the zones, so that it reads the progress they have just made.
        indicator.Tick();
        Assert.Equal((false, 0.5f), (menu.Find("Paused")!.Active, menu.Find("Progress")!.Get<Slider>()!.Value));
        Assert.Equal(((int)room.Build.RemainingTime).ToShortReadableTime(), time.Text);
        indicator.Hide();
        Assert.False(menu.Active);
    }

    [Fact]
    public void A_room_uses_what_was_announced_from_the_first_day_on()
    {
        var water = new WaterService(_zones);
        _energy.Refresh();
        water.Refresh();
        // Each turn finishes the room it found, which can make containers inside it ready to
        // build. The loop ends when Find returns an empty list, as the pattern then no longer
        // matches.
        while (_zones.Find(static zone => zone is { IsBuilt: false, IsParentBuilt: true, GroupType: ZoneGroupType.Container }) is [var room, ..])
        {
            // The sum relies on counters that are up to date: the refreshes before the loop see to
            // that for the first turn, and AssertUsed for the later ones.
            var announced = (_energy.Used + _energy.GetFurtherUse(room), water.Used + water.GetFurtherUse(room));
            room.Build.LevelUp();
            AssertUsed(room, announced);
            room.Build.FinishBuildingProcess();
            AssertUsed(room, announced);
        }

        void AssertUsed(ZoneController room, (int Energy, int Water) announced)
        {
            _energy.Refresh();
            water.Refresh();
            // The id stands on both sides only so that a failure names the room.
            Assert.Equal((room.Id, announced), (room.Id, (_energy.Used, water.Used)));
        }
    }

    [Fact]
    public void A_finished_sector_shows_everything_that_has_stood_in_it()
    {
        var sector = _zones.Find(static zone => zone is { ZoneType: ZoneType.Sector, IsBuilt: false })[0];
        sector.Build.LevelUp();
        sector.Build.FinishBuildingProcess();
        // IsBuilt also depends on the zones above, so finishing the sector brings back zones
        // inside it that already had a level. Their views must be active up to the root.
        Assert.All(_zones.Find(static zone => zone.IsBuilt), zone => Assert.True(zone.View!.Object.ActiveInHierarchy, zone.Id));
    }

    [Fact]
    public void Levels_share_the_looks_that_the_designers_gave_them()
    {
        var piece = _zones.Find(zone => zone.Model.Template.VisualLevels is [1, 1, 2, 2, 3])[0].View!;
        // Level 0 has a look of its own, and level n takes entry n - 1 of VisualLevels: level 3
        // reads the third entry, 2, and shows the look ending in "02".
        Assert.Equal(["00", "01", "01", "02", "02", "03"], Enumerable.Range(0, 6).Select(ShowLevel));

        string ShowLevel(int level)
        {
            piece.ShowLevel(level);
            return piece.CurrentInstance!.Name[^2..];
        }
    }

    [Fact]
    public void Nothing_counts_in_a_zone_that_is_not_built()
    {
        var cell = (CellController)_zones.Find(zone => zone is CellController { IsBuilt: true })[0];
        var (module, capacity) = (cell.Hierarchy.ParentZone!, cell.Stats.TotalCapacity);
        Assert.True(capacity > 0 && module.Stats.TotalCapacity >= capacity);

        cell.AssignPrisoner(4);
        cell.AssignPrisoner(4);
        cell.AssignPrisoner(9);
        cell.AssignPrisoner(12);
        // Neither the repeated id nor one too many may push the count beyond the capacity.
        Assert.Equal(capacity, cell.Prisoners.Count);

        // Only the module loses its level. The cell keeps its own, yet counts as not built and
        // offers no capacity, because its parent isn't built.
        module.Model.Level = 0;
        Assert.Equal((0, 0, false), (module.Stats.TotalCapacity, cell.Stats.TotalCapacity, cell.IsBuilt));
    }

    [Fact]
    public void Whoever_holds_a_place_keeps_it_through_a_change_of_the_look_if_there_is_one_like_it()
    {
        var room = _zones.Find(zone => zone.IsBuilt && zone.Slots.HasSlot(slot => slot.Type is not SlotType.Build))[0];
        var slot = room.Slots.FindSlots(slot => slot.Type is not SlotType.Build)[0];
        slot.Associate(7);
        room.Slots.RefreshSlots();
        // The look is unchanged here, so the refresh finds the same slot again and leaves person 7
        // in it.
        Assert.Equal(7, room.Slots.Slots[slot.Id].PersonId);

        room.View!.ShowBuilding();
        room.Slots.RefreshSlots();
        // The building look has no matching slot, so the old slot object lets go of both its
        // person and its view.
        Assert.True(slot.IsFree && slot.View is null);
    }

    [Fact]
    public void Whoever_needs_somebody_beside_him_waits_for_him()
    {
        var guest = _zones.ZonesInScene.SelectMany(static zone => zone.Slots.Slots).First(static slot => slot is { HasDependency: true, Type: SlotType.Prisoner });
        guest.OnPersonReachesSlot();
        // The wait is mutual: neither slot can start until both people have arrived, and when one
        // leaves, the other can't start any more.
        Assert.False(guest.CanStartUsing);
        guest.DependencySlot!.OnPersonReachesSlot();
        Assert.True(guest.CanStartUsing && guest.DependencySlot.CanStartUsing);
        guest.OnPersonLeavesSlot();
        Assert.False(guest.DependencySlot.CanStartUsing);
    }

    [Fact]
    public void A_use_takes_as_long_as_the_zone_says_and_tells_of_its_end_once()
    {
        var zone = _zones.Find(zone => zone is { IsBuilt: true, Jobs.Duration: > 0 } && zone.View!.CurrentInstance?.Get<Fsm>() is not null)[0];
        var look = zone.View!.CurrentInstance!.Get<StateMachine>()!;
        zone.View.Tick(0);
        var job = zone.Jobs.Create([]);
        var finished = 0;
        job.Finished += _ => finished++;
        _jobs.Tick(1);
        // Creating a job doesn't start it. The second that passes here isn't counted either, or
        // the progress after half the duration would be above 0.5.
        Assert.False(job.IsWorking);

        job.Start();
        _jobs.Tick(job.Duration / 2);
        Assert.Equal((0.5f, 0, "InUse"), (job.Progress, finished, look.State?.Name));
        // This tick overshoots the end by half a duration and finishes the job. The explicit
        // Finish after it must not raise Finished again, so the count stays at 1.
        _jobs.Tick(job.Duration);
        job.Finish();
        Assert.Equal((1, 0, "Idle"), (finished, _jobs.CurrentJobs.Count, look.State?.Name));
    }
}
