using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Foundation.Tasks;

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
        if (_taskToRun is { } work)
        {
            _taskToRun = null;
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
