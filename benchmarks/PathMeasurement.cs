/*
 * Builds a floor with random blocks in a headless world and times the search for ways across it.
 * The same pairs of places serve first for the allocated bytes and then for the median time. Those
 * first passes also warm up the code and the shared list of the way. Last comes the cost of a new
 * scan.
 */
using System.Diagnostics;
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Benchmarks;

/// <summary>Finding ways between random places on a ground as large as a prison, crowded with 600 blocks.</summary>
public sealed class PathMeasurement : Measurement
{
    private const int Blocks = 600;
    private const int Pairs = 10_000;
    private const int OneInTurned = 10;

    private static readonly Vector2 Size = new(72, 48);

    /// <summary>
    /// The fixed seed gives the same blocks and pairs in every run. Another draw, or another order
    /// of draws, changes the ground and so the figures.
    /// </summary>
    private readonly Random _random = new(1);
    private readonly List<Vector3> _way = [];

    public override string Name => "path";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        var scene = host.Scenes.Load("World");
        var floor = new SceneObject("Floor");
        floor.Add<WalkableGround>().Rects = [new Area(0, 0, Size.X, Size.Y)];
        for (var i = 0; i < Blocks; i++)
        {
            // About one block in ten is turned, by less than 90 degrees; the rest stay in line
            // with the axes.
            var turn = _random.Next(OneInTurned) == 0 ? _random.NextSingle() * 90f : 0f;
            var block = new SceneObject("Block") { Position = AnyPlace(), Rotation = Angles.ToRotation(new Vector3(0, turn, 0)) };
            block.Add<GroundBlocks>().Blocks = [new GroundBlock { Size = new Vector3(AnySide(), 1, AnySide()) }];
            block.SetParent(floor);
        }

        SceneService.Inject(floor, host.Container);
        scene.Add(floor);
        var ground = host.Container.Resolve<Ground>();
        // The array fixes the pairs. A lazy query would draw new places in each pass and add its
        // own work to the figures.
        var pairs = Enumerable.Range(0, Pairs).Select(_ => (From: AnyPlace(), To: AnyPlace())).ToArray();
        void FindAll()
        {
            foreach (var (from, to) in pairs)
            {
                ground.FindPath(from, to, _way);
            }
        }

        yield return Figure.AtMost("path.bytes", AllocatedBytes(FindAll), 0);
        var times = pairs.Select(pair =>
        {
            var start = Stopwatch.GetTimestamp();
            ground.FindPath(pair.From, pair.To, _way);
            return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }).Order().ToArray();
        // The times are sorted, so index 5000 of 10,000 holds the median, which a few slow
        // searches hardly move.
        yield return Figure.AtMost("path.median.us", times[Pairs / 2], 70);

        // The first way after a change pays for the scan.
        yield return Figure.AtMost("path.rescan.ms", Milliseconds(() =>
        {
            // Start and goal are the same place, so that the scan and not the search makes up the
            // time.
            ground.Scan();
            ground.FindPath(Vector3.Zero, Vector3.Zero, _way);
        }), 3);
    }

    private Vector3 AnyPlace() => new(_random.NextSingle() * Size.X, 0, _random.NextSingle() * Size.Y);

    private float AnySide() => 0.4f + (_random.NextSingle() * 1.2f);
}
