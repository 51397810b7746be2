using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Menus.Shop;

namespace Gatehouse.Prison.Game.Tasks;

public sealed class TaskInitializeGame : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void DoStart()
    {
        _gameSystem.Initialize();
        Complete();
    }
}

public sealed class TaskStartGame : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void DoStart()
    {
        _gameSystem.Resume();
        Complete();
    }
}

public sealed class TaskPauseGame : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void DoStart()
    {
        _gameSystem.Pause();
        Complete();
    }
}

public sealed class TaskSaveGame : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void DoStart()
    {
        _gameSystem.Save();
        Complete();
    }
}

public sealed class TaskCleanSystems : GameTask
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void DoStart()
    {
        _gameSystem.Dispose();
        Log.Info("#Prison# CLEANING DONE");
        Complete();
    }
}

/// <summary>Gives the player what he has paid for in a game that ended too early.</summary>
public sealed class TaskDeliverPurchases : GameTask
{
    [Inject]
    private readonly ShopService _shop = null!;

    public override void DoStart()
    {
        _shop.DeliverOpenPurchases().Forget();
        Complete();
    }
}
