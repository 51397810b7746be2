namespace Gatehouse.Framework.Libraries.BuildJob;

/// <summary>A job as saves hold it.</summary>
public sealed record BuildJobSaveModel
{
    public float duration { get; set; }

    public float timeElapsed { get; set; }

    public int speedLevel { get; set; }
}
