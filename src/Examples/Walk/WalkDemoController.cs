/*
 * Keeps a crowd of walkers that grows and shrinks by keys, and ticks the system that moves them.
 * OnStart builds the pool and initializes the walk system before it spawns anybody, because
 * SpawnCharacter uses both. Walkers come from the pool and return to it, and _unitsInScene holds
 * those now walking in order of arrival, so the newest is the last.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Fills a ground with people who walk about: the key A brings one more, D takes the newest away.</summary>
public sealed class WalkDemoController : Component, IUpdated
{
    /// <summary>
    /// A held key moves one person, and one more for each full 50 in the scene: with 120 there, 1 +
    /// 120 / 50 makes 3.
    /// </summary>
    private const int HeldPart = 50;

    private readonly List<WalkTestUnitController> _unitsInScene = [];

    [Field]
    private readonly WalkTestUnitController _unitTemplate = null!;

    /// <summary>The parent of everybody.</summary>
    [Field]
    private readonly SceneObject _unitsContainer = null!;

    /// <summary>How many walk at first.</summary>
    [Field]
    private readonly int _initialUnits = 20;

    [Inject]
    private readonly ILifetimeScope _injector = null!;

    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly IClock _clock = null!;

    /// <summary>
    /// Null until OnStart; spawning and despawning rely on it being set.
    /// </summary>
    private InternalPool<WalkTestUnitController>? _pool;

    public void Update(float seconds)
    {
        var more = Wanted(Key.A);
        // When both keys ask at once, A wins and D is ignored.
        var fewer = more > 0 ? 0 : Wanted(Key.D);
        for (; more > 0; more--)
        {
            SpawnCharacter();
        }

        for (; fewer > 0; fewer--)
        {
            DespawnCharacter();
        }

        // Comes after the crowd has changed, so the step is for those who are in the scene now.
        _walkSystem.Tick(seconds);
    }

    protected override void OnStart()
    {
        _pool = new InternalPool<WalkTestUnitController>(_unitTemplate, _unitsContainer, _initialUnits, _injector);
        _walkSystem.Initialize(_clock.Time);
        for (var i = 0; i < _initialUnits; i++)
        {
            SpawnCharacter();
        }
    }

    /// <summary>One for each press of the key. Held, it brings a part of the crowd at a time.</summary>
    private int Wanted(Key key) =>
        _input.WasPressed(key) ? 1 : _input.WasTyped(key) ? 1 + (_unitsInScene.Count / HeldPart) : 0;

    private void SpawnCharacter()
    {
        // At the system's limit a spawn quietly does nothing, which also caps the initial number.
        if (_unitsInScene.Count == UnitWalkSystem.MaxSimultaneousPeople)
        {
            return;
        }

        var unit = _pool!.Spawn();
        _unitsInScene.Add(unit);
        // Needed after each spawn, since a walker from the pool may have been disposed of earlier.
        unit.Initialize(_walkSystem);
    }

    private void DespawnCharacter()
    {
        if (_unitsInScene.Count > 0)
        {
            var newest = _unitsInScene[^1];
            // Ends the walk before the pool takes the walker back.
            newest.Dispose();
            _pool!.Despawn(newest);
            _unitsInScene.RemoveAt(_unitsInScene.Count - 1);
        }
    }
}
