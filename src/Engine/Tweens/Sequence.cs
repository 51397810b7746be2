namespace Gatehouse.Engine.Tweens;

/// <summary>Plays tweens and calls one after the other or side by side. More may be added while it plays.</summary>
public sealed class Sequence() : Tween(null)
{
    private readonly List<Step> _steps = [];
    private double _length;
    private double _lastStart;
    private double _passStart;
    private int _pass = 1;

    protected internal override double PassLength => _length;

    internal override bool IsLost => base.IsLost || _steps.Count == 0
        || (_steps.Exists(step => step.Tween is not null) && _steps.TrueForAll(step => step.Tween?.IsLost != false));

    /// <summary>Adds a tween behind everything there is.</summary>
    public Sequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Adds a tween that starts together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    /// <summary>Adds a tween that starts so many seconds after the sequence.</summary>
    public Sequence Insert(double at, Tween tween)
    {
        if (tween.Sequence is not null || !tween.IsPlaying)
        {
            throw new InvalidOperationException("A tween can only be put into one sequence, and only before it plays");
        }

        tween.Sequence = this;
        Add(new Step(at, tween, null), tween.Length);
        return this;
    }

    /// <summary>Adds a pause.</summary>
    public Sequence Interval(double seconds)
    {
        _lastStart = _length;
        _length += Math.Max(0, seconds);
        return this;
    }

    /// <summary>Adds a call behind everything there is.</summary>
    public Sequence Call(Action action) => CallAt(_length, action);

    /// <summary>Adds a call so many seconds after the start. Calls of one time are made in the order in which they were added.</summary>
    public Sequence CallAt(double at, Action action)
    {
        Add(new Step(at, null, action), 0);
        return this;
    }

    /// <summary>Lets the sequence end when this object or component is destroyed.</summary>
    public Sequence For(object target)
    {
        Target = target;
        return this;
    }

    public override Sequence Repeat(int times = ForEver)
    {
        base.Repeat(times);
        return this;
    }

    public override Sequence Then(Action action)
    {
        base.Then(action);
        return this;
    }

    protected override void GoTo(double time)
    {
        while (IsPlaying)
        {
            // A call may have made the sequence longer, so its end is looked up afterwards.
            PlayPass(time - _passStart);
            if (time - _passStart < _length)
            {
                return;
            }

            // A call may also have ended it.
            Finish();
            if (!IsPlaying || _pass == Times || (Times == ForEver && IsLost))
            {
                End();
                return;
            }

            _pass += Times == ForEver ? 0 : 1;
            _passStart += _length;
            RewindSteps();
            if (_length == 0)
            {
                // However often a sequence without length repeats, once an update is enough.
                return;
            }
        }
    }

    internal override void Rewind()
    {
        base.Rewind();
        (_pass, _passStart) = (1, 0);
        RewindSteps();
    }

    protected override void Finish()
    {
        for (var i = 0; i < _steps.Count && IsPlaying; i++)
        {
            var step = _steps[i];
            if (!step.IsDone)
            {
                step.IsDone = true;
                step.Tween?.Complete();
                Run(step.Action);
            }
        }
    }

    protected override void OnKill()
    {
        foreach (var step in _steps)
        {
            step.Tween?.Kill();
        }
    }

    private void Add(Step step, double length)
    {
        if (!IsPlaying)
        {
            throw new InvalidOperationException("The sequence is over: a new one is needed");
        }

        var place = _steps.Count;
        while (place > 0 && _steps[place - 1].At > step.At)
        {
            place--;
        }

        _steps.Insert(place, step);
        _lastStart = step.At;
        _length = Math.Max(_length, step.At + length);
    }

    private void PlayPass(double time)
    {
        for (var i = 0; i < _steps.Count && IsPlaying && _steps[i].At <= time; i++)
        {
            var step = _steps[i];
            if (step.IsDone)
            {
                continue;
            }

            if (step.Tween is { } tween)
            {
                step.IsDone = !tween.Play(time - step.At);
            }
            else
            {
                step.IsDone = true;
                Run(step.Action);
            }
        }
    }

    // Backwards, so that of two tweens of one value the earlier one has the last word.
    private void RewindSteps()
    {
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            var step = _steps[i];
            if (step.Tween is not { IsKilled: true })
            {
                step.Tween?.Rewind();
                step.IsDone = false;
            }
        }
    }

    private sealed class Step(double at, Tween? tween, Action? action)
    {
        public double At => at;

        public Tween? Tween => tween;

        public Action? Action => action;

        public bool IsDone { get; set; }
    }
}
