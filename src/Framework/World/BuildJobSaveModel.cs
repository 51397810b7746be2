namespace Gatehouse.Framework.World;

/// <summary>A job as saves hold it.</summary>
public sealed record BuildJobSaveModel
{
    public float Duration { get; set; }

    public float TimeElapsed { get; set; }

    public int SpeedLevel { get; set; }
}
