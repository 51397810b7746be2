namespace Gatehouse.Engine.Waiting;

/// <summary>Who waits. Its waits end with it, by <see cref="OperationCanceledException"/>.</summary>
public interface IWaitOwner
{
    CancellationToken Lifetime { get; }
}
