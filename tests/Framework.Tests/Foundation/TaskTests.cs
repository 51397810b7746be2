using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;
using Xunit;
using Task = Gatehouse.Framework.Foundation.Tasks.Task;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class TaskTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly List<string> _events = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Tasks_run_in_the_order_of_their_dependencies_and_the_boot_ends_with_its_own()
    {
        var runner = Load("""
            {"name": "Late", "components": {"ProbeTask": {"dependencies": ["../Slow", "../Quick"]}}},
            {"name": "Quick", "components": {"ProbeTask": {"isBoot": true}}},
            {"name": "Next", "components": {"ProbeTask": {"isBoot": true, "dependencies": ["../Quick"]}}},
            {"name": "Slow", "components": {"ProbeTask": {"_seconds": 0.2}}}
            """);

        runner.StartTasks();
        Assert.Equal("start Quick Next Slow", Steps);
        Assert.Equal(1, runner.GetBootProgress());
        Assert.False(runner.bootCompleted);

        _test.Host.Run(0.1);
        Assert.True(runner.bootCompleted);
        Assert.Equal("start Quick Next Slow end:Test", Steps);
        _test.Host.Run(0.2);
        Assert.Equal("start Quick Next Slow end:Test Late", Steps);
    }

    [Fact]
    public void A_second_run_waits_for_what_was_complete_in_the_first()
    {
        var runner = Load("""
            {"name": "Second", "components": {"ProbeTask": {"isBoot": true, "dependencies": ["../First"]}}},
            {"name": "First", "components": {"ProbeTask": {"isBoot": true, "_seconds": 0.1}}},
            {"name": "Once", "components": {"ProbeTask": {"isBoot": true, "dontRunAgain": true}}}
            """);
        runner.StartTasks();
        _test.Host.Run(0.3);
        _events.Clear();

        runner.StartTasks();
        _test.Host.Run(0.3);

        Assert.Equal("start First Second end:Test", Steps);
    }

    [Fact]
    public void A_stopped_run_ends_without_a_word_and_a_failed_task_holds_only_those_behind_it()
    {
        var runner = Load("""
            {"name": "Broken", "components": {"ProbeTask": {"isBoot": true, "_fails": true}}},
            {"name": "Behind", "components": {"ProbeTask": {"dependencies": ["../Broken"]}}},
            {"name": "Beside", "components": {"ProbeTask": {"_seconds": 0.1}}}
            """);
        runner.StartTasks();
        _test.Host.Run(1);
        Assert.Equal("start Broken Beside", Steps);
        Assert.Contains("broken on purpose", Assert.Single(_test.Errors));
        Assert.True(runner.IsBooting);

        runner.StartTasks();
        runner.StopTasks();
        _test.Host.Run(1);

        Assert.Equal("start Broken Beside start Broken Beside", Steps);
        Assert.Equal((false, 0f), (runner.IsBooting, runner.GetBootProgress()));
    }

    private string Steps => string.Join(' ', _events);

    private TaskManager Load(string tasks)
    {
        _test.Settings("""{"TaskManagerSettings": {"checkCompletedTaskInterval": 0.016}}""");
        var scene = _test.Load($$$$"""
            {"objects": [
              {"name": "Services", "components": {"DIMessageBusInstaller": {}, "DITaskManagerInstaller": {}}},
              {"name": "Runner", "components": {"TaskManager": {"taskContainer": ""}}, "children": [
                {{{{tasks}}}}
              ]}
            ]}
            """);
        var bus = scene.Services!.Container.Resolve<IMessageBus>();
        bus.Subscribe<LoadingStartEvent>(_ => _events.Add("start"));
        bus.Subscribe<LoadingEndEvent>(end => _events.Add("end:" + end.scene));
        foreach (var task in scene.Roots[1].GetAllBelow<ProbeTask>())
        {
            task.Events = _events;
        }

        return scene.Roots[1].Get<TaskManager>()!;
    }
}

public sealed class ProbeTask : Task
{
    [Field]
    private readonly float _seconds = 0;

    [Field]
    private readonly bool _fails = false;

    public List<string> Events { get; set; } = [];

    public override void DoStart()
    {
        Events.Add(Object.Name);
        if (_fails)
        {
            throw new InvalidOperationException("broken on purpose");
        }

        if (_seconds > 0)
        {
            Work().Forget();
        }
        else
        {
            Complete();
        }
    }

    private async System.Threading.Tasks.Task Work()
    {
        await Waits.Seconds(_seconds, this);
        Complete();
    }
}
