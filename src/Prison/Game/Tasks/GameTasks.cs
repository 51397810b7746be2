using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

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
