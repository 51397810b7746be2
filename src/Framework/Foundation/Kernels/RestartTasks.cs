using Gatehouse.Engine.Wiring;
using Task = Gatehouse.Framework.Foundation.Tasks.Task;

namespace Gatehouse.Framework.Foundation.Kernels;

public sealed class TaskRestart : Task
{
    [Inject]
    private readonly RestartManager _restartManager = null!;

    public override void DoStart()
    {
        _restartManager.Restart();
        Complete();
    }
}

public sealed class TaskEnableInactivityCheck : Task
{
    [Inject]
    private readonly RestartManager _restartManager = null!;

    public override void DoStart()
    {
        _restartManager.IsInactivityCheckDisabled = false;
        Complete();
    }
}
