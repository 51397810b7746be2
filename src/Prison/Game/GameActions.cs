/*
 * Two instant actions with which a state machine stops and resumes GameSystem. Pauses aren't
 * counted, so a single ResumeGame ends any number of them.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Game;

/// <summary>Lets the prison stand still while a tutorial goes on.</summary>
public sealed class PauseGame : InstantAction
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    protected override void Act(StateMachine machine) => _gameSystem.Pause();
}

public sealed class ResumeGame : InstantAction
{
    [Inject]
    private readonly GameSystem _gameSystem = null!;

    protected override void Act(StateMachine machine) => _gameSystem.Resume();
}
