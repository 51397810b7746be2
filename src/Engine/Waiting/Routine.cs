namespace Gatehouse.Engine.Waiting;

/// <summary>Owns the waits of one piece of work, so that it can be stopped alone. It ends with its own owner, too.</summary>
public sealed class Routine(IWaitOwner owner) : IWaitOwner
{
    private readonly CancellationTokenSource _lifetime = CancellationTokenSource.CreateLinkedTokenSource(owner.Lifetime);

    public CancellationToken Lifetime => _lifetime.Token;

    public void Stop() => _lifetime.Cancel();
}
