using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>Lets the notifications ask for the address at which this device receives messages.</summary>
public sealed class TaskDemandToken : GameTask
{
    [Inject]
    private readonly MessageBusController _messageBus = null!;

    public override void DoStart()
    {
        _messageBus.Notify(new EventRequestToken());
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
