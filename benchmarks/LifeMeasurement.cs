using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Game;

namespace Gatehouse.Benchmarks;

/// <summary>A few days of a full prison in a window. After the first one they show what a frame costs beside drawing.</summary>
public sealed class LifeMeasurement : Measurement
{
    private const int Days = 3;

    private static readonly int FramesInDay = Amount(360 * 60);

    public override string Name => "life";

    public override IEnumerable<Figure> Measure()
    {
        DrawnNowAndThen? picture = null;
        using var folder = PlayerFolder.Passing();
        BuiltPrisons.Write(folder, "PRISON_00");
        using var host = WindowHost.Open(
            "Life", (1280, 720), new PlayedClock(), ContentFolder.Find(), Libraries.All, new PlayerFolderModule(folder), new PictureModule(drawn => picture = drawn));
        PlayedPrison.Enter(host);

        var frames = new (double Milliseconds, long Bytes)[FramesInDay];
        void LiveThroughDay()
        {
            for (var i = 0; i < FramesInDay; i++)
            {
                // The processor's time: on a busy machine each frame also waits for it.
                var (start, bytes) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                (picture!.Time, picture.Bytes) = (TimeSpan.Zero, 0);
                host.RunFrame(HeadlessHost.FrameTime);
                frames[i] = (
                    (Environment.CpuUsage.TotalTime - start - picture.Time).TotalMilliseconds,
                    GC.GetAllocatedBytesForCurrentThread() - bytes - picture.Bytes);
            }
        }

        LiveThroughDay();

        // Somebody else on the machine can hold up one day's longest frame, hardly that of each.
        var longest = double.MaxValue;
        for (var day = 0; day < Days; day++)
        {
            LiveThroughDay();
            longest = Math.Min(longest, frames.Max(static frame => frame.Milliseconds));
        }

        yield return Figure.AtMost("life.frame.ms", frames.Average(static frame => frame.Milliseconds), 0.045);
        yield return Figure.AtMost("life.longest.ms", longest, 10);

        // In most frames nothing begins or ends.
        yield return Figure.AtMost("life.frame.bytes", frames.Select(static frame => frame.Bytes).Order().ElementAt(FramesInDay / 2), 0);
    }

    /// <summary>The server answers beside the frames, as it does when somebody plays.</summary>
    private sealed class PlayedClock : Clock
    {
        public override bool IsStepped => false;
    }

    private sealed class PictureModule(Action<DrawnNowAndThen> made) : Module
    {
        protected override void Load(ContainerBuilder builder) => builder.RegisterDecorator<IFrameStep>((_, _, step) =>
        {
            if (step is not Picture)
            {
                return step;
            }

            var drawn = new DrawnNowAndThen(step);
            made(drawn);
            return drawn;
        });
    }

    /// <summary>Draws few of the pictures, or the day would take minutes, and keeps what they cost.</summary>
    private sealed class DrawnNowAndThen(IFrameStep picture) : IFrameStep
    {
        private const int FramesForPicture = 60;

        private int _frame;

        public FrameMoment Moment => picture.Moment;

        public TimeSpan Time { get; set; }

        public long Bytes { get; set; }

        public void Run(float seconds)
        {
            if (_frame++ % FramesForPicture == 0)
            {
                var (start, bytes) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                picture.Run(seconds);
                (Time, Bytes) = (Environment.CpuUsage.TotalTime - start, GC.GetAllocatedBytesForCurrentThread() - bytes);
            }
        }
    }
}
