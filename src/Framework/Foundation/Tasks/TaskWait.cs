using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>For task lists that leave the player a moment.</summary>
public sealed class TaskWait : GameTask
{
    [Field]
    private readonly float _secondsToWait = 0;

    public override void DoStart() => Wait().Forget();

    private async Task Wait()
    {
        await Waits.Seconds(_secondsToWait, this);
        Complete();
    }
}
