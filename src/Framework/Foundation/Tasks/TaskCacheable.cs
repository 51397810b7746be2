namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>Works once in the life of its object, and completes at once ever after.</summary>
public abstract class TaskCacheable : GameTask
{
    public bool AlreadyCompleted { get; private set; }

    public sealed override void DoStart()
    {
        if (AlreadyCompleted)
        {
            Complete();
        }
        else
        {
            DoStartCache();
        }
    }

    public override void Complete()
    {
        AlreadyCompleted = true;
        base.Complete();
    }

    /// <summary>The work, which ends with <see cref="Complete"/>.</summary>
    protected abstract void DoStartCache();
}
