/*
 * Loads the prisons named in the game data and checks their scenes against that data and against
 * the geometry a walker meets: zones, slots, paths, water, solid blocks and doors. A test usually
 * begins with Load, which initialises the level and refuses unknown or repeated zone ids, and then
 * uses Show to give zones the look of a level. Paths and free places depend on the looks shown at
 * that moment, so zones are dressed before anything is measured. Several tests gather their
 * findings in a list first, so that one failure names them together.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Touch;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Walk;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.Tests.Data;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>What every prison must keep, whoever moves a wall in it.</summary>
public sealed class LevelTests : IDisposable
{
    /// <summary>Of furniture. Each second level looks different.</summary>
    private const int TopLevel = 5;

    private readonly HeadlessHost _host = new(new Clock(), ContentFolder.Find(), Libraries.All);

    private readonly LogLines _errors = new(LogLevel.Error);

    private readonly PrisonGameStaticModel _data = GameDataTests.Read();

    public void Dispose()
    {
        _errors.Dispose();
        _host.Dispose();
    }

    /// <summary>
    /// Goes through the prisons in a single test, because a look counts as used when any one of
    /// them shows it. Each model met is struck off the set of known names, and what remains at the
    /// end is reported.
    /// </summary>
    [Fact]
    public void Every_zone_shows_all_its_looks_and_every_look_is_shown()
    {
        var unseen = _host.Container.Resolve<ModelLibrary>().Names.Where(static name => name.StartsWith("Prison/Zones/", StringComparison.Ordinal)).ToHashSet();
        // Select is lazy, so a prison is loaded only when the loop reaches it.
        foreach (var level in _data.PrisonLevels.Keys.Select(Load))
        {
            foreach (var zone in level.ZoneViews)
            {
                // Show limits the number to the highest level of the zone's kind. With a highest
                // level of 3 the looks are 0, 1, 2, 3, 3, 3, and the repeats do no harm, since
                // removing a name twice changes nothing.
                for (var shown = 0; shown <= TopLevel; shown++)
                {
                    Show(zone, shown);
                    unseen.Remove(zone.CurrentInstance?.Get<Model>()?.Name ?? "");
                }

                if (zone is not ZoneFurnitureView)
                {
                    zone.ShowBuilding();
                    // A building site needs at least five slots for builders, unless the zone
                    // shows nothing while it is built.
                    Assert.True(zone.CurrentInstance is null || zone.Slots.Count >= 5, $"{zone.Id} has room for {zone.Slots.Count} builders");
                    unseen.Remove(zone.CurrentInstance?.Get<Model>()?.Name ?? "");
                }
            }

            Assert.Equal(7, level.ManagerSlots.Count);
        }

        // Where a look of the harbour is misspelt, the usual one stands in its place.
        Mistakes.AssertNone(_errors.Concat(unseen.Select(static name => $"No prison shows the model \"{name}\"")));
    }

    [Theory]
    [MemberData(nameof(GameDataTests.Prisons), MemberType = typeof(GameDataTests))]
    public void Zones_stand_where_they_belong(string prison)
    {
        var level = Load(prison);
        foreach (var zone in level.ZoneViews)
        {
            // Slots are counted with level 1 on show, the same level whose usage duration is read
            // from the data below.
            Show(zone, 1);
            var isFurniture = zone is ZoneFurnitureView;
            Assert.Equal(isFurniture ? ZoneGroupType.Element : ZoneGroupType.Container, _data.Zones[zone.TemplateId].GroupType);

            // Furniture with a box would catch the tap that is meant for its room.
            Assert.Equal(isFurniture, zone.Object.Get<BoxCollider>() is null);

            // Only furniture that takes time to use at level 1 needs a slot; rooms and furniture
            // with a duration of 0 pass.
            Assert.True(!isFurniture || _data.Zones[zone.TemplateId].UsageDuration.At(1) <= 0 || zone.Slots.Count > 0, $"Nobody can use {zone.Id}: it has no slots");

            // A tap on a plot must not mean what lies around it.
            Assert.True(isFurniture || zone.ParentZoneView is not { } around || Top(zone) > Top(around), zone.Id);
            // Dependent slots come in pairs: if A depends on B, B must depend on A.
            foreach (var slot in zone.Slots.Where(slot => slot.SlotDependency is not null))
            {
                Assert.Same(slot, slot.SlotDependency!.SlotDependency);
            }
        }

        foreach (var cell in level.ZoneViews.OfType<ZoneCellView>())
        {
            // Whichever piece of furniture is found first below the cell is taken for its bed, so
            // putting another one before it breaks the check. A capacity of 2 asks for two
            // prisoner slots in the cell and two "sleep" slots in that piece.
            var bed = cell.Object.GetAllBelow<ZoneFurnitureView>(includeInactive: true)[0];
            var capacity = _data.Zones[cell.TemplateId].Capacity;
            Assert.IsType<ZoneCellsModuleView>(cell.ParentZoneView);
            Assert.Equal(capacity, cell.Slots.Count(slot => slot.Type == SlotType.Prisoner));
            Assert.Equal(capacity, bed.Slots.Count(slot => slot.AnimationName == "sleep"));
        }

        // Sectors and cell modules are left out along with furniture. What remains has a box, as
        // the first loop has asserted, and Overlap relies on that.
        var rooms = level.ZoneViews.Where(zone => zone is not (ZoneFurnitureView or ZoneSectorView or ZoneCellsModuleView)).ToArray();
        for (var i = 0; i < rooms.Length; i++)
        {
            // Each room is compared only with those after it, so a pair is looked at once and no
            // room meets itself.
            Assert.DoesNotContain(rooms.Skip(i + 1), other => Overlap(rooms[i], other));
        }

        // Single also demands that there is exactly one reception. Its queue must hold the largest
        // bus load that the data allows for this prison.
        var waiting = level.ZoneViews.Single(zone => zone.Object.Name.Contains("RECEPTION", StringComparison.Ordinal)).QueueView!;
        Assert.True(waiting.Capacity >= _data.PrisonLevels[prison].MaxPrisonerBus);
    }

    /// <summary>
    /// Asks for a path from the prisoners' vehicle door to each slot, queue place, store and patrol
    /// point, and notes the places where the path ends too early.
    /// </summary>
    [Theory]
    [MemberData(nameof(GameDataTests.Prisons), MemberType = typeof(GameDataTests))]
    public void Nothing_stands_on_a_place_or_in_the_way_to_it(string prison)
    {
        var level = Load(prison);
        var ground = _host.Container.Resolve<Ground>();
        var start = level.Object.Find("VehicleDoors/prisoners")!.WorldPosition;
        // One list serves all calls of FindPath; only its last point is read afterwards.
        var way = new List<Vector3>();
        // A set, so two equal reports become one line, and sorted, so the lines of one look stand
        // together.
        var blocked = new SortedSet<string>();
        void Look(SceneObject place, string look)
        {
            ground.FindPath(start, place.WorldPosition, way);
            // The target is laid flat on the ground before measuring. For a place at (4, 0.5, 2),
            // a path that ends at (4, 0, 2.05) arrives, while one that ends at (4, 0, 2.2) is
            // noted.
            if (Vector3.Distance(way[^1], place.WorldPosition with { Y = 0 }) > 0.1f)
            {
                blocked.Add($"{look}: {place.Name} of {place.GetAbove<ZoneView>()?.Id}");
            }
        }

        // Looks at levels 1, 3 and 5, which is enough while every second level looks different.
        for (var shown = 1; shown <= TopLevel; shown += 2)
        {
            // All zones change their look before the first path is asked for, because the
            // furniture of one zone can block the way to another.
            foreach (var zone in level.ZoneViews)
            {
                Show(zone, shown);
            }

            foreach (var zone in level.ZoneViews)
            {
                zone.Slots.ForEach(slot => Look(slot.Object, $"Level {shown}"));
                zone.QueueView?.Object.Children.ToList().ForEach(place => Look(place, $"Level {shown}"));
                if (zone.ConsumableView is { } stock)
                {
                    Look(stock.Object, $"Level {shown}");
                }
            }
        }

        var patrolled = level.Object.GetAllBelow<PatrolRouteNodeView>().Select(static point => point.Object).ToList();
        patrolled.ForEach(point => Look(point, "Patrol"));
        // Each block of cells needs a patrol point less than 5 away from its own position.
        Assert.All(level.ZoneViews.OfType<ZoneCellsModuleView>(), block =>
            Assert.Contains(patrolled, point => Vector3.Distance(point.WorldPosition, block.Object.WorldPosition) < 5));

        // Whatever lies in a building site shows only when that is finished.
        foreach (var site in level.ZoneViews.Where(zone => zone is not ZoneFurnitureView))
        {
            // The site itself is taken out of the list, or it would be hidden together with what
            // lies inside it.
            var inside = site.Object.GetAllBelow<ZoneView>().Where(zone => zone != site).ToList();
            inside.ForEach(zone => zone.Hide());
            site.ShowBuilding();
            site.Slots.ForEach(slot => Look(slot.Object, "Site"));
            // The site is finished and its contents are shown again before the next one is tried,
            // so only one building site stands in the prison at a time.
            site.ShowLevel(1);
            inside.ForEach(zone => zone.Show());
        }

        Mistakes.AssertNone(blocked);
    }

    /// <summary>
    /// Samples the walkable rectangles on a grid of half a unit. Each free point is matched with
    /// the highest floor surface under it, and it is reported when that surface has the colour of
    /// water or lies below sea level.
    /// </summary>
    [Theory]
    [MemberData(nameof(GameDataTests.Prisons), MemberType = typeof(GameDataTests))]
    public void Nobody_walks_over_water(string prison)
    {
        const float Step = 0.5f;
        const float SlitBetweenPlanks = 0.05f;
        const float SeaLevel = -0.8f;
        var land = Load(prison).Object.Find("Ground")!;
        var ground = _host.Container.Resolve<Ground>();
        var water = _host.Container.Resolve<ModelLibrary>().Colors["water"];
        // Keeps surfaces that face upwards and do not rise above the ground. The highest comes
        // first, so the search below finds a pier before the sea beneath it.
        var floors = land.Get<Model>()!.Data!.Parts[0].Facets
            .Where(static facet => facet.Normal.Y > 0.9f && facet.Bounds.Max.Y < 0.1f)
            .OrderByDescending(static facet => facet.Bounds.Max.Y)
            .Select(static facet => (facet.Bounds, facet.Color)).ToArray();
        Mistakes.AssertNone(
            from rect in land.Get<WalkableGround>()!.Rects
            from x in Enumerable.Range(0, (int)(rect.Width / Step))
            from z in Enumerable.Range(0, (int)(rect.Height / Step))
            let place = new Vector3(rect.Left + (x * Step), 0, rect.Bottom + (z * Step))
            where ground.IsFree(place)
            let top = floors.FirstOrDefault(floor => Vector3.Distance(floor.Bounds.NearestTo(place) with { Y = 0 }, place) < SlitBetweenPlanks)
            where top.Color == water || top.Bounds.Max.Y < SeaLevel
            select $"{place}");
    }

    [Theory]
    [MemberData(nameof(GameDataTests.Prisons), MemberType = typeof(GameDataTests))]
    public void Solid_things_stand_beside_each_other(string prison)
    {
        var level = Load(prison);
        foreach (var zone in level.ZoneViews)
        {
            Show(zone, TopLevel);
        }

        // Turns each block into a middle and half sizes along the axes of the world. Turning can
        // make a half size negative, hence Abs: halves of (1, 0.5, 2) become (2, 0.5, 1) after a
        // quarter turn. Blocks outside any zone share the name "Ground".
        var solids = (
            from blocks in level.Object.GetAllBelow<GroundBlocks>()
            from block in blocks.Blocks
            let half = Vector3.Abs(Vector3.TransformNormal(block.Size / 2f, blocks.Object.World))
            select (Middle: Vector3.Transform(block.Position, blocks.Object.World), Half: half, Name: blocks.Object.GetAbove<ZoneView>()?.Id ?? "Ground")).ToArray();
        var collisions =
            from one in solids
            from other in solids
            where string.CompareOrdinal(one.Name, other.Name) < 0
            let room = Vector3.Abs(one.Middle - other.Middle) - one.Half - other.Half
            where room.X < -0.1f && room.Z < -0.1f
            select $"{one.Name} and {other.Name} at {one.Middle}";
        Mistakes.AssertNone(collisions);
    }

    [Fact]
    public void A_door_closes_when_whoever_stood_in_it_is_gone()
    {
        // Neither object is given a position, so the visitor stands in the door from the start.
        var door = new SceneObject("Door");
        door.Add(new BoxCollider { IsTrigger = true });
        door.Add<DoorView>();
        door.Add<DoorSensor>();
        var visitor = new SceneObject("Visitor");
        visitor.Add<DoorActivator>();
        visitor.Add<TouchBody>();
        var scene = _host.Scenes.Load("World");
        foreach (var added in new[] { door, visitor })
        {
            // Services go in before the object joins the scene, so its components have them when
            // the first frame runs.
            SceneService.Inject(added, _host.Container);
            scene.Add(added);
        }

        _host.RunFrame(HeadlessHost.FrameTime);
        Assert.True(door.Get<DoorView>()!.IsOpen);
        // No frame runs after this, so the door must close as part of the destruction itself.
        visitor.Destroy();
        Assert.False(door.Get<DoorView>()!.IsOpen);
    }

    [Theory]
    [MemberData(nameof(GameDataTests.Prisons), MemberType = typeof(GameDataTests))]
    public void A_locked_door_is_open_when_somebody_goes_through_and_stays_shut_when_he_passes_by(string prison)
    {
        var level = Load(prison);
        foreach (var zone in level.ZoneViews)
        {
            Show(zone, 1);
        }

        // The walking classes live in a scope of this test, and the person gets his services from
        // it. The test ticks the system itself after each frame of the host.
        using var services = _host.Container.BeginLifetimeScope(static builder =>
        {
            builder.Single<UnitWalkCache>();
            builder.Single<UnitWalkSystem>();
        });
        var person = new SceneObject("Janitor");
        person.Add<PathRequester>();
        person.Add<TouchBody>();
        person.Add<DoorActivator>();
        person.Add<Stroller>();
        var walk = person.Add<WalkNavigationController>();
        SceneService.Inject(person, services);
        _host.Scenes.Active!.Add(person);
        _host.RunFrame(HeadlessHost.FrameTime);

        // Points in the door's own space, turned into the world through door.World, so the same
        // walks fit doors that face any way. Left and right lie in front of the door, inside lies
        // beyond it.
        Vector3 left = new(-3, 0, -0.6f), right = new(3, 0, -0.6f), inside = new(0.3f, 0, 1.4f);
        foreach (var door in level.Object.GetAllBelow<DoorPassage>().Select(static sensor => sensor.Object))
        {
            var (view, leaf) = (door.Get<DoorView>()!, door.Find("Leaf")!);
            // Each entry holds start, goal, whether the way leads through the door, and whether
            // the person stops in it. From right to left he only passes by in front, so the door
            // must stay shut. The last walk leaves him standing in the doorway for the check after
            // the loop.
            foreach (var (from, to, goesThrough, stopsInIt) in new[]
            {
                (left, inside, true, false), (inside, right, true, false), (right, inside, true, false), (right, left, false, false), (inside, left, true, true),
            })
            {
                var hasOpened = false;
                walk.Teleport(Vector3.Transform(from, door.World));
                walk.MoveTo(Vector3.Transform(to, door.World));
                for (var frame = 0; frame < 150; frame++)
                {
                    _host.RunFrame(HeadlessHost.FrameTime);
                    services.Resolve<UnitWalkSystem>().Tick(HeadlessHost.FrameTime);
                    hasOpened |= view.IsPassed;
                    // Only while he is this close must the leaf have slid aside; before and after,
                    // its position is free.
                    if (Vector3.Distance(person.WorldPosition, door.WorldPosition) < 0.3f)
                    {
                        Assert.True(leaf.Position.X < -0.9f, $"{door.Path} is shut for whoever comes from {from}");
                        if (stopsInIt)
                        {
                            walk.StopMoving();
                        }
                    }
                }

                // Compares whether the door was passed at any time and whether it still is at the
                // end. Walking through gives (true, false), passing by (false, false), and
                // stopping inside (true, true).
                Assert.Equal((goesThrough, stopsInIt), (hasOpened, view.IsPassed));
            }

            // He still stands in the door from the last walk. Switching him off must free it
            // without another frame, and he is switched on again for the next door.
            person.Active = false;
            Assert.False(view.IsPassed);
            person.Active = true;
        }
    }

    /// <summary>As the game does, with the look that the data gives to the level.</summary>
    private void Show(ZoneView zone, int level)
    {
        var kind = _data.Zones[zone.TemplateId];
        zone.VisualLevels = kind.VisualLevels;
        // A level above the kind's highest falls back to the highest: 5 becomes 3 where MaxLevel
        // is 3.
        zone.ShowLevel(Math.Min(level, kind.MaxLevel));
    }

    /// <summary>
    /// The upper edge of the box in the zone's own space: a middle at 0.5 and a height of 1 give 1.
    /// A zone without a box counts as 0.
    /// </summary>
    private static float Top(ZoneView zone) => zone.Object.Get<BoxCollider>() is { } box ? box.Center.Y + (box.Size.Y / 2) : 0;

    /// <summary>
    /// Compares twice the distance of the middles with the sum of the full sizes, which saves
    /// halving them. Widths of 4 and 2 with middles 3 apart give 6 against 5.99, so rooms may share
    /// an edge; at 2.9 apart, 5.8 is an overlap. Both zones must have a box.
    /// </summary>
    private static bool Overlap(ZoneView one, ZoneView other)
    {
        var (a, b) = (one.Object.Get<BoxCollider>()!, other.Object.Get<BoxCollider>()!);
        var apart = Vector3.Abs(one.Object.WorldPosition + a.Center - other.Object.WorldPosition - b.Center) * 2;
        return apart.X < a.Size.X + b.Size.X - 0.01f && apart.Z < a.Size.Z + b.Size.Z - 0.01f;
    }

    /// <summary>
    /// The two checks come before any test goes on, because Show looks up the data by TemplateId
    /// and would throw on an unknown one.
    /// </summary>
    private PrisonLevelView Load(string prison)
    {
        var level = _host.Scenes.Load(_data.PrisonLevels[prison].SceneName).Roots[0].Get<PrisonLevelView>()!;
        level.Initialize();
        Mistakes.AssertNone(
            from zone in level.ZoneViews
            where !_data.Zones.ContainsKey(zone.TemplateId)
            select $"{zone.Object.Path}: there is no zone \"{zone.TemplateId}\" in game-data.json");
        Mistakes.AssertNone(
            from zones in level.ZoneViews.GroupBy(static zone => zone.Id)
            from second in zones.Skip(1)
            select $"{second.Object.Path}: the id \"{second.Id}\" is in use already");
        return level;
    }
}
