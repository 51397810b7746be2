/*
 * Checks the ways that Ground finds for people around blocks and walls, and how PathRequester
 * hands them out. Load() puts a Ground object with the given components into a scene, and Find()
 * asks for a way in flat coordinates, where Y stands for the Z of the scene. Random grounds are
 * compared with ShortestOverCorners(), a slow search of its own that shares no code with Ground
 * but its PeopleRadius. The other tests use small layouts whose ways can be worked out by hand.
 */
using System.Globalization;
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Paths;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class PathTests : IDisposable
{
    private const float GroundSize = 20f;

    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Ways_are_the_shortest_around_blocks_that_lie_and_turn_as_they_like()
    {
        for (var seed = 0; seed < 60; seed++)
        {
            // The seed is the number of the round, so a failure can be repeated from the seed in
            // its message.
            var random = new Random(seed);
            // Makes 2 to 21 blocks, at any angle for even seeds and in quarter turns for odd ones.
            var blocks = Enumerable.Range(0, 2 + (seed % 20)).Select(_ => Block.Any(random, turned: seed % 2 == 0)).ToArray();
            var ground = Build(blocks);
            for (var pair = 0; pair < 10; pair++)
            {
                var (from, to) = (FreePoint(random, blocks), FreePoint(random, blocks));
                var way = Find(ground, from, to);

                Assert.Equal(from, way[0]);
                // Each leg has to keep a person's radius away from the blocks, less 0.03 for
                // inexact corners.
                Assert.All(way.Zip(way.Skip(1)), leg => Assert.DoesNotContain(blocks, block => block.Cuts(leg.First, leg.Second, Ground.PeopleRadius - 0.03f)));
                // The way may be a thousandth longer than the one found by trying. If that search
                // finds none, its length is infinite and this holds for any way.
                Assert.True(Length(way) <= ShortestOverCorners(blocks, from, to) * 1.001f, $"seed {seed}: {string.Join(' ', way)}");
            }
        }
    }

    /// <summary>
    /// Where the goal can't be reached, the way ends at the nearest place that can: 0.4 before the
    /// wall at x = 19, or on the edge of the ground, where -7 becomes 0 and 27 becomes 20. Asking
    /// for the place where one stands still gives a start and an end.
    /// </summary>
    [Theory]
    [InlineData("through the door", 5, 10, 10, 12, 10, 12)]
    [InlineData("to the wall of a room without door", 5, 10, 19.5f, 10, 18.6f, 10)]
    [InlineData("off a seat inside a block", 10, 13.5f, 10, 12, 10, 12)]
    [InlineData("to the edge of the ground", 5, 5, -7, 5, 0, 5)]
    [InlineData("to its far edge", 5, 5, 5, 27, 5, 20)]
    [InlineData("nowhere", 5, 5, 5, 5, 5, 5)]
    public void There_is_always_a_way_as_far_as_one_can_get(string way, float fromX, float fromZ, float toX, float toZ, float endX, float endZ)
    {
        var ground = Load("""
            "WalkableGround": {"rects": [[0, 0, 30, 20]]},
            "GroundBlocks": {
              "blocks": [{"position": [10, 0, 13.5], "size": [1, 1, 1]}],
              "walls": [{"rect": [8, 8, 12, 15], "openings": [{"side": "east", "z": 10, "width": 1}]}, {"rect": [19, 9, 21, 11]}]
            }
            """);

        var found = Find(ground, new Vector2(fromX, fromZ), new Vector2(toX, toZ));

        Assert.True(found.Count >= 2, way);
        Assert.Equal(new Vector2(fromX, fromZ), found[0]);
        Assert.Equal(0, Vector2.Distance(new Vector2(endX, endZ), found[^1]), 0.02f);
        Assert.True(ground.IsFree(new Vector3(found[^1].X, 0, found[^1].Y)), way);
    }

    [Fact]
    public void Nobody_steps_through_a_wall_to_or_from_a_bed_beside_it()
    {
        var ground = Load("""
            "WalkableGround": {"rects": [[0, 0, 7.9, 20], [8.1, 0, 20, 20], [0, 0, 20, 2]]},
            "GroundBlocks": {
              "blocks": [{"position": [8.7, 0, 12], "size": [1, 1, 2]}],
              "walls": [{"rect": [8, 8, 12, 15], "openings": [{"side": "east", "z": 10, "width": 1}]}]
            }
            """);
        // The bed touches on the west wall of the room, at x = 8. Ground outside, from x = 7.6 on,
        // would be nearer to the bed than the inside, 0.9 against 1.0, but lies behind the wall.
        var (bed, inside, outside) = (new Vector2(8.5f, 12), new Vector2(9.5f, 12), new Vector2(5, 12));

        Assert.Equal(0, Vector2.Distance(inside, Find(ground, bed, outside)[1]), 0.02f);
        Assert.Equal(0, Vector2.Distance(inside, Find(ground, outside, bed)[^1]), 0.02f);
        Assert.Equal(8.4f, Find(ground, new Vector2(10, 10), new Vector2(8.11f, 10))[^1].X, 0.02f);
    }

    /// <summary>
    /// The openings reach from -1 to 5, from 6.5 to 7.5 and from -3.5 to -2.5, while the wall runs
    /// from 0 to 4. No piece of wall may appear beyond its corners to make up for them.
    /// </summary>
    [Theory]
    [InlineData(2, 6)]
    [InlineData(7, 1)]
    [InlineData(-3, 1)]
    public void A_wall_ends_at_its_corners_also_when_an_opening_does_not(float x, float width)
    {
        var ground = Load($$"""
            "GroundBlocks": {"walls": [{"rect": [0, 0, 4, 4], "openings": [{"side": "south", "x": {{x}}, "width": {{width}}}]}]}
            """);
        Assert.All([-0.6f, 4.6f], beside => Assert.True(ground.IsFree(new Vector3(beside, 0, 0)), $"{beside}"));
    }

    [Fact]
    public void Requests_are_answered_in_a_later_frame_unless_something_stops_them()
    {
        Load("""
            "PathRequester": {}
            """);
        var requester = _test.Host.Scenes.Find<PathRequester>()!;
        var answers = new List<PathResult>();
        requester.Answered += answers.Add;

        requester.Ask(Vector3.Zero, Vector3.UnitX);
        // Takes the place of the request before it, which gets no answer.
        requester.Ask(Vector3.Zero, Vector3.UnitZ);
        Assert.Empty(answers);
        _test.Host.RunFrame(0.1f);
        Assert.Equal([Vector3.Zero, Vector3.UnitZ], Assert.Single(answers).Points);

        requester.Ask(Vector3.Zero, Vector3.UnitX);
        requester.Cancel();
        _test.Host.RunFrame(0.1f);
        requester.Ask(Vector3.Zero, Vector3.UnitX);
        requester.Object.Active = false;
        _test.Host.RunFrame(0.1f);
        Assert.Single(answers);

        // The object is still inactive, so that drops a waiting request but does not bar a new
        // one. A search that fails is answered too, with its Error set.
        requester.Ask(Vector3.Zero, new Vector3(float.NaN));
        _test.Host.RunFrame(0.1f);
        Assert.NotNull(answers[1].Error);
    }

    [Fact]
    public void Ground_behind_a_wall_counts_when_all_other_is_far_off()
    {
        var ground = Load("""
            "WalkableGround": {"rects": [[0, 0, 20, 20]]},
            "GroundBlocks": {"blocks": [{"position": [10, 0, 6.8], "size": [20, 1, 6]}], "walls": [{"rect": [0, 10, 20, 20]}]}
            """);
        // The seat is inside a block that fills the whole width from z 3.8 to 9.8. Free ground on
        // this side is more than 5.7 away, so here the ground behind the wall, 0.9 away, is taken
        // after all.
        var seat = new Vector2(10, 9.5f);
        Assert.Equal(10.4f, Find(ground, seat, seat)[1].Y, 0.02f);
    }

    [Fact]
    public void What_is_built_or_removed_counts_from_the_next_way_on()
    {
        var ground = Load("""
            "GroundBlocks": {"blocks": [{"position": [5, 0, 0], "size": [1, 1, 4]}]}
            """);
        var block = _test.Host.Scenes.Find<GroundBlocks>()!.Object;
        // The start and the end belong to the way but are no bends.
        int Bends() => Find(ground, Vector2.Zero, new Vector2(10, 0)).Count - 2;

        Assert.Equal(2, Bends());
        block.Active = false;
        Assert.Equal(0, Bends());
        block.Active = true;
        block.Position = new Vector3(0, 0, 10);
        // Switching the block off or on is noticed without a call, but after moving it the test
        // scans the ground itself.
        ground.Scan();
        Assert.Equal(0, Bends());
    }

    [Fact]
    public void Ground_that_cannot_be_read_is_told_and_all_other_stands()
    {
        var ground = Load("""
            "WalkableGround": {"rects": [[0, 0, 20], [0, 0, 20, 20]]},
            "GroundBlocks": {"blocks": [{"position": [5, 0]}], "walls": [{"rect": [8, 8, 12]}, {"rect": [8, 8, 12, 12]}]}
            """);
        Assert.Equal(3, _test.Errors.Count);
        Assert.Contains(_test.Errors, static line => line.EndsWith("GroundWall: 4 numbers are expected", StringComparison.Ordinal));
        // The way has two bends around the one wall that could be read; without that wall it would
        // have only its two ends.
        Assert.Equal(4, Find(ground, new Vector2(5, 10), new Vector2(15, 10)).Count);
    }

    private static List<Vector2> Find(Ground ground, Vector2 from, Vector2 to)
    {
        var way = new List<Vector3>();
        ground.FindPath(new Vector3(from.X, 0, from.Y), new Vector3(to.X, 0, to.Y), way);
        return [.. way.Select(point => new Vector2(point.X, point.Z))];
    }

    private static float Length(List<Vector2> way) => way.Zip(way.Skip(1), Vector2.Distance).Sum();

    private static Vector2 AnyPoint(Random random) => new Vector2(random.NextSingle(), random.NextSingle()) * GroundSize;

    /// <summary>
    /// Tries points until one is clear of the blocks by a little more than a person's radius. It
    /// would go on for ever if there were no such place. Cuts() needs a line with some length, so a
    /// very short one stands for the point.
    /// </summary>
    private static Vector2 FreePoint(Random random, Block[] blocks)
    {
        while (true)
        {
            var point = AnyPoint(random);
            if (!blocks.Any(block => block.Cuts(point, point + new Vector2(0.001f), Ground.PeopleRadius + 0.05f)))
            {
                return point;
            }
        }
    }

    /// <summary>Tries every corner after every other. Its blocks are a little wider, so that it never finds a gap that is none.</summary>
    private static float ShortestOverCorners(Block[] blocks, Vector2 from, Vector2 to)
    {
        // The start has index 0 and the end index 1. The corners stand 0.03 off and the lines are
        // tested with 0.02, so that a line along a block's own side does not count as cutting it.
        Vector2[] points = [from, to, .. blocks.SelectMany(block => block.Corners(Ground.PeopleRadius + 0.03f)).Where(IsOnGround)];
        var lengths = points.Select(_ => float.PositiveInfinity).ToArray();
        lengths[0] = 0;
        var open = Enumerable.Range(0, points.Length).ToHashSet();
        while (open.Count > 0)
        {
            // The nearest open point can't be reached by a shorter way any more, so its length is
            // final. Points that were not reached stay at infinity and change nothing.
            var nearest = open.MinBy(point => lengths[point]);
            open.Remove(nearest);
            foreach (var next in open)
            {
                var length = lengths[nearest] + Vector2.Distance(points[nearest], points[next]);
                // The lengths are compared first, which spares testing all blocks for a line that
                // would not help.
                if (length < lengths[next] && !blocks.Any(block => block.Cuts(points[nearest], points[next], Ground.PeopleRadius + 0.02f)))
                {
                    lengths[next] = length;
                }
            }
        }

        return lengths[1];
    }

    private static bool IsOnGround(Vector2 point) =>
        point.X > 0 && point.Y > 0 && point.X < GroundSize && point.Y < GroundSize;

    private Ground Build(Block[] blocks)
    {
        // JSON needs a point in its numbers, whatever the language of the system. Place and turn
        // are given to the object, so this also tests that its block follows them.
        var objects = blocks.Select(block => string.Create(CultureInfo.InvariantCulture, $$$"""
            {"name": "Block", "position": [{{{block.Center.X}}}, 0, {{{block.Center.Y}}}], "rotation": [0, {{{block.Turn}}}, 0],
             "components": {"GroundBlocks": {"blocks": [{"size": [{{{block.Size.X}}}, 1, {{{block.Size.Y}}}]}]} } }
            """));
        // The extra entry in front puts a comma before the first block too, as the blocks follow
        // the Ground object in the list.
        return Load($$$"""
            "WalkableGround": {"rects": [[0, 0, {{{GroundSize}}}, {{{GroundSize}}}]]}
            """, string.Join(",", objects.Prepend("")));
    }

    /// <summary>
    /// Further objects must begin with a comma, since they are set right behind the first one.
    /// </summary>
    private Ground Load(string components, string moreObjects = "")
    {
        _test.Load($$$"""
            {"objects": [{"name": "Ground", "components": { {{{components}}} }}{{{moreObjects}}}]}
            """);
        return _test.Host.Container.Resolve<Ground>();
    }

    private sealed record Block(Vector2 Center, Vector2 Size, float Turn)
    {
        /// <summary>
        /// The block's own x axis after a turn in degrees about the upright axis: 1, 0 for a turn
        /// of 0 and 0, -1 for 90.
        /// </summary>
        private readonly Vector2 _along = new(MathF.Cos(Turn * MathF.PI / 180f), -MathF.Sin(Turn * MathF.PI / 180f));

        private Vector2 Across => new(-_along.Y, _along.X);

        public static Block Any(Random random, bool turned) => new(
            AnyPoint(random),
            new Vector2(0.2f + (random.NextSingle() * 5f), 0.2f + (random.NextSingle() * 2f)),
            turned ? random.NextSingle() * 360f : random.Next(4) * 90f);

        public IEnumerable<Vector2> Corners(float margin)
        {
            var (along, across) = (_along * ((Size.X / 2f) + margin), Across * ((Size.Y / 2f) + margin));
            return [Center + along + across, Center + along - across, Center - along - across, Center - along + across];
        }

        /// <summary>
        /// Cuts the line against the two pairs of sides in the block's own axes and keeps the share
        /// of it that lies between both. For a block 2 by 2 at 0, 0 without margin, a line from -3,
        /// 0 to 3, 0 enters at 1/3 and leaves at 2/3.
        /// </summary>
        public bool Cuts(Vector2 from, Vector2 to, float margin)
        {
            var start = new Vector2(Vector2.Dot(from - Center, _along), Vector2.Dot(from - Center, Across));
            var way = new Vector2(Vector2.Dot(to - from, _along), Vector2.Dot(to - from, Across));
            var (enter, leave) = (0f, 1f);
            for (var axis = 0; axis < 2; axis++)
            {
                var half = (Size[axis] / 2f) + margin;
                // If the line runs along the other axis, this divides by 0. Between the sides that
                // gives minus and plus infinity, which limit nothing; outside, both have the same
                // sign and leave no share.
                var (one, two) = ((-half - start[axis]) / way[axis], (half - start[axis]) / way[axis]);
                enter = MathF.Max(enter, MathF.Min(one, two));
                leave = MathF.Min(leave, MathF.Max(one, two));
            }

            // A line that only touches a side or a corner does not cut the block.
            return leave - enter > 1e-5f;
        }
    }
}
