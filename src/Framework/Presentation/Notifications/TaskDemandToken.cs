using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>Somebody wants the address at which this device receives messages.</summary>
public readonly record struct EventRequestToken : IMessageBusEvent;

/// <summary>Lets the game server learn where this device receives messages.</summary>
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
