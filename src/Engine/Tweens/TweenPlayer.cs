using Gatehouse.Engine.Frames;

namespace Gatehouse.Engine.Tweens;

/// <summary>Plays all tweens on frame time, once in each frame.</summary>
public sealed class TweenPlayer : IFrameStep, IDisposable
{
    [ThreadStatic]
    private static TweenPlayer? _current;

    private readonly List<Tween> _tweens = [];
    private readonly IClock _clock;

    public TweenPlayer(IClock clock)
    {
        _clock = clock;
        _current = this;
    }

    /// <summary>The player of the host on this thread: tweens find it by themselves.</summary>
    public static TweenPlayer Current => _current ??= new TweenPlayer(new Clock());

    public FrameMoment Moment => FrameMoment.Tweens;

    /// <summary>What starts while the tweens are played has its turn in the next frame.</summary>
    public void Run(float seconds)
    {
        var count = _tweens.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (tween.PlayUntil(_clock.Time))
            {
                _tweens[kept++] = tween;
            }
        }

        _tweens.RemoveRange(kept, count - kept);
    }

    public void Dispose()
    {
        foreach (var tween in _tweens.ToArray())
        {
            tween.Kill();
        }

        _tweens.Clear();
        _current = _current == this ? null : _current;
    }

    internal double Add(Tween tween)
    {
        _tweens.Add(tween);
        return _clock.Time;
    }

    internal void Each(object target, Action<Tween> action)
    {
        // What an action starts is not meant.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            if (_tweens[i] is { Sequence: null } tween && tween.Target == target)
            {
                action(tween);
            }
        }
    }
}
