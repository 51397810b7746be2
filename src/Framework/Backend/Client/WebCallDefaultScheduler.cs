using static Gatehouse.Framework.Backend.Client.CallBase;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Keeps the requests that wait to be sent.</summary>
public interface IWebCallScheduler
{
    void AddRequest(CallBase call);

    CallBase? GetNextCallToProcess();

    void Clear();
}

/// <summary>Urgent requests go first, and among equals the one that came first.</summary>
public sealed class WebCallDefaultScheduler : IWebCallScheduler
{
    private static readonly CallPriority[] PriorityOrder = [CallPriority.Urgent, CallPriority.Normal];

    private readonly Dictionary<CallPriority, Queue<CallBase>> _queue = PriorityOrder.ToDictionary(priority => priority, _ => new Queue<CallBase>());

    public void AddRequest(CallBase call) => _queue[call.Priority].Enqueue(call);

    public CallBase? GetNextCallToProcess()
    {
        foreach (var priority in PriorityOrder)
        {
            if (_queue[priority].TryDequeue(out var call))
            {
                return call;
            }
        }

        return null;
    }

    public void Clear()
    {
        foreach (var queue in _queue.Values)
        {
            queue.Clear();
        }
    }
}
