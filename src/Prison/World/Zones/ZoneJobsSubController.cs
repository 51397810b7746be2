using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Jobs;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Lets people use a zone: how long that takes, and what it gives them.</summary>
public sealed class ZoneJobsSubController(ZoneController zone)
{
    private readonly List<JobController> _running = [];

    /// <summary>Seconds of one use, with what the zone's partners in the same room add or take.</summary>
    public float Duration
    {
        get
        {
            var duration = zone.Model.Template.UsageDuration.At(zone.Model.Level);
            ForLinkedZones((kind, level) => duration += kind.UsageDuration.At(level));
            return duration;
        }
    }

    /// <summary>What one use adds to a necesity, with what the zone's partners in the same room add.</summary>
    public int GetReward(NecesityType need)
    {
        var reward = zone.Model.Template.GetReward(need).At(zone.Model.Level);
        ForLinkedZones((kind, level) => reward += kind.GetReward(need).At(level));
        return reward;
    }

    /// <summary>Prepares one use of the zone. Whoever it is for listens to it, and starts it.</summary>
    public JobController Create(IJobEffect[] effects, float? duration = null)
    {
        var job = zone.Zones.Jobs.Create(duration ?? Duration, effects);
        job.Started += OnJobStarted;
        job.Finished += OnJobFinished;
        return job;
    }

    public void Dispose()
    {
        foreach (var job in _running)
        {
            job.Forget();
        }

        _running.Clear();
    }

    private void OnJobStarted(JobController job)
    {
        _running.Add(job);
        zone.View?.OnStartUsing();

        // Whoever uses the zone listens already, and acts first: a prisoner has paid before anybody speaks of it.
        job.Finished += Announce;
    }

    private void OnJobFinished(JobController job)
    {
        _running.Remove(job);
        zone.View?.OnFinishUsing();
    }

    private void Announce(JobController job) => zone.Zones.Messages.Notify(new JobFinishedEvent(zone.ZoneType));

    private void ForLinkedZones(Action<ZoneStaticModel, int> add)
    {
        foreach (var id in zone.Model.Template.LinkedZones)
        {
            foreach (var sibling in zone.Hierarchy.ParentZone?.Hierarchy.Children ?? [])
            {
                if (sibling.IsBuilt && sibling.Model.Template.Id == id)
                {
                    add(sibling.Model.Template, sibling.Model.Level);
                }
            }
        }
    }
}
