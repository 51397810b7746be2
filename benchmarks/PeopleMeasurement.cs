using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Walk;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People;

namespace Gatehouse.Benchmarks;

/// <summary>
/// How many people the game moves on by one frame in a second: first those who only walk from one random place to the next,
/// then whole lives, with needs, rooms, work and money, in the finished prison and in a crowded one.
/// </summary>
public sealed class PeopleMeasurement : Measurement
{
    private const int People = 2500;
    private const int Frames = 600;
    private const int Inmates = 300;

    // By then everybody has set out, and whatever grows with the longest way has its size.
    private static readonly int FramesToSetOut = Amount(20_000);

    private static readonly double SecondsInDay = Amount(360);

    // The code is fast only after some seconds of it.
    private static readonly double MillisecondsOfLife = Amount(12_000);

    public override string Name => "people";

    public override IEnumerable<Figure> Measure()
    {
        foreach (var figure in MeasureWalks())
        {
            yield return figure;
        }

        using var prison = new PlayedPrison();
        yield return Figure.AtLeast("people.lives.millions", MeasureLives(prison), 3.5);
        prison.FillCells(Inmates);
        yield return Figure.AtLeast($"people.lives.millions.{Inmates}", MeasureLives(prison), 3);
    }

    private static IEnumerable<Figure> MeasureWalks()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        using var container = host.Container.BeginLifetimeScope(builder =>
        {
            builder.Single<UnitWalkCache>();
            builder.Single<UnitWalkSystem>();
        });
        Fill(host, container);
        var walking = container.Resolve<UnitWalkSystem>();
        void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                host.RunFrame(HeadlessHost.FrameTime);
                walking.Tick(HeadlessHost.FrameTime);
            }
        }

        Run(FramesToSetOut);
        yield return Figure.AtLeast("people.steps.millions", People * Frames / Milliseconds(() => Run(Frames)) / 1000, 7);
        yield return Figure.AtMost("people.step.bytes", (double)AllocatedBytes(() => Run(Frames)) / Frames, 0);
    }

    /// <summary>Nights are quieter than days, so whole days count, and the fastest one when the code is warm.</summary>
    private static double MeasureLives(PlayedPrison prison)
    {
        var people = prison.Get<PeopleSystem>().PeopleInScene;
        var most = 0d;
        for (var lived = 0d; lived < MillisecondsOfLife;)
        {
            var steps = 0L;
            prison.FillCells();
            var milliseconds = Time(() =>
            {
                for (var i = 0; i < SecondsInDay / HeadlessHost.FrameTime; i++)
                {
                    prison.Host.RunFrame(HeadlessHost.FrameTime);
                    steps += people.Count;
                }
            });
            lived += milliseconds;
            most = Math.Max(most, steps / milliseconds / 1000);
        }

        return most;
    }

    private static void Fill(HeadlessHost host, ILifetimeScope container)
    {
        var prison = host.Scenes.Load("Prison_01");
        var level = host.Scenes.Find<PrisonLevelView>()!;
        level.Initialize();
        foreach (var zone in level.ZoneViews)
        {
            zone.ShowLevel(1);
        }

        var random = new Random(1);
        for (var i = 0; i < People; i++)
        {
            var person = new SceneObject("Courier") { Position = new Vector3(random.NextSingle() * 66f, 0, random.NextSingle() * 42f) };
            person.Add<PathRequester>();
            person.Add<TouchBody>();
            person.Add<WalkNavigationController>();
            person.Add<Stroller>();
            person.Add<StateMachine>().Machine = "Example.Courier";
            SceneService.Inject(person, container);
            prison.Add(person);
        }
    }
}
