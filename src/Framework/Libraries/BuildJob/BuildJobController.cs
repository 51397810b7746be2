namespace Gatehouse.Framework.Libraries.BuildJob;

/// <summary>A timer for one step of a construction. The more work on it, the higher its speed level.</summary>
public sealed class BuildJobController(float[] speedFactors, float duration, IBuildJobListener? listener)
{
    private readonly BuildJobModel _model = new(speedFactors, duration);
    private IBuildJobListener? _listener = listener;

    public bool IsWorking { get; private set; }

    public int SpeedLevel
    {
        get => _model.SpeedLevel;
        set => _model.SpeedLevel = Math.Clamp(value, 0, _model.SpeedFactors.Count - 1);
    }

    public float SpeedFactor => _model.SpeedFactors[SpeedLevel];

    public float OriginalDuration => _model.Duration;

    /// <summary>Seconds that the whole job takes at the present speed.</summary>
    public float Duration => SpeedFactor > 0 ? OriginalDuration / SpeedFactor : OriginalDuration;

    public float Progress => Math.Clamp(_model.TimeElapsed / OriginalDuration, 0f, 1f);

    public float RemainingDuration => Duration * (1f - Progress);

    public void StartJob()
    {
        (_model.TimeElapsed, _model.SpeedLevel) = (0f, 0);
        IsWorking = true;
        _listener?.OnBuildJobStarted();
    }

    public void Tick(float deltaTime)
    {
        if (!IsWorking)
        {
            return;
        }

        _model.TimeElapsed += SpeedFactor * deltaTime;
        if (_model.TimeElapsed >= OriginalDuration)
        {
            FinishJob();
        }
        else
        {
            _listener?.OnBuildJobUpdated(Progress);
        }
    }

    /// <summary>Ends the job, done or not. Its listener hears of nothing after that.</summary>
    public void FinishJob()
    {
        if (!IsWorking)
        {
            return;
        }

        _listener?.OnBuildJobFinished();
        _model.SpeedLevel = 0;
        IsWorking = false;
        _listener = null;
    }

    public void SpeedUp() => SetSpeedLevel(SpeedLevel + 1);

    public void SpeedDown() => SetSpeedLevel(SpeedLevel - 1);

    public void SetSpeedLevel(int speedLevel)
    {
        SpeedLevel = speedLevel;
        _listener?.OnBuildJobSpeedChanged(SpeedLevel);
    }

    public BuildJobSaveModel Save() => new()
    {
        Duration = OriginalDuration,
        TimeElapsed = _model.TimeElapsed,
        SpeedLevel = SpeedLevel,
    };

    /// <summary>Goes on where a saved job stopped. The duration stays that of this job.</summary>
    public void Load(BuildJobSaveModel saveModel)
    {
        SpeedLevel = saveModel.SpeedLevel;
        _model.TimeElapsed = saveModel.TimeElapsed;
        if (OriginalDuration > _model.TimeElapsed)
        {
            IsWorking = true;
            _listener?.OnBuildJobStarted();
            _listener?.OnBuildJobUpdated(Progress);
        }
        else
        {
            _listener?.OnBuildJobFinished();
        }
    }
}
