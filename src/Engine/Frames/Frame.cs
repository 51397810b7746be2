using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Engine.Frames;

/// <summary>One frame: everything that happens in it, in its order.</summary>
public sealed class Frame(
    IClock clock,
    ApplicationLife life,
    MainThread mainThread,
    SceneService scenes,
    Waits waits,
    IEnumerable<IFrameStep> engineParts)
{
    private readonly IFrameStep[][] _parts =
        [.. Enum.GetValues<FrameMoment>().Select(moment => engineParts.Where(part => part.Moment == moment).ToArray())];

    public void Run()
    {
        life.Tell();
        RunParts(FrameMoment.Input);
        scenes.StartNew();
        scenes.Update(clock.DeltaTime);
        RunParts(FrameMoment.Touch);
        mainThread.RunPosted();
        waits.ResumeDue();
        RunParts(FrameMoment.Tweens);

        // Nobody sees what has come meanwhile before it is ready.
        scenes.StartNew();
        RunParts(FrameMoment.Draw);
        waits.ResumeFrameEnd();
        scenes.DropInactive();
    }

    /// <summary>No frame follows: whoever still waits for one comes to an end.</summary>
    public void EndWaits()
    {
        mainThread.RunPosted();
        waits.ResumeDue();
        waits.ResumeFrameEnd();
    }

    private void RunParts(FrameMoment moment)
    {
        foreach (var part in _parts[(int)moment])
        {
            try
            {
                part.Run(clock.DeltaTime);
            }
            catch (Exception error)
            {
                Log.Exception(error, part.GetType().Name);
            }
        }
    }
}
