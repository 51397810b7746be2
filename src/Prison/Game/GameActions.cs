using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Game;

/// <summary>Lets the prison stand still while a tutorial goes on.</summary>
public sealed class PauseGame : StateAction
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void OnEnter(StateMachine machine)
    {
        _gameSystem.Pause();
        Finish(machine);
    }
}

public sealed class ResumeGame : StateAction
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    public override void OnEnter(StateMachine machine)
    {
        _gameSystem.Resume();
        Finish(machine);
    }
}
