/*
 * Tests how scene files become running objects, covering error messages, the order of hooks in a
 * frame, waits, services, and the loading and leaving of scenes. A test writes JSON through
 * TestHost, loads it, steps the host by hand with RunFrame or Run and compares what was recorded.
 * Probe and Clockwork record by appending a word to a string, while Scripted and ScriptedService
 * run delegates that a test puts in. ScriptInstaller takes its services from a static property, so
 * a test sets that before it loads the scene that uses them.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new SceneTests for each test, so each has a host, a content folder and an
    /// error log of its own.
    /// </summary>
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Door refers to "../Lamp", a path from Door itself to a sibling that comes later in the file,
    /// so the reference can't be settled before that sibling exists.
    /// </summary>
    [Fact]
    public void A_scene_file_becomes_objects_with_fields_references_and_services()
    {
        _test.Prefab("Lamp", """{"name": "Lamp", "components": {"Probe": {"number": 3}}, "children": [{"name": "Light"}]}""");
        var scene = _test.Load("""
            {"objects": [
              {"name": "Services", "components": {"ProbeInstaller": {}}},
              {"name": "House", "position": [1, 0, 0], "rotation": [0, 90, 0], "children": [
                {"name": "Door", "position": [0, 0, 2], "components": {"Probe": {"_target": "../Lamp", "number": 7}}},
                {"name": "Lamp", "prefab": "Lamp", "overrides": {"Light": {"active": false}}}]}]}
            """);

        var house = scene.Roots[1];
        var door = house.Find("Door")!;
        var probe = door.Get<Probe>()!;
        Assert.Equal((7, "Lamp"), (probe.Number, probe.Target?.Name));
        Assert.NotNull(probe.Service);
        Assert.Equal(3, house.Find("Lamp")!.Get<Probe>()!.Number);
        Assert.False(house.Find("Lamp/Light")!.ActiveInHierarchy);
        // A turn of 90 degrees about Y takes the door's local (0, 0, 2) to (2, 0, 0), and the
        // house adds (1, 0, 0). The tolerance takes up the float rounding of the rotation.
        Assert.True(Vector3.Distance(new Vector3(3, 0, 0), door.WorldPosition) < 1e-4f);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Every_mistake_in_a_file_is_reported_with_its_line()
    {
        _test.Prefab("Egg", """{"name": "Egg", "children": [{"name": "Hen", "prefab": "Egg"}]}""");
        // Scenes are known by file name without the folder, so this one clashes with the Test.json
        // that Load writes.
        _test.Content("scenes/old/Test.json", "{}");
        var scene = _test.Load("""
            {"objects": [
              {"name": "A", "colour": 1, "components": {
                "Prob": {},
                "Probe": {"number": 2.5, "_target": "Nowhere", "size": 2}}},
              {"name": ["B"], "children": {"name": "C"}},
              {"prefab": "Egg", "scale": [2, 2]},
              {"name": "D", "components": {"WalkableGround": {"rects": [-5, -5, 5, 5]}, "Model": "Bed"}}]}
            """);

        // Two numbers make no scale, so the object keeps the default of one.
        Assert.Equal(Vector3.One, scene.Roots[2].Scale);
        // Assert.Collection wants exactly these messages in this order, so a mistake that hides
        // another or is told twice fails the test. The four bare numbers in "rects" bring one
        // message for -5 and one for 5, although each stands there twice.
        Assert.Collection(
            _test.Errors,
            line => Assert.Equal("prefabs/Egg.json:1: the prefab \"Egg\" is a part of itself", line),
            line => Assert.Contains("another scene is called \"Test\"", line),
            line => Assert.Contains(":2: an object has no \"colour\"", line),
            line => Assert.Contains(":3: there is no component \"Prob\". Did you mean \"Probe\"?", line),
            line => Assert.Contains(":4: 2.5 can't be read as a whole number", line),
            line => Assert.Contains(":4: Probe has no field \"size\"", line),
            line => Assert.Contains(":4: there is no object \"Nowhere\"", line),
            line => Assert.Contains(":5: [\"B\"] can't be read as a text", line),
            line => Assert.Contains(":5: a list in brackets is expected here", line),
            line => Assert.Contains(":6: [2,2] can't be read as three numbers", line),
            line => Assert.Contains(":7: -5 can't be read as low x, low z, high x and high z", line),
            line => Assert.Contains(":7: 5 can't be read", line),
            line => Assert.Contains(":7: an object in braces is expected here, not String", line));
    }

    /// <summary>
    /// Below an inactive parent a component gets no hook, not even create. The string at the end
    /// holds the rule: create and start come once, activate and deactivate come with each change,
    /// and destroy follows a last deactivate.
    /// </summary>
    [Fact]
    public void Hooks_follow_the_effective_active_flag_and_destroyed_objects_are_absent_at_once()
    {
        var scene = _test.Load("""
            {"objects": [{"name": "Parent", "active": false, "children": [{"name": "Child", "components": {"Probe": {}}}]}]}
            """);
        var parent = scene.Roots[0];
        var probe = parent.Find("Child")!.Get<Probe>()!;
        Assert.Equal("", probe.Calls);

        parent.Active = true;
        _test.Host.RunFrame(0.1f);
        parent.Active = false;
        _test.Host.RunFrame(0.1f);
        parent.Active = true;
        parent.Destroy();
        Assert.False(probe.Exists());
        Assert.Null(probe.Object.OrNone());
        // Moving a destroyed object is refused: it logs the one error counted below and leaves the
        // parent empty.
        parent.SetParent(new SceneObject("Other"));
        Assert.Null(parent.Parent);
        Assert.Single(_test.Errors);
        _test.Host.RunFrame(0.1f);
        Assert.Equal("create activate start update deactivate activate deactivate destroy ", probe.Calls);
    }

    [Fact]
    public void A_frame_goes_in_its_order()
    {
        var told = new List<string>();
        var component = _test.Load("""{"objects": [{"name": "A", "components": {"Scripted": {}}}]}""").Roots[0].Get<Scripted>()!;
        var waits = _test.Host.Container.Resolve<Waits>();
        async Task Tell(Task wait, string name)
        {
            await wait;
            told.Add(name);
        }

        // The wait for the end of the frame is registered first and expected last, so the list
        // shows the order of the frame and not that of registration.
        Tell(waits.EndOfFrame(component), "end").Forget();
        Tell(waits.NextFrame(component), "wait").Forget();
        new Sequence().Call(() =>
        {
            told.Add("tween");
            // A component added in the tween step still gets its start in the same frame, before
            // the end-of-frame wait is let go.
            component.Object.Add(new Scripted { Started = () => told.Add("late start") });
        });
        // Loading has not started the component yet, so handlers set now are in time for the first
        // frame.
        component.Updated = () => told.Add("update");
        component.Started = () => told.Add("start");
        _test.Host.Life.FocusChanged += _ => told.Add("focus");
        _test.Host.SetFocus(false);
        _test.Host.RunFrame(0.1f);

        Assert.Equal(["focus", "start", "update", "wait", "tween", "late start", "end"], told);
    }

    [Fact]
    public void The_last_hooks_know_their_place_and_a_hook_may_switch_its_object_off()
    {
        var scene = _test.Load("""
            {"objects": [{"name": "Row", "position": [5, 0, 0], "children": [
              {"name": "One", "components": {"Scripted": {}}},
              {"name": "Two", "components": {"Scripted": {}, "Probe": {}}}]}]}
            """);
        var last = "";
        foreach (var scripted in scene.Roots[0].GetAllBelow<Scripted>())
        {
            // The hook runs inside Destroy, while the object still has its parent. One and Two sit
            // at local 0 below Row at 5, so each adds "Row 5 ". Adding a Probe to an object on its
            // way out must log no error.
            scripted.Destroyed = it =>
            {
                last += $"{it.Object.Parent?.Name} {it.Object.WorldPosition.X} ";
                it.Object.Add<Probe>();
            };
            scripted.Object.Destroy();
        }

        Assert.Equal("Row 5 Row 5 ", last);
        Assert.Empty(scene.Roots[0].Children);

        var shy = new SceneObject("Shy");
        // Hooks wait until the object joins a scene, so Created can be set after Add. It switches
        // the object off in the middle of creation, which must hold back the Probe's create and
        // the Scripted's own activate.
        shy.Add<Scripted>().Created = it => it.Object.Active = false;
        var probe = shy.Add<Probe>();
        scene.Add(shy);
        Assert.Equal("", probe.Calls);
        Assert.Equal("", shy.Get<Scripted>()!.Calls);
        Assert.Empty(_test.Errors);
    }

    /// <summary>
    /// The second Load takes the first scene down, and Bomb's destroy hook then adds Explosion to
    /// the scene that is leaving. Its Probe must get no hook, neither at once nor in the next
    /// frame.
    /// </summary>
    [Fact]
    public void What_the_last_hooks_of_a_scene_bring_ends_with_it()
    {
        var scene = _test.Load("""{"objects": [{"name": "Bomb", "components": {"Scripted": {}}}]}""");
        var explosion = new SceneObject("Explosion");
        explosion.Add<Probe>();
        scene.Roots[0].Get<Scripted>()!.Destroyed = _ => scene.Add(explosion);
        _test.Load("""{"objects": []}""");
        _test.Host.RunFrame(0.1f);

        Assert.Equal("", explosion.Get<Probe>()!.Calls);
    }

    /// <summary>
    /// A reference inside the copied tree must move along with it. Were the target taken over as it
    /// stands, it would be the Label of the first Row and Assert.Same would fail.
    /// </summary>
    [Fact]
    public void A_copy_points_to_its_own_parts()
    {
        var scene = _test.Load("""
            {"objects": [{"name": "Row", "components": {"Probe": {"_target": "Label", "number": 5}}, "children": [{"name": "Label"}]}]}
            """);

        var copy = _test.Host.Scenes.Instantiate(scene.Roots[0]);

        Assert.Equal("Row(Clone)", copy.Name);
        Assert.Equal(5, copy.Get<Probe>()!.Number);
        Assert.Same(copy.Find("Label"), copy.Get<Probe>()!.Target);
    }

    [Fact]
    public void Waits_end_with_their_owner_and_lost_errors_reach_the_log()
    {
        var scene = _test.Load("""{"objects": [{"name": "A", "components": {"Probe": {}}}]}""");
        var probe = scene.Roots[0].Get<Probe>()!;
        var waits = _test.Host.Container.Resolve<Waits>();
        var steps = "";
        async Task Walk()
        {
            // With frames of 0.1 s, 0.15 s is not reached after one frame but is after two.
            // NextFrame then ends in the third.
            await waits.Seconds(0.15f, probe);
            steps += "first ";
            await waits.NextFrame(probe);
            steps += "second ";
            await waits.Seconds(10, probe);
            steps += "never ";
        }

        async Task Fail(Exception error)
        {
            await waits.NextFrame(probe);
            throw error;
        }

        Walk().Forget();
        Fail(new InvalidOperationException("lost")).Forget();
        // A cancellation with another error inside it, here a timeout, counts as a failure and is
        // logged. The plain cancellation that ends Walk is not.
        Fail(new TaskCanceledException("too late", new TimeoutException())).Forget();
        _test.Host.RunFrame(0.1f);
        Assert.Equal("", steps);
        _test.Host.RunFrame(0.1f);
        Assert.Equal("first ", steps);
        _test.Host.RunFrame(0.1f);
        probe.Object.Active = false;
        // Fifty frames of 0.3 s make 15 s, more than the 10 s asked for, so "never " would show up
        // if the wait outlived the switched-off object.
        for (var i = 0; i < 50; i++)
        {
            _test.Host.RunFrame(0.3f);
        }

        Assert.Equal("first second ", steps);
        Assert.Collection(_test.Errors, line => Assert.Contains("lost", line), line => Assert.Contains("too late", line));
    }

    /// <summary>
    /// The work ends its owner's waits and still returns 1. The owner's end must win over the
    /// finished result, so the task has to be cancelled instead of holding the 1.
    /// </summary>
    [Fact]
    public void Work_beside_the_frames_ends_with_its_owner_also_when_it_is_done()
    {
        var owner = new Scripted();
        var work = new Waits(new SystemClock()).Aside(
            () =>
            {
                owner.StopWaits();
                return 1;
            },
            owner);
        while (!work.IsCompleted)
        {
            _test.Host.RunFrame(0f);
        }

        Assert.True(work.IsCanceled);
    }

    [Fact]
    public void A_wait_goes_on_while_its_component_is_off_and_ends_with_the_program()
    {
        var steps = "";
        // A host of its own, because the steps must be checked again after the host is disposed.
        using (var test = new TestHost())
        {
            var probe = test.Load("""{"objects": [{"name": "A", "components": {"Probe": {}}}]}""").Roots[0].Get<Probe>()!;
            var waits = test.Host.Container.Resolve<Waits>();
            async Task Walk()
            {
                try
                {
                    await waits.NextFrame(probe);
                    steps += "first ";
                    await waits.Seconds(10, probe);
                }
                finally
                {
                    steps += "end";
                }
            }

            Walk().Forget();
            // This turns off the component and not its object, so the wait goes on. Switching the
            // object itself off would end it.
            probe.Enabled = false;
            // One second is enough for NextFrame but not for the 10 s wait, which is still open
            // when the host is disposed. Its cancellation runs the finally block, which adds
            // "end".
            test.Host.Run(1);
            Assert.Equal("first ", steps);
        }

        Assert.Equal("first end", steps);
    }

    [Fact]
    public void Services_may_know_each_other_in_a_circle()
    {
        var scene = _test.Load("""{"objects": [{"name": "Services", "components": {"ProbeInstaller": {}}}]}""");

        var clockwork = scene.Services!.Container.Resolve<Clockwork>();

        Assert.Same(clockwork, clockwork.Bell.Clockwork);
        _test.Host.RunFrame(0.1f);
        Assert.Equal("initialize tick ", clockwork.Calls);
    }

    /// <summary>
    /// While its services start, the scene must already be the active one with its roots in place:
    /// the second service puts a lamp below Roots[0], and the lamp's Probe must receive this
    /// scene's Clockwork. The first service throws before that, and its error is logged without
    /// stopping the second.
    /// </summary>
    [Fact]
    public void A_scene_serves_its_own_start_and_a_service_that_fails_stops_no_other()
    {
        var scenes = _test.Host.Scenes;
        var lamp = new SceneObject("Lamp");
        lamp.Add<Probe>();
        ScriptInstaller.Services =
        [
            new ScriptedService(() => throw new InvalidOperationException("no start"), () => throw new InvalidOperationException("no end")),
            new ScriptedService(() => scenes.Instantiate(lamp, scenes.Active!.Roots[0]), null),
        ];
        var scene = _test.Load("""{"objects": [{"name": "Services", "components": {"ProbeInstaller": {}, "ScriptInstaller": {}}}]}""");

        Assert.Same(scene.Services!.Container.Resolve<Clockwork>(), scene.Roots[0].GetBelow<Probe>()!.Service);
        // The property is static and would carry over into later loads. The loaded scene has its
        // services already, so "no end" still comes when the next Load ends it.
        ScriptInstaller.Services = [];
        _test.Load("""{"objects": []}""");
        Assert.Collection(_test.Errors, line => Assert.Contains("no start", line), line => Assert.Contains("no end", line));
    }

    [Fact]
    public void Who_leaves_a_scene_while_it_starts_is_in_the_next_one()
    {
        var scenes = _test.Host.Scenes;
        _test.Scene("Next", """{"objects": [{"name": "Here"}]}""");
        _test.Scene("Root", """{"objects": [{"name": "Services", "components": {"ScriptInstaller": {}}}]}""");
        // Makes a service whose start loads Next while its own scene is still being loaded.
        ScriptedService Leave() => new(() => scenes.Load("Next"), null);
        ScriptInstaller.Services = [Leave()];
        var root = scenes.LoadRoot("Root");
        Assert.True(root.Roots[0].ActiveInHierarchy);
        // Once the first service has left the scene, the second must not start any more. If it
        // did, "too late" would stand in the error log.
        ScriptInstaller.Services = [Leave(), new(() => throw new InvalidOperationException("too late"), null)];
        _test.Load("""{"objects": [{"name": "Services", "components": {"ScriptInstaller": {}}}]}""");

        Assert.Empty(_test.Errors);
        Assert.Equal("Next", scenes.Active?.Name);
        // The root stays loaded beneath the scene that replaces Test.
        Assert.Equal(["Root", "Next"], scenes.Loaded.Select(scene => scene.Name));
        Assert.NotNull(scenes.FindByName("Here"));
    }

    [Fact]
    public void Opening_a_scene_ends_the_application_that_stood_until_then()
    {
        var scenes = _test.Host.Scenes;
        _test.Scene("One", """{"objects": [{"name": "Services", "components": {"ProbeInstaller": {}, "Probe": {}}}]}""");
        // Names One as its root, so opening First loads One before it.
        _test.Scene("First", """{"root": "One", "objects": []}""");
        _test.Scene("Plain", """{"objects": []}""");
        // Looks the object up at each call, since opening First again builds a new one.
        Probe Service() => scenes.FindByName("Services")!.Get<Probe>()!;
        scenes.Open("First");
        var first = Service();
        // A scene that can't be found must fail before anything is torn down, so the running Probe
        // has no destroy yet.
        Assert.Throws<DataFileException>(() => scenes.Open("Nowhere"));
        Assert.DoesNotContain("destroy", first.Calls);

        scenes.Open("First");
        Assert.EndsWith("destroy ", first.Calls);
        Assert.NotSame(first.Service, Service().Service);
        Assert.Equal(["One", "First"], scenes.Loaded.Select(scene => scene.Name));

        // Plain names no root, so the former one goes and nothing takes its place.
        scenes.Open("Plain");
        Assert.Null(scenes.Root);
        Assert.Equal(["Plain"], scenes.Loaded.Select(scene => scene.Name));
    }
}

/// <summary>
/// Writes each hook down as a word with a space after it, so a test can compare the whole history
/// as one string. Expected strings therefore end in a space.
/// </summary>
public sealed class Probe : Component, IUpdated
{
    /// <summary>
    /// Goes by "_target" in a file, while the property Number goes by "number". The loader sets it
    /// although it is private and readonly.
    /// </summary>
    [Field]
    private readonly SceneObject? _target = null;

    [Field]
    public int Number { get; set; }

    [Field]
    public IReadOnlyList<int> Sizes { get; set; } = [1, 2];

    /// <summary>
    /// Optional, so a scene without a ProbeInstaller leaves it null and logs no error.
    /// </summary>
    [Inject(Optional = true)]
    public Clockwork? Service { get; private set; }

    public SceneObject? Target => _target;

    public string Calls { get; private set; } = "";

    public void Update(float seconds) => Calls += "update ";

    protected override void OnCreate() => Calls += "create ";

    protected override void OnStart() => Calls += "start ";

    protected override void OnActivate() => Calls += "activate ";

    protected override void OnDeactivate() => Calls += "deactivate ";

    protected override void OnDestroy() => Calls += "destroy ";
}

/// <summary>Does in its hooks what a test says.</summary>
public sealed class Scripted : Component, IUpdated
{
    /// <summary>
    /// May stay null, as may the other delegates, and the hook then does nothing. It receives the
    /// component, so a test can reach the object from inside the hook.
    /// </summary>
    public Action<Component>? Created { get; set; }

    public Action? Started { get; set; }

    public Action? Updated { get; set; }

    public Action<Component>? Destroyed { get; set; }

    public string Calls { get; private set; } = "";

    public void Update(float seconds) => Updated?.Invoke();

    protected override void OnCreate() => Created?.Invoke(this);

    protected override void OnStart() => Started?.Invoke();

    protected override void OnActivate() => Calls += "activate ";

    protected override void OnDestroy() => Destroyed?.Invoke(this);
}

public sealed class ProbeInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<Clockwork>();
        builder.Single<Bell>();
    }
}

public sealed class Clockwork : IInitializable, ITickable
{
    /// <summary>
    /// A property and not a constructor parameter: through constructors, Clockwork and Bell would
    /// each need the other to be built first.
    /// </summary>
    [Inject]
    public Bell Bell { get; private set; } = null!;

    public string Calls { get; private set; } = "";

    public void Initialize() => Calls += "initialize ";

    public void Tick(float seconds) => Calls += "tick ";
}

public sealed class Bell
{
    [Inject]
    public Clockwork Clockwork { get; private set; } = null!;
}

/// <summary>Binds the services that a test gives.</summary>
public sealed class ScriptInstaller : Installer
{
    /// <summary>
    /// Static because the loader makes the installer from its name in the JSON, so a test has no
    /// instance to fill beforehand.
    /// </summary>
    public static ScriptedService[] Services { get; set; } = [];

    public override void Install(ContainerBuilder builder)
    {
        foreach (var service in Services)
        {
            // Autofac keeps several registrations of one interface side by side, so a test can
            // give more than one service. The container owns the instances and disposes them when
            // it ends.
            builder.RegisterInstance(service).AsImplementedInterfaces();
        }
    }
}

public sealed class ScriptedService(Action start, Action? end) : IInitializable, IDisposable
{
    public void Initialize() => start();

    public void Dispose() => end?.Invoke();
}
