namespace Gatehouse.Framework.Foundation.Tasks;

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
