using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

public sealed class TaskRestart : GameTask
{
    [Inject]
    private readonly RestartManager _restartManager = null!;

    public override void DoStart()
    {
        _restartManager.Restart();
        Complete();
    }
}

public sealed class TaskEnableInactivityCheck : GameTask
{
    [Inject]
    private readonly RestartManager _restartManager = null!;

    public override void DoStart()
    {
        _restartManager.IsInactivityCheckDisabled = false;
        Complete();
    }
}
