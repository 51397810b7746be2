using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Jobs;

/// <summary>Somebody has finished using a zone of this kind.</summary>
public readonly record struct JobFinishedEvent(ZoneType ZoneType) : IMessageBusEvent;

/// <summary>Lets all uses of zones go on, and forgets those that have ended.</summary>
public sealed class JobsSystem
{
    private readonly List<JobController> _jobs = [];

    public IReadOnlyList<JobController> CurrentJobs => _jobs;

    /// <summary>Makes a job that waits for its start.</summary>
    public JobController Create(float duration, IJobEffect[] effects)
    {
        var job = new JobController(duration, effects);
        _jobs.Add(job);
        return job;
    }

    public void Tick(float deltaTime)
    {
        // A job may lead to others, which have their first turn in the next frame.
        var count = _jobs.Count;
        for (var i = 0; i < count; i++)
        {
            _jobs[i].Tick(deltaTime);
        }

        _jobs.RemoveAll(static job => job.IsFinished);
    }
}
