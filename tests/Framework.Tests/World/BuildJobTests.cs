/*
 * Follows a timed job through start, speed changes, end, saving and loading. The job's events
 * append words to one string, so a single comparison checks both what was told and in which order.
 */
using Gatehouse.Framework.World;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class BuildJobTests
{
    private static readonly float[] Factors = [0, 1, 2];

    private string _told = "";

    [Fact]
    public void A_job_advances_with_its_speed_level_and_ends_once()
    {
        var job = Build();
        job.StartJob();
        job.Tick(100);
        // Level 0 has the factor 0, so 100 seconds add nothing.
        Assert.Equal((0, 10), (job.Progress, job.RemainingDuration));

        job.SpeedUp();
        job.Tick(2);
        job.SpeedUp();
        job.SpeedUp();
        // With 2 of 10 seconds done, the factor 2 makes the whole last 10 / 2 = 5 and the rest 8 /
        // 2 = 4. The third call stays at the highest level but still tells it.
        Assert.Equal((5, 4), (job.Duration, job.RemainingDuration));
        job.Tick(4);
        job.FinishJob();
        job.StartJob();
        Assert.Equal("start 0% speed1 20% speed2 speed2 end ", _told);
    }

    [Theory]
    [InlineData(4, 1, "start 40% ", true)]
    [InlineData(4, 9, "start 40% ", true)]
    [InlineData(4, -1, "start 40% ", true)]
    [InlineData(10, 1, "end ", false)]
    public void A_saved_job_goes_on_also_with_a_speed_that_no_longer_exists(float elapsed, int level, string told, bool isWorking)
    {
        var job = Build();
        // The saved duration of 5 gives way to the job's own 10, so 4 seconds are 40%.
        job.Load(new BuildJobSaveModel { Duration = 5, TimeElapsed = elapsed, SpeedLevel = level });

        Assert.Equal((told, isWorking), (_told, job.IsWorking));
        Assert.Equal(new BuildJobSaveModel { Duration = 10, TimeElapsed = elapsed, SpeedLevel = Math.Clamp(level, 0, 2) }, job.Save());
    }

    private BuildJobController Build()
    {
        var job = new BuildJobController(Factors, 10);
        job.Started += () => _told += "start ";
        job.Updated += progress => _told += $"{progress * 100:0}% ";
        job.SpeedChanged += level => _told += $"speed{level} ";
        job.Finished += () => _told += "end ";
        return job;
    }
}
