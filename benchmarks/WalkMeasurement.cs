using System.Numerics;
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Libraries.Walk;
using Gatehouse.Framework.Libraries.Walk.Demo;

namespace Gatehouse.Benchmarks;

/// <summary>What it costs to move everybody who walks by one frame.</summary>
public sealed class WalkMeasurement : Measurement, INavigationEventsListener
{
    private const int Steps = 1000;
    private const int Crowd = UnitWalkSystem.MaxSimultaneousPeople;

    public override string Name => "walk";

    public void OnNavigationCompleted()
    {
    }

    public void OnNavigationSegmentCompleted(Vector3 directionNextPoint)
    {
    }

    public void OnNavigationError(string errorMessage)
    {
    }

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), []);
        var (crowd, few) = (Start(host, Crowd), Start(host, Crowd / 10));
        var positions = new Vector3[Crowd];
        void Add()
        {
            for (var step = 0; step < Steps; step++)
            {
                for (var i = 0; i < positions.Length; i++)
                {
                    positions[i] += Vector3.UnitX;
                }
            }
        }

        yield return Figure.AtMost("walk.step.ratio", Ratio(() => Walk(crowd), Add), 6);
        yield return Figure.AtMost("walk.step.growth", Ratio(() => Walk(crowd), () => Walk(few)), 13);
        yield return Figure.AtMost("walk.step.bytes", AllocatedBytes(() => Walk(crowd)), 0);
    }

    private static void Walk(UnitWalkSystem system)
    {
        for (var step = 0; step < Steps; step++)
        {
            system.Tick(HeadlessHost.FrameTime);
        }
    }

    /// <summary>So many units on ways with a new leg every few seconds.</summary>
    private UnitWalkSystem Start(HeadlessHost host, int count)
    {
        var system = new UnitWalkSystem(new UnitWalkCache(host.Container.Resolve<Engine.Files.Preferences>()));
        var random = new Random(1);
        for (var i = 0; i < count; i++)
        {
            var way = Enumerable.Range(0, UnitWalkModel.MaxSegments)
                .Select(_ => new Vector3(random.NextSingle(), 0, random.NextSingle()) * 10f)
                .ToArray();
            var unit = new UnitWalkController(null, new SceneObject("Unit").Add<WalkTestUnit>(), this, useCurves: false);
            unit.Initialize(system);
            unit.MoveWithPath(way);
        }

        return system;
    }
}
