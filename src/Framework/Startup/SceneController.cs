using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>What happens when a scene is entered and left.</summary>
public sealed class SceneController : Component
{
    [Field]
    private readonly TaskManager? _enterTasks = null;

    [Field]
    private readonly TaskManager? _exitTasks = null;

    [Inject]
    private readonly Waits _waits = null!;

    public void Enter()
    {
        StopTasks();
        _enterTasks?.StartTasks();
    }

    public void Exit()
    {
        StopTasks();
        _exitTasks?.StartTasks();
    }

    /// <summary>Ends with the boot of the enter tasks, or when they are stopped.</summary>
    public Task EnterAndWait(IWaitOwner owner)
    {
        Enter();
        return BootOf(_enterTasks, owner);
    }

    /// <summary>Ends with the boot of the exit tasks, or when they are stopped.</summary>
    public Task ExitAndWait(IWaitOwner owner)
    {
        Exit();
        return BootOf(_exitTasks, owner);
    }

    public void StopTasks()
    {
        _enterTasks?.StopTasks();
        _exitTasks?.StopTasks();
    }

    private Task BootOf(TaskManager? runner, IWaitOwner owner) =>
        runner is null ? Task.CompletedTask : _waits.Until(() => !runner.IsBooting, owner);
}
