/*
 * Checks how micro tasks chain: what is added with Then runs after success only, for plain actions
 * as well as for routines.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Foundation.Tasks;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class MicroTaskTests : IWaitOwner
{
    public CancellationToken Lifetime => CancellationToken.None;

    [Fact]
    public void What_follows_a_micro_task_needs_its_success()
    {
        var calls = "";
        var failing = MicroTaskFactory.CreateMicroTask(() => throw new InvalidOperationException("no"), error => calls += error.Message);
        failing.Then(() => calls += "never").Run();
        // Across both runs the error reaches its handler once, and the follower stays silent.
        failing.Run();
        Assert.Equal("no", calls);
        // With no error handler Run itself throws, as InvalidOperationException even though the
        // action threw another type.
        Assert.Throws<InvalidOperationException>(MicroTaskFactory.CreateMicroTask(() => throw new ArgumentException("no")).Run);

        MicroTaskFactory.CreateRoutineMicroTask(this, _ => Task.CompletedTask).Then(() => calls += " then").Run();
        MicroTaskFactory.CreateRoutineMicroTask(this, Fail, error => calls += error.Message).Then(() => calls += "never").Run();
        Assert.Equal("no then no", calls);

        static Task Fail(Action<Exception> fail)
        {
            // A routine reports failure through this callback; the task it returns still completes
            // normally.
            fail(new InvalidOperationException(" no"));
            return Task.CompletedTask;
        }
    }
}
