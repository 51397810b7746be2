using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Engine.Tweens;

/// <summary>
/// A change that takes its time. It plays by itself from the next update of the <see cref="TweenPlayer"/> on,
/// or as a part of the <see cref="Sequence"/> that it is put into.
/// </summary>
public abstract class Tween
{
    public const int ForEver = int.MaxValue;

    private readonly double _createdAt;
    private Action? _then;
    private TaskCompletionSource? _completion;

    protected Tween(object? target)
    {
        Target = target;
        _createdAt = TweenPlayer.Current.Add(this);
    }

    /// <summary>Whose tween this is: it ends when this object or component is destroyed.</summary>
    public object? Target { get; protected set; }

    public bool IsPlaying => !IsCompleted && !IsKilled;

    public bool IsCompleted { get; private set; }

    public bool IsKilled { get; private set; }

    /// <summary>Seconds from start to end, repetitions included.</summary>
    public double Length => PassLength <= 0 ? 0 : Times == ForEver ? double.PositiveInfinity : Times * PassLength;

    /// <summary>Seconds that one repetition takes.</summary>
    protected internal abstract double PassLength { get; }

    /// <summary>How often the tween plays.</summary>
    protected int Times { get; private set; } = 1;

    protected bool TargetIsGone => Target is SceneObject { IsDestroyed: true } or Component { IsDestroyed: true };

    /// <summary>There is nothing left that the tween could change.</summary>
    internal virtual bool IsLost => IsKilled;

    /// <summary>The sequence that plays this tween in place of the player.</summary>
    internal Sequence? Sequence { get; set; }

    /// <summary>Changes whatever can be read and written of the target: numbers, vectors, turns, colours.</summary>
    public static ValueTween To<TTarget, T>(TTarget target, Func<TTarget, T> read, Action<TTarget, T> write, T end, float seconds)
        where TTarget : class =>
        new ValueTween<TTarget, T>(target, read, write, end, seconds);

    /// <summary>Stops the tweens of an object or component where they are. Those in a sequence belong to the sequence.</summary>
    public static void KillAll(object target) => TweenPlayer.Current.Each(target, tween => tween.Kill());

    /// <summary>Brings the tweens of an object or component to their end, with all that they still had to call.</summary>
    public static void CompleteAll(object target) => TweenPlayer.Current.Each(target, tween => tween.Complete());

    /// <summary>Plays so many times, each from the start values on.</summary>
    public virtual Tween Repeat(int times = ForEver)
    {
        Times = Math.Max(1, times);
        return this;
    }

    /// <summary>Calls when the tween is completed, but not when it is killed.</summary>
    public virtual Tween Then(Action action)
    {
        _then += action;
        return this;
    }

    /// <summary>Waits for the end. The wait is cancelled when the tween is killed, and with its owner.</summary>
    public async Task Completion(IWaitOwner owner)
    {
        if (IsPlaying)
        {
            _completion ??= new TaskCompletionSource();
            await _completion.Task.WaitAsync(owner.Lifetime);
        }
        else if (IsKilled)
        {
            throw new OperationCanceledException();
        }
    }

    /// <summary>Stops where the tween is now. Nothing that it still had to call is called.</summary>
    public void Kill()
    {
        if (IsPlaying)
        {
            IsKilled = true;
            OnKill();
            _completion?.TrySetCanceled();
        }
    }

    /// <summary>Jumps to the end and calls what was still to be called. One that repeats for ever ends its present pass.</summary>
    public void Complete()
    {
        if (TargetIsGone)
        {
            Kill();
        }
        else if (IsPlaying)
        {
            Finish();
            End();
        }
    }

    /// <summary>Plays until now. Answers whether there is more to come.</summary>
    internal bool PlayUntil(double now) => Sequence is null && Play(now - _createdAt);

    /// <summary>Moves on to that time since the start. Answers whether there is more to come.</summary>
    internal bool Play(double time)
    {
        if (TargetIsGone)
        {
            Kill();
        }
        else if (IsPlaying)
        {
            GoTo(time);
        }

        return IsPlaying;
    }

    /// <summary>Back to the start, to play again within a repeated sequence.</summary>
    internal virtual void Rewind() => IsCompleted = false;

    protected abstract void GoTo(double time);

    /// <summary>Puts everything to the end of the present pass.</summary>
    protected abstract void Finish();

    protected virtual void OnKill()
    {
    }

    protected void End()
    {
        if (IsPlaying)
        {
            IsCompleted = true;
            Run(_then);
            _completion?.TrySetResult();
        }
    }

    /// <summary>One call that fails must not keep the next ones from being made.</summary>
    protected static void Run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error, "Tween");
        }
    }
}
