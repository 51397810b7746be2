using Gatehouse.Engine.Tweens;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People;

/// <summary>What a person does in a zone that takes its time.</summary>
public sealed class PeopleJobSubController(PeopleController person)
{
    private const string Started = "PROCESSING_STARTED";
    private const string Finished = "PROCESSING_FINISHED";
    private const float SecondsShownAfterwards = 1f;

    private JobView? _view;

    /// <summary>The last job that he started, done or not.</summary>
    public JobController? Job { get; private set; }

    public bool IsUsingJob => Job is { IsWorking: true };

    /// <summary>Starts one use of the zone.</summary>
    public void Use(ZoneController zone, IJobEffect[] effects, float? duration = null) => Start(zone.Jobs.Create(effects, duration));

    /// <summary>Starts what he does or suffers. His machine hears of its start and of its end.</summary>
    public void Start(JobController job)
    {
        job.Started += OnJobStarted;
        job.Progressed += OnJobProgress;
        job.Finished += OnJobFinished;
        job.Start();
    }

    public void Dispose()
    {
        if (Job is { } job)
        {
            job.Started -= OnJobStarted;
            job.Progressed -= OnJobProgress;
            job.Finished -= OnJobFinished;
            job.Finish();
        }

        PutViewAway(_view);
    }

    private void OnJobStarted(JobController job)
    {
        Job = job;
        person.SendEvent(Started);

        // What changes his necesities shows that by itself.
        if (job is { Duration: not 0f, HasEffects: false } && person.View is { } body)
        {
            PutViewAway(_view);
            _view = person.People.JobViews.Spawn();
            _view.Object.WorldPosition = body.OverHead;
            _view.ShowStart();
            person.OnJobShown(true);
        }
    }

    private void OnJobProgress(JobController job)
    {
        if (_view is not null && person.View is { } body)
        {
            _view.Object.WorldPosition = body.OverHead;
            _view.ShowProgress(job.Progress);
        }
    }

    private void OnJobFinished(JobController job)
    {
        person.SendEvent(Finished);
        if (_view is { } view)
        {
            view.ShowFinish();
            new Sequence().Interval(SecondsShownAfterwards).Call(() => PutViewAway(view)).For(view);
        }
    }

    private void PutViewAway(JobView? view)
    {
        if (view is not null && view == _view)
        {
            Tween.KillAll(view);
            person.People.JobViews.Despawn(view);
            _view = null;
            person.OnJobShown(false);
        }
    }
}
