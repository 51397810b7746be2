namespace Gatehouse.Framework.Foundation.Tasks;

public sealed record TaskManagerSettings
{
    /// <summary>Seconds from one look at the tasks to the next.</summary>
    public float checkCompletedTaskInterval { get; init; } = 0.016f;

    public bool enableTaskLogs { get; init; }
}
