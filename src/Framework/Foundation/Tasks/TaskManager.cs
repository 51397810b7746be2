using Gatehouse.Engine;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>Runs a set of tasks, each when those it depends on are complete.</summary>
public sealed class TaskManager : Component
{
    /// <summary>The object that holds the tasks. They are looked up at every run, in the order of the tree.</summary>
    [Field]
    private readonly SceneObject? _taskContainer = null;

    /// <summary>The tasks, when no container is given.</summary>
    [Field]
    private GameTask[] _tasks = [];

    [Inject]
    private readonly MessageBus _bus = null!;

    [Inject]
    private readonly TaskManagerSettings _settings = null!;

    [Inject]
    private readonly IClock _clock = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Waits _waits = null!;

    /// <summary>Every task marked as boot was complete in the latest run. The others may still be working.</summary>
    public bool BootCompleted { get; private set; }

    /// <summary>Between the start of a run and the end of its boot, or its stop.</summary>
    public bool IsBooting { get; private set; }

    public float StartTime { get; private set; }

    public void StartTasks()
    {
        StopWaits();
        BootCompleted = false;
        IsBooting = true;
        StartTime = (float)_clock.RealTime;
        _bus.Notify(new LoadingStartEvent(StartTime));
        if (_taskContainer is not null)
        {
            _tasks = [.. _taskContainer.GetAllBelow<GameTask>()];
        }

        // All of them first: a task must not take a dependency for complete that was so in the last run.
        foreach (var task in _tasks)
        {
            task.IsCompleted = false;
        }

        foreach (var task in _tasks)
        {
            task.TaskManager = this;
            task.WaitDependencies();
        }

        CompleteBoot().Forget();
    }

    public void StopTasks()
    {
        IsBooting = false;
        StopWaits();
        foreach (var task in _tasks)
        {
            task.StopTask();
        }
    }

    /// <summary>From 0 to 1, each boot task by its weight.</summary>
    public float GetBootProgress()
    {
        var progress = _tasks.Where(task => task.IsBoot).Sum(task => task.Progress);
        return progress == 0 ? 0 : progress / _tasks.Where(task => task.IsBoot).Sum(task => task.MaxProgress);
    }

    private async Task CompleteBoot()
    {
        do
        {
            await _waits.Seconds(_settings.CheckCompletedTaskInterval, this);
        }
        while (_tasks.Any(task => task is { IsBoot: true, IsCompleted: false }));

        IsBooting = false;
        BootCompleted = true;
        var endTime = (float)_clock.RealTime;
        _bus.Notify(new LoadingEndEvent(endTime, endTime - StartTime, _scenes.Active?.Name ?? ""));
    }
}
