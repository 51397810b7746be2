using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>One step of a start, a scene change or a restart. It begins when the tasks it depends on are complete.</summary>
public abstract class GameTask : Component
{
    private float _startTime;

    [Inject]
    private readonly IClock _clock = null!;

    [Inject]
    private readonly TaskManagerSettings _settings = null!;

    /// <summary>A missing task counts as complete.</summary>
    [Field]
    public GameTask[] Dependencies { get; set; } = [];

    /// <summary>The run does not count as booted before this task is complete.</summary>
    [Field]
    public bool IsBoot { get; set; }

    /// <summary>The task completes without doing its work. A task whose work is done for good sets it itself.</summary>
    [Field]
    public bool DontRunAgain { get; set; }

    /// <summary>The task's weight in the progress of its run.</summary>
    [Field]
    public float MaxProgress { get; set; } = 1f;

    public float Progress { get; set; }

    public bool IsCompleted { get; internal set; }

    /// <summary>Who runs this task now.</summary>
    public TaskManager? TaskManager { get; internal set; }

    /// <summary>Whatever a task waits for here ends with <see cref="StopTask"/>.</summary>
    [Inject]
    protected Waits Waits { get; private set; } = null!;

    /// <summary>Starts anew: waits for the dependencies, then works.</summary>
    public void WaitDependencies()
    {
        Note($"Task {this} is now waiting for its dependencies to complete.");
        StopTask();
        StartWhenPossible().Forget();
    }

    public void StopTask()
    {
        IsCompleted = false;
        Progress = 0;
        StopWaits();
        DoStop();
    }

    /// <summary>The work. It ends with <see cref="Complete"/>, now or later.</summary>
    public virtual void DoStart() => Complete();

    /// <summary>Cancels what <see cref="Component.StopWaits"/> can't.</summary>
    public virtual void DoStop()
    {
    }

    public virtual void Complete()
    {
        IsCompleted = true;
        Progress = 1;
        var now = (float)_clock.RealTime;
        Note($"{this} completed. Start: {_startTime} Duration:{now - _startTime} IsBoot: {IsBoot} Total duration: {now - TaskManager?.StartTime}");
    }

    public override string ToString() => Object.Name;

    private async Task StartWhenPossible()
    {
        if (!AreDependenciesCompleted())
        {
            Note($"Task {this} can't start because some dependencies have not completed.");
            do
            {
                await Waits.Seconds(_settings.CheckCompletedTaskInterval, this);
            }
            while (!AreDependenciesCompleted());
        }

        Note($"Dependencies for task {this} have completed and now can start.");
        _startTime = (float)_clock.RealTime;
        Note($"{this} started at {_startTime}");
        if (DontRunAgain)
        {
            Complete();
        }
        else
        {
            DoStart();
        }
    }

    private bool AreDependenciesCompleted()
    {
        var missing = Array.Find(Dependencies, static dependency => !dependency.IsCompleted);
        if (missing is not null)
        {
            Note($"Task {missing} has not yet finished, and is a dependency for task {this}");
        }

        return missing is null;
    }

    private void Note(string message)
    {
        if (_settings.EnableTaskLogs)
        {
            Log.Info("#Tasks# " + message);
        }
    }
}
