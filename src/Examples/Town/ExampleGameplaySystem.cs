/*
 * Runs the example's screens and couples them to the building events through one playing flag. The
 * start task calls Initialize and then Resume; from then on Update ticks the screens each time it
 * is called, until Pause clears the flag.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Framework.Metagame.Buildings;

namespace Gatehouse.Examples.Town;

/// <summary>The example game's loop. A pause stops its screens, and nobody finishes buildings meanwhile.</summary>
public sealed class ExampleGameplaySystem : Component, IUpdated
{
    [Field]
    private readonly ExampleUISystem _uiSystem = null!;

    [Inject]
    private readonly BuildingsEventsDispatcher _buildings = null!;

    public bool IsInitialized { get; private set; }

    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        _uiSystem.Initialize();
        _uiSystem.ShowMainMenu();
        IsInitialized = true;
    }

    public void Pause()
    {
        IsPlaying = false;
        // Goes together with the flag: screens and building events must stop and start as a pair.
        _buildings.Disable();
    }

    public void Resume()
    {
        IsPlaying = true;
        _buildings.Enable();
    }

    public void Update(float seconds)
    {
        if (IsPlaying)
        {
            _uiSystem.Tick(seconds);
        }
    }
}

/// <summary>Begins the game as soon as its player is logged in.</summary>
public sealed class TaskStartExampleGameplay : GameTask
{
    [Field]
    private readonly ExampleGameplaySystem _gameplaySystem = null!;

    public override void DoStart()
    {
        // Initialize comes first because Resume lets Update tick the screens, which must be set up
        // by then. The task completes only after both.
        _gameplaySystem.Initialize();
        _gameplaySystem.Resume();
        Complete();
    }
}
