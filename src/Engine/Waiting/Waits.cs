namespace Gatehouse.Engine.Waiting;

/// <summary>The waits of the main thread. Each resumes in the frame's own step for waits.</summary>
public sealed class Waits(IClock clock)
{
    private readonly List<Wait> _waits = [];
    private readonly List<Wait> _atFrameEnd = [];
    private readonly List<Wait> _due = [];

    public Task NextFrame(IWaitOwner owner) => Add(_waits, new Wait(clock.FrameCount, null, owner.Lifetime));

    /// <summary>Waits for game time. No seconds at all still resume on a later frame.</summary>
    public Task Seconds(float seconds, IWaitOwner owner)
    {
        var end = clock.Time + seconds;
        return Add(_waits, new Wait(clock.FrameCount, () => clock.Time >= end, owner.Lifetime));
    }

    /// <summary>Waits until the condition holds, asked once a frame. One that holds already does not wait.</summary>
    public Task Until(Func<bool> condition, IWaitOwner owner) =>
        condition() ? Task.CompletedTask : Add(_waits, new Wait(clock.FrameCount, condition, owner.Lifetime));

    public Task EndOfFrame(IWaitOwner owner) => Add(_atFrameEnd, new Wait(-1, null, owner.Lifetime));

    /// <summary>Works on another thread while frames go by. On a stepped clock none does, so that every run is the same.</summary>
    /// <returns>What was made. It is dropped when the owner has gone meanwhile, so it must hold nothing that wants to be closed.</returns>
    public async Task<T> Aside<T>(Func<T> work, IWaitOwner owner)
    {
        if (clock.IsStepped)
        {
            return work();
        }

        var lifetime = owner.Lifetime;
        var result = await Task.Run(work, lifetime);

        // The owner may have gone when the work was done already.
        lifetime.ThrowIfCancellationRequested();
        return result;
    }

    internal void ResumeDue() => Resume(_waits);

    internal void ResumeFrameEnd() => Resume(_atFrameEnd);

    private static Task Add(List<Wait> waits, Wait wait)
    {
        if (wait.Lifetime.IsCancellationRequested)
        {
            return Task.FromCanceled(wait.Lifetime);
        }

        waits.Add(wait);
        return wait.Completion.Task;
    }

    private void Resume(List<Wait> waits)
    {
        if (waits.Count == 0)
        {
            return;
        }

        var kept = 0;
        for (var i = 0; i < waits.Count; i++)
        {
            var wait = waits[i];
            if (wait.IsOver(clock.FrameCount))
            {
                _due.Add(wait);
            }
            else
            {
                waits[kept++] = wait;
            }
        }

        waits.RemoveRange(kept, waits.Count - kept);
        foreach (var wait in _due)
        {
            wait.Resume();
        }

        _due.Clear();
    }

    private sealed class Wait(long frame, Func<bool>? condition, CancellationToken lifetime)
    {
        private Exception? _failure;

        public CancellationToken Lifetime => lifetime;

        public TaskCompletionSource Completion { get; } = new();

        public bool IsOver(long now)
        {
            if (lifetime.IsCancellationRequested)
            {
                return true;
            }

            if (frame == now)
            {
                return false;
            }

            try
            {
                return condition is null || condition();
            }
            catch (Exception error)
            {
                _failure = error;
                return true;
            }
        }

        public void Resume()
        {
            if (lifetime.IsCancellationRequested)
            {
                Completion.TrySetCanceled(lifetime);
            }
            else if (_failure is not null)
            {
                Completion.TrySetException(_failure);
            }
            else
            {
                Completion.TrySetResult();
            }
        }
    }
}
