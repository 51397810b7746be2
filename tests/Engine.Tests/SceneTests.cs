using System.Numerics;
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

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
        Assert.True(Vector3.Distance(new Vector3(3, 0, 0), door.WorldPosition) < 1e-4f);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Every_mistake_in_a_file_is_reported_with_its_line()
    {
        _test.Load("""
            {"objects": [
              {"name": "A", "colour": 1, "components": {
                "Prob": {},
                "Probe": {"number": "many", "_target": "Nowhere", "size": 2}}}]}
            """);

        Assert.Collection(
            _test.Errors,
            line => Assert.Contains(":2: an object has no \"colour\"", line),
            line => Assert.Contains(":3: there is no component \"Prob\". Did you mean \"Probe\"?", line),
            line => Assert.Contains(":4: \"many\" can't be read as a whole number", line),
            line => Assert.Contains(":4: Probe has no field \"size\"", line),
            line => Assert.Contains(":4: there is no object \"Nowhere\"", line));
    }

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
        _test.Host.RunFrame(0.1f);
        Assert.Equal("create activate start update deactivate activate deactivate destroy ", probe.Calls);
    }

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
            await waits.Seconds(0.15f, probe);
            steps += "first ";
            await waits.NextFrame(probe);
            steps += "second ";
            await waits.Seconds(10, probe);
            steps += "never ";
        }

        async Task Fail()
        {
            await waits.NextFrame(probe);
            throw new InvalidOperationException("lost");
        }

        Walk().Forget();
        Fail().Forget();
        _test.Host.RunFrame(0.1f);
        Assert.Equal("", steps);
        _test.Host.RunFrame(0.1f);
        Assert.Equal("first ", steps);
        _test.Host.RunFrame(0.1f);
        probe.Object.Active = false;
        for (var i = 0; i < 50; i++)
        {
            _test.Host.RunFrame(0.3f);
        }

        Assert.Equal("first second ", steps);
        Assert.Contains("lost", Assert.Single(_test.Errors));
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
}

public sealed class Probe : Component, IUpdated
{
    [Field]
    private readonly SceneObject? _target = null;

    [Field]
    public int Number { get; set; }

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
