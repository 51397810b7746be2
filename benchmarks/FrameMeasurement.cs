/*
 * Plays the "World" scene without a window, a thousand frames at a time, and divides time and
 * allocated bytes by that thousand.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;

namespace Gatehouse.Benchmarks;

/// <summary>What a frame costs in which nothing happens.</summary>
public sealed class FrameMeasurement : Measurement
{
    private const int Frames = 1000;

    public override string Name => "frame";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("World");
        void Run()
        {
            for (var i = 0; i < Frames; i++)
            {
                host.RunFrame(HeadlessHost.FrameTime);
            }
        }

        yield return Figure.AtMost("frame.idle.ms", Milliseconds(Run) / Frames, 0.05);
        // A single allocation in the batch is enough to break the bound: 24 bytes count as 0.024,
        // where whole numbers would give 0.
        yield return Figure.AtMost("frame.idle.bytes", (double)AllocatedBytes(Run) / Frames, 0);
    }
}
