/*
 * Runs TaskManager over small trees of ProbeTask and compares the log of starts and loading events
 * with the expected order. Load builds the scene, takes the Steps log from its container and
 * subscribes to the bus, so the events land in the same text as the task names. Only then does a
 * test call StartTasks and let the host run for a set time. Paths such as ../Quick lead from a
 * task to a sibling under Runner.
 */
using Autofac;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class TaskTests : IDisposable
{
    private readonly TestHost _test = new();
    private Steps _steps = new();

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
        // Late stands first in the scene but waits for Slow and Quick. Next starts in the same
        // call, because Quick completes at once.
        Assert.Equal("start Quick Next Slow", _steps.Text);
        Assert.Equal(1, runner.GetBootProgress());
        // Both boot tasks are done and progress is 1, yet the end is noticed only once the host
        // runs.
        Assert.False(runner.BootCompleted);

        _test.Host.Run(0.1);
        Assert.True(runner.BootCompleted);
        // Slow needs 0.2 seconds and is still working, but it is no boot task and does not hold up
        // the end event.
        Assert.Equal("start Quick Next Slow end:Test", _steps.Text);
        _test.Host.Run(0.2);
        // By 0.3 seconds in all Slow has finished, which lets Late start.
        Assert.Equal("start Quick Next Slow end:Test Late", _steps.Text);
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
        _steps.Clear();

        runner.StartTasks();
        _test.Host.Run(0.3);

        // First was complete after the first run, yet Second waits for it again instead of
        // starting ahead. Once is marked dontRunAgain and is missing from the second run.
        Assert.Equal("start First Second end:Test", _steps.Text);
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
        // Behind never starts, since Broken did not complete; Beside has no dependency and runs.
        Assert.Equal("start Broken Beside", _steps.Text);
        Assert.Contains("broken on purpose", Assert.Single(_test.Errors));
        // Broken is a boot task, so without its completion the boot stays open and no end event is
        // posted.
        Assert.True(runner.IsBooting);

        runner.StartTasks();
        runner.StopTasks();
        _test.Host.Run(1);

        Assert.Equal("start Broken Beside start Broken Beside", _steps.Text);
        // Stopping ends the boot and resets progress to zero, and the log above shows that it
        // posts no end event.
        Assert.Equal((false, 0f), (runner.IsBooting, runner.GetBootProgress()));
    }

    private TaskManager Load(string tasks)
    {
        // The interval is short beside the 0.1 seconds that the tests run at the least, so a
        // completed boot is noticed within that time.
        _test.Settings("""{"TaskManagerSettings": {"checkCompletedTaskInterval": 0.016}}""");
        // Four braces mark an inserted value here, so the runs of up to three closing braces in
        // the JSON can stand as they are.
        var scene = _test.Load($$$$"""
            {"objects": [
              {"name": "Services", "components": {"FoundationInstaller": {}, "StepsInstaller": {}}},
              {"name": "Runner", "components": {"TaskManager": {"taskContainer": ""}}, "children": [
                {{{{tasks}}}}
              ]}
            ]}
            """);
        // Replaces the initial empty log with the instance that the tasks get injected; otherwise
        // the tests would read a list nobody writes to.
        _steps = scene.Services!.Container.Resolve<Steps>();
        var bus = scene.Services!.Container.Resolve<MessageBus>();
        bus.Subscribe<LoadingStartEvent>(_ => _steps.Add("start"));
        bus.Subscribe<LoadingEndEvent>(end => _steps.Add("end:" + end.Scene));
        return scene.Roots[1].Get<TaskManager>()!;
    }
}
