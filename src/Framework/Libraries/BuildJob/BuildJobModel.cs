namespace Gatehouse.Framework.Libraries.BuildJob;

/// <summary>How far a job is, and how fast it can go.</summary>
public sealed class BuildJobModel(float[] speedFactors, float duration)
{
    /// <summary>How fast each speed level is.</summary>
    public IReadOnlyList<float> SpeedFactors => speedFactors;

    /// <summary>Seconds of work at factor 1.</summary>
    public float Duration => duration;

    /// <summary>Seconds of work that are done.</summary>
    public float TimeElapsed { get; set; }

    public int SpeedLevel { get; set; }
}
