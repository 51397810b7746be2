/*
 * Runs the two steps of VideoAdSystem as tasks: one settles the daily count and completes at once,
 * the other completes after the preload has answered, whether or not a video was found.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Monetisation.Videos;

public sealed class TaskInitVideoAds : GameTask
{
    [Inject]
    private readonly VideoAdSystem _videoAdSystem = null!;

    public override void DoStart()
    {
        _videoAdSystem.Initialize();
        Complete();
    }
}

public sealed class TaskPreloadVideoAd : GameTask
{
    [Inject]
    private readonly VideoAdSystem _videoAdSystem = null!;

    public override void DoStart() => Preload().Forget();

    private async Task Preload()
    {
        await _videoAdSystem.PreloadVideo();
        Complete();
    }
}
