using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>For task lists after which the game begins anew.</summary>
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

/// <summary>Drops the requests of a game that starts anew.</summary>
public sealed class TaskStopWebCallEngine : GameTask
{
    [Inject]
    private readonly WebCallJsonEngine _webEngine = null!;

    public override void DoStart()
    {
        _webEngine.Stop();
        Complete();
    }
}

/// <summary>For games that do something when nobody has touched them for long.</summary>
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
