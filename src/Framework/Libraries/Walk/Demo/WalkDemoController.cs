/*
 * Keeps a crowd of walkers in step with the keys. OnStart builds the pool and initializes the walk
 * system before the first spawn, because each unit receives that system when it starts. Update
 * then adds or removes units and ticks the system once. The list and the pool change together in
 * SpawnCharacter and DespawnCharacter, with the newest unit at the end of the list.
 */
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Pools;

namespace Gatehouse.Framework.Libraries.Walk.Demo;

/// <summary>Fills a ground with people who walk about: the key A brings one more, D takes the newest away.</summary>
public sealed class WalkDemoController : Component, IUpdated
{
    /// <summary>
    /// Divides the crowd to size the steps of a held key: with 120 units one step is 1 + 120 / 50 =
    /// 3, with 49 or fewer it is 1.
    /// </summary>
    private const int HeldPart = 50;

    private readonly List<WalkTestUnitController> _unitsInScene = [];

    [Field]
    private readonly WalkTestUnitController unitTemplate = null!;

    /// <summary>The parent of everybody.</summary>
    [Field]
    private readonly SceneObject unitsContainer = null!;

    /// <summary>How many walk at first.</summary>
    [Field]
    private readonly int initialUnits = 20;

    [Inject]
    private readonly ILifetimeScope injector = null!;

    [Inject]
    private readonly UnitWalkSystem walkSystem = null!;

    [Inject]
    private readonly PlayerInput input = null!;

    [Inject]
    private readonly IClock clock = null!;

    private InternalPool<WalkTestUnitController>? _pool;

    public void Update(float seconds)
    {
        var more = Wanted(Key.A);
        // A wins over D: when both ask in the same update, nobody is removed.
        var fewer = more > 0 ? 0 : Wanted(Key.D);
        for (; more > 0; more--)
        {
            SpawnCharacter();
        }

        for (; fewer > 0; fewer--)
        {
            DespawnCharacter();
        }

        walkSystem.Tick(seconds);
    }

    protected override void OnStart()
    {
        _pool = new InternalPool<WalkTestUnitController>(unitTemplate, unitsContainer, initialUnits, injector);
        walkSystem.Initialize(clock.Time);
        for (var i = 0; i < initialUnits; i++)
        {
            SpawnCharacter();
        }
    }

    /// <summary>One for each press of the key. Held, it brings a part of the crowd at a time.</summary>
    private int Wanted(Key key) =>
        input.WasPressed(key) ? 1 : input.WasTyped(key) ? 1 + (_unitsInScene.Count / HeldPart) : 0;

    private void SpawnCharacter()
    {
        // At the limit a spawn is dropped silently, so a larger initialUnits stops here too.
        if (_unitsInScene.Count == UnitWalkSystem.MaxSimultaneousPeople)
        {
            return;
        }

        var unit = _pool!.Spawn();
        _unitsInScene.Add(unit);
        unit.Initialize(walkSystem);
    }

    private void DespawnCharacter()
    {
        if (_unitsInScene.Count > 0)
        {
            var newest = _unitsInScene[^1];
            // The unit lets go of its walk before the pool takes it back; SpawnCharacter
            // initializes it again when it is reused.
            newest.Dispose();
            _pool!.Despawn(newest);
            _unitsInScene.RemoveAt(_unitsInScene.Count - 1);
        }
    }
}
