using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Tweens;

/// <summary>Changes one value of its target, from what it is when the tween starts.</summary>
public abstract class ValueTween(object target, float seconds) : Tween(target)
{
    private Ease _ease;
    private float _overshoot = Easing.Overshoot;
    private bool _turnsBack;
    private int _pass;

    protected internal override double PassLength { get; } = Math.Max(0f, seconds);

    public ValueTween With(Ease ease, float overshoot = Easing.Overshoot)
    {
        (_ease, _overshoot) = (ease, overshoot);
        return this;
    }

    /// <summary>
    /// Takes the given value as the start, at once, and ends at the value found now. An earlier tween of the same value is completed first:
    /// otherwise this one would end where that one stands.
    /// </summary>
    public abstract ValueTween From();

    /// <summary>Plays so many times, every second one backwards: two are there and back once.</summary>
    public ValueTween ThereAndBack(int times = ForEver)
    {
        _turnsBack = true;
        Repeat(times);
        return this;
    }

    protected override void GoTo(double time)
    {
        if (time >= Length)
        {
            Complete();
            return;
        }

        var passes = PassLength > 0 ? time / PassLength : 0;
        _pass = (int)passes;
        Show(passes - _pass);
    }

    internal override void Rewind()
    {
        base.Rewind();
        _pass = 0;
        if (!TargetIsGone)
        {
            Show(0);
        }
    }

    protected override void Finish()
    {
        _pass = Times == ForEver ? _pass : Times - 1;
        Show(1);
    }

    protected abstract void Write(float way);

    private void Show(double time)
    {
        try
        {
            Write(_ease.At((float)(_turnsBack && _pass % 2 == 1 ? 1 - time : time), _overshoot));
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Tween of {Target}");
            Kill();
        }
    }
}

internal sealed class ValueTween<TTarget, T>(
    TTarget target, Func<TTarget, T> read, Action<TTarget, T> write, T end, float seconds)
    : ValueTween(target, seconds)
    where TTarget : class
{
    private readonly Action<TTarget, T> _write = write;
    private T? _start;
    private T _end = end;
    private bool _hasStart;

    public override ValueTween From()
    {
        TweenPlayer.Current.Each(target, other =>
        {
            if (other != this && (other as ValueTween<TTarget, T>)?._write == _write)
            {
                other.Complete();
            }
        });
        (_start, _end) = (_end, read(target));
        _hasStart = true;
        _write(target, _start);
        return this;
    }

    protected override void Write(float way)
    {
        if (!_hasStart)
        {
            _start = read(target);
            _hasStart = true;
        }

        _write(target, Between<T>.Mix(_start!, _end, way));
    }
}
