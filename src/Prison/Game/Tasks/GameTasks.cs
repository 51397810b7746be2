/*
 * Wraps single calls on the game as tasks, so that a task sequence can run them in order. Each
 * subclass of GameSystemTask only passes a static lambda, which the base runs on the injected
 * GameSystem before it completes.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Menus.Shop;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>One call of the game.</summary>
public abstract class GameSystemTask(Action<GameSystem> call) : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public sealed override void DoStart()
    {
        // Complete comes after the call, so a call that throws leaves the task uncompleted.
        call(_gameSystem);
        Complete();
    }
}

public sealed class TaskInitializeGame() : GameSystemTask(static game => game.Initialize());

public sealed class TaskStartGame() : GameSystemTask(static game => game.Resume());

public sealed class TaskPauseGame() : GameSystemTask(static game => game.Pause());

public sealed class TaskSaveGame() : GameSystemTask(static game => game.Save());

public sealed class TaskCleanSystems() : GameSystemTask(static game => game.Dispose());

/// <summary>Gives the player what he has paid for in a game that ended too early.</summary>
public sealed class TaskDeliverPurchases : GameTask
{
    [Inject]
    private readonly ShopService _shop = null!;

    public override void DoStart()
    {
        // The delivery is not awaited: the task completes even while purchases are still being
        // delivered.
        _shop.DeliverOpenPurchases().Forget();
        Complete();
    }
}
