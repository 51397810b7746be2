/*
 * Builds two crowds of walkers on a headless host, a full one and one a tenth as large, and moves
 * each by a batch of frames. The full crowd is compared with plain vector additions for its cost,
 * with the small crowd for its growth, and is watched for allocated bytes. Each walker asks for
 * its way again when it has finished it, so the crowds keep moving from one batch to the next.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Examples.Walk;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Benchmarks;

/// <summary>What it costs to move everybody who walks by one frame.</summary>
public sealed class WalkMeasurement : Measurement
{
    // Few, so that hardly anybody else gets in between.
    private const int Steps = 100;
    private const int Crowd = UnitWalkSystem.MaxSimultaneousPeople;

    public override string Name => "walk";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        var cache = new UnitWalkCache(host.Container.Resolve<Preferences>());
        var (crowd, few) = (Start(cache, Crowd), Start(cache, Crowd / 10));
        var positions = new Vector3[Crowd];
        yield return Figure.AtMost("walk.step.ratio", Ratio(() => Walk(crowd), () => Add(positions)), 9);
        // Ten times the people should cost about ten times as much; the limit of 13 leaves a
        // little room but catches growth with the square, which would come near 100.
        yield return Figure.AtMost("walk.step.growth", Ratio(() => Walk(crowd), () => Walk(few)), 13);
        yield return Figure.AtMost("walk.step.bytes", AllocatedBytes(() => Walk(crowd)), 0);
    }

    // The yardstick is compiled at its best from the start: a slow one would flatter the walkers.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Add(Vector3[] positions)
    {
        for (var step = 0; step < Steps; step++)
        {
            for (var i = 0; i < positions.Length; i++)
            {
                positions[i] += Vector3.UnitX;
            }
        }
    }

    private static void Walk(UnitWalkSystem system)
    {
        for (var step = 0; step < Steps; step++)
        {
            system.Tick(HeadlessHost.FrameTime);
        }
    }

    private static UnitWalkSystem Start(UnitWalkCache cache, int count)
    {
        var system = new UnitWalkSystem(cache);
        // The fixed seed gives each run the same ways, and the small crowd the same ones as the
        // first tenth of the full crowd.
        var random = new Random(1);
        for (var i = 0; i < count; i++)
        {
            new Walker(random).Start(system);
        }

        return system;
    }

    /// <summary>Walks the same way again and again, with a new leg every few seconds.</summary>
    private sealed class Walker
    {
        private readonly UnitWalkController _controller;
        private readonly Vector3[] _way = new Vector3[20];

        public Walker(Random random)
        {
            _controller = new UnitWalkController(new SceneObject("Walker").Add<WalkTestUnit>(), useCurves: false);
            // Without this a walker would stand still after its first way, and later batches would
            // measure idle people.
            _controller.NavigationCompleted += Walk;
            foreach (ref var point in _way.AsSpan())
            {
                // Points lie on flat ground in a square of 10 by 10.
                point = new Vector3(random.NextSingle(), 0, random.NextSingle()) * 10f;
            }
        }

        public void Start(UnitWalkSystem system)
        {
            _controller.Initialize(system);
            Walk();
        }

        private void Walk() => _controller.MoveWithPath(_way);
    }
}
