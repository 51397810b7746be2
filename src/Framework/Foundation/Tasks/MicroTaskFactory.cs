using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>Makes micro-tasks whose failure can't be overlooked: without an action of its own, it is thrown on.</summary>
public static class MicroTaskFactory
{
    public static MicroTask CreateMicroTask(Action taskToRun, Action<Exception>? taskOnError = null) =>
        new(taskToRun, taskOnError ?? DefaultErrorAction);

    public static RoutineMicroTask CreateRoutineMicroTask(IWaitOwner host, Func<Action<Exception>, Task> taskToRun, Action<Exception>? taskOnError = null) =>
        new(host, taskToRun, taskOnError ?? DefaultErrorAction);

    private static void DefaultErrorAction(Exception error) => throw new InvalidOperationException("task failed", error);
}
