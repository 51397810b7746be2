namespace Gatehouse.Framework.World;

/// <summary>A timer for one step of a construction. The more work on it, the higher its speed level.</summary>
/// <param name="speedFactors">How fast each speed level is.</param>
/// <param name="duration">Seconds of work at factor 1.</param>
public sealed class BuildJobController(float[] speedFactors, float duration)
{
    private float _timeElapsed;

    public event Action? Started;

    /// <summary>The job goes on; progress runs from 0 to 1.</summary>
    public event Action<float>? Updated;

    public event Action<int>? SpeedChanged;

    public event Action? Finished;

    public bool IsWorking { get; private set; }

    public int SpeedLevel
    {
        get;
        private set => field = Math.Clamp(value, 0, speedFactors.Length - 1);
    }

    public float SpeedFactor => speedFactors[SpeedLevel];

    public float OriginalDuration => duration;

    /// <summary>Seconds that the whole job takes at the present speed.</summary>
    public float Duration => SpeedFactor > 0 ? duration / SpeedFactor : duration;

    public float Progress => Math.Clamp(_timeElapsed / duration, 0f, 1f);

    public float RemainingDuration => Duration * (1f - Progress);

    public void StartJob()
    {
        (_timeElapsed, SpeedLevel, IsWorking) = (0f, 0, true);
        Started?.Invoke();
    }

    public void Tick(float deltaTime)
    {
        if (!IsWorking)
        {
            return;
        }

        _timeElapsed += SpeedFactor * deltaTime;
        if (_timeElapsed >= duration)
        {
            FinishJob();
        }
        else
        {
            Updated?.Invoke(Progress);
        }
    }

    /// <summary>Ends the job, done or not. Nobody hears of it after that.</summary>
    public void FinishJob()
    {
        if (!IsWorking)
        {
            return;
        }

        Finished?.Invoke();
        (SpeedLevel, IsWorking) = (0, false);
        (Started, Updated, SpeedChanged, Finished) = (null, null, null, null);
    }

    public void SpeedUp() => SetSpeedLevel(SpeedLevel + 1);

    public void SpeedDown() => SetSpeedLevel(SpeedLevel - 1);

    public void SetSpeedLevel(int speedLevel)
    {
        SpeedLevel = speedLevel;
        SpeedChanged?.Invoke(SpeedLevel);
    }

    public BuildJobSaveModel Save() => new() { Duration = duration, TimeElapsed = _timeElapsed, SpeedLevel = SpeedLevel };

    /// <summary>Goes on where a saved job stopped. The duration stays that of this job.</summary>
    public void Load(BuildJobSaveModel saveModel)
    {
        (SpeedLevel, _timeElapsed) = (saveModel.SpeedLevel, saveModel.TimeElapsed);
        if (duration > _timeElapsed)
        {
            IsWorking = true;
            Started?.Invoke();
            Updated?.Invoke(Progress);
        }
        else
        {
            Finished?.Invoke();
        }
    }
}
