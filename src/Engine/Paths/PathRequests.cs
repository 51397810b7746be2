using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Paths;

/// <summary>Answers requests for paths at the beginning of each frame, in the order in which they came.</summary>
public sealed class PathRequests(Ground ground) : IFrameStep
{
    /// <summary>Keeps a frame short in which hundreds of people set out at once.</summary>
    private const int AnswersPerFrame = 64;

    private readonly Queue<PathRequester> _waiting = new();

    public FrameMoment Moment => FrameMoment.Input;

    public void Run(float seconds)
    {
        // Whoever asks again while he is told waits for the next frame.
        var waiting = _waiting.Count;
        for (var answers = 0; answers < AnswersPerFrame && waiting > 0; waiting--)
        {
            var requester = _waiting.Dequeue();
            try
            {
                answers += requester.Answer(ground) ? 1 : 0;
            }
            catch (Exception error)
            {
                Log.Exception(error, requester.Object.Path);
            }
        }
    }

    internal void Add(PathRequester requester) => _waiting.Enqueue(requester);
}
