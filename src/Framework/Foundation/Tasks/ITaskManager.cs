namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>Runs a set of tasks, each when those it depends on are complete.</summary>
public interface ITaskManager
{
    /// <summary>Every task marked as boot was complete in the latest run. The others may still be working.</summary>
    bool BootCompleted { get; }

    void StartTasks();

    void StopTasks();

    /// <summary>From 0 to 1, each boot task by its weight.</summary>
    float GetBootProgress();
}
