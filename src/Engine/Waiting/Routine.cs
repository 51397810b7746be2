namespace Gatehouse.Engine.Waiting;

/// <summary>Owns the waits of one piece of work, so that it can be stopped alone. It ends with its own owner, too.</summary>
public sealed class Routine : IWaitOwner
{
    private readonly CancellationTokenSource _lifetime;

    public Routine(IWaitOwner owner)
    {
        _lifetime = CancellationTokenSource.CreateLinkedTokenSource(owner.Lifetime);
        Lifetime = _lifetime.Token;
    }

    public CancellationToken Lifetime { get; }

    public void Stop()
    {
        if (!Lifetime.IsCancellationRequested)
        {
            // Until it is disposed, the owner keeps a hold of it.
            _lifetime.Cancel();
            _lifetime.Dispose();
        }
    }
}
