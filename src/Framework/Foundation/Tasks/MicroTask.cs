using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>For work that is put together before it is done: it is done once, and the rest follows when it went well.</summary>
public interface IPromise
{
    /// <summary>Does the work. A second call does nothing.</summary>
    void Run();

    /// <summary>Adds what follows; to be called before <see cref="Run"/>.</summary>
    IPromise Then(Action thenAction);
}

/// <summary>Makes micro-tasks whose failure can't be overlooked: without an action of its own, it is thrown on.</summary>
public static class MicroTaskFactory
{
    public static MicroTask CreateMicroTask(Action taskToRun, Action<Exception>? taskOnError = null) =>
        new(taskToRun, taskOnError ?? DefaultErrorAction);

    public static RoutineMicroTask CreateRoutineMicroTask(IWaitOwner host, Func<Action<Exception>, Task> taskToRun, Action<Exception>? taskOnError = null) =>
        new(host, taskToRun, taskOnError ?? DefaultErrorAction);

    private static void DefaultErrorAction(Exception error) => throw new InvalidOperationException("task failed", error);
}

/// <summary>Works at once, within the call.</summary>
public sealed class MicroTask(Action taskToRun, Action<Exception>? taskOnError = null) : IPromise
{
    private Action? _taskToRun = taskToRun;

    public void Run()
    {
        var work = _taskToRun;
        _taskToRun = null;
        try
        {
            work?.Invoke();
        }
        catch (Exception error)
        {
            taskOnError?.Invoke(error);
        }
    }

    public IPromise Then(Action thenAction)
    {
        _taskToRun += thenAction;
        return this;
    }
}

/// <summary>Works over several frames, for as long as its host lives.</summary>
/// <param name="host">Whose work it is.</param>
/// <param name="taskToRun">The work. It fails by an error, or by passing one to the action that it is given.</param>
/// <param name="taskOnError">Hears of each failure.</param>
public sealed class RoutineMicroTask(IWaitOwner host, Func<Action<Exception>, Task> taskToRun, Action<Exception>? taskOnError = null) : IPromise
{
    private Func<Action<Exception>, Task>? _taskToRun = taskToRun;
    private Action? _thenAction;
    private bool _fail;

    public void Run()
    {
        var work = _taskToRun;
        _taskToRun = null;
        if (work is not null)
        {
            Work(work).Forget();
        }
    }

    public IPromise Then(Action thenAction)
    {
        _thenAction += thenAction;
        return this;
    }

    private async Task Work(Func<Action<Exception>, Task> work)
    {
        try
        {
            await work(Fail).WaitAsync(host.Lifetime);
        }
        catch (Exception error) when (error is not OperationCanceledException && !_fail)
        {
            Fail(error);
        }

        if (!_fail)
        {
            _thenAction?.Invoke();
        }
    }

    private void Fail(Exception error)
    {
        _fail = true;
        taskOnError?.Invoke(error);
    }
}
