namespace Gatehouse.Prison.World.Jobs;

/// <summary>What a job does to somebody while it goes on.</summary>
public interface IJobEffect
{
    void Start();

    /// <param name="progress">From 0 to 1.</param>
    void Apply(float progress);

    void Finish();
}

/// <summary>One use of a zone, from its start to its end.</summary>
public sealed class JobController(float duration, IJobEffect[] effects)
{
    private float _elapsedTime;

    public event Action<JobController>? Started;

    public event Action<JobController>? Progressed;

    public event Action<JobController>? Finished;

    /// <summary>In seconds.</summary>
    public float Duration => duration;

    public bool HasEffects => effects.Length > 0;

    public bool IsWorking { get; private set; }

    public bool IsFinished { get; private set; }

    public float Progress => duration > 0f ? Math.Clamp(_elapsedTime / duration, 0f, 1f) : 1f;

    public void Start()
    {
        (IsWorking, IsFinished, _elapsedTime) = (true, false, 0f);
        foreach (var effect in effects)
        {
            effect.Start();
        }

        Started?.Invoke(this);
    }

    /// <summary>Ends the job, done or not. Effects keep what they have given.</summary>
    public void Finish()
    {
        if (IsFinished)
        {
            return;
        }

        (IsWorking, IsFinished) = (false, true);
        foreach (var effect in effects)
        {
            effect.Finish();
        }

        Finished?.Invoke(this);
    }

    internal void Tick(float deltaTime)
    {
        if (!IsWorking)
        {
            return;
        }

        _elapsedTime += deltaTime;

        // Whoever stays to the end gets all of it, but nothing from what takes no time.
        foreach (var effect in duration > 0f ? effects : [])
        {
            effect.Apply(Progress);
        }

        if (_elapsedTime >= duration)
        {
            Finish();
        }
        else
        {
            Progressed?.Invoke(this);
        }
    }

    /// <summary>Nobody hears of the job any more.</summary>
    internal void Forget() => (Started, Progressed, Finished) = (null, null, null);
}
