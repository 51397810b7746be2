namespace Gatehouse.Framework.Foundation.Tasks;

public sealed record TaskManagerSettings
{
    /// <summary>Seconds from one look at the tasks to the next.</summary>
    public float CheckCompletedTaskInterval { get; init; } = 0.016f;

    public bool EnableTaskLogs { get; init; }
}
