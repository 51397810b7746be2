/*
 * Keeps the people of the loaded prison in one ordered table by id, and lends each a body from the
 * pool of his kind. Initialize must run before the first Spawn, which refuses a kind without a
 * pool, and Register before the first Spawn of a kind that needs its own controller. Tick gives
 * everybody his turn in order of arrival. Despawn takes the body back at once, but the entry stays
 * in the table until RemoveLeaving runs at the end of Tick or Dispose.
 */
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.World.Machines;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Fights;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.People;

/// <summary>Owns everybody in the loaded prison, and lends them their bodies.</summary>
public sealed class PeopleSystem(
    PrisonGameStaticModel gameData,
    PeopleViewSettings settings,
    PrisonLevelsSystem levels,
    UnitWalkSystem walkSystem,
    MachineLibrary machines,
    ComponentTypes components,
    ConsumablesSystem consumables,
    ScenePools pools)
{
    private readonly Dictionary<PeopleType, Func<PeopleModel, PeopleController>> _makers = [];
    private readonly Dictionary<PeopleType, InternalPool<PeopleView>> _bodies = [];
    private readonly OrderedDictionary<int, PeopleController> _people = [];
    private readonly List<int> _leaving = [];
    /// <summary>
    /// The highest id that Spawn has seen. It does not go down when people leave, so
    /// GenerateUniqueId does not hand out a departed person's id again.
    /// </summary>
    private int _lastId;

    /// <summary>Somebody of that kind has come or gone.</summary>
    public event Action<PeopleType>? CountChanged;

    /// <summary>
    /// A live view of the table. Somebody who left in this frame is still in it, with no View.
    /// </summary>
    public IReadOnlyCollection<PeopleController> PeopleInScene => _people.Values;

    internal OrderedDictionary<PeopleType, PeopleKindSettings> Kinds => settings.Kinds;

    internal UnitWalkSystem WalkSystem => walkSystem;

    internal ConsumablesSystem Consumables => consumables;

    internal InternalPool<JobView> JobViews => field ??= pools.Create<JobView>("Prison/World_UI/JobView", 10);

    internal InternalPool<FighterView> FighterViews => field ??= pools.Create<FighterView>("Prison/World_UI/FighterView", 10);

    /// <summary>Lets a kind of people have a controller of its own.</summary>
    public void Register(PeopleType type, Func<PeopleModel, PeopleController> make) => _makers[type] = make;

    public void Initialize()
    {
        // A second call keeps the pools that exist, so bodies already lent out still have a pool
        // to go back to.
        foreach (var (type, kind) in settings.Kinds)
        {
            if (!_bodies.ContainsKey(type))
            {
                _bodies[type] = pools.Create(MakeBody(type, kind), kind.InitialCount);
            }
        }
    }

    public void Dispose()
    {
        // Works on a copy of the ids, because a listener of CountChanged could change the table
        // during the loop.
        foreach (var id in _people.Keys.ToArray())
        {
            Despawn(id);
        }

        RemoveLeaving();
    }

    public void Tick(float deltaTime)
    {
        // Whoever comes while the others have their turn has his first one in the next frame.
        var count = _people.Count;
        for (var i = 0; i < count; i++)
        {
            // Removal waits until after the loop, so indexes do not shift. Somebody despawned by
            // an earlier turn still gets this call, but without a View it does nothing.
            _people.GetAt(i).Value.Tick(deltaTime);
        }

        RemoveLeaving();
    }

    public int Count(PeopleType type)
    {
        var count = 0;
        foreach (var person in _people.Values)
        {
            // Whoever has lost his body no longer counts, so listeners of CountChanged already
            // read the lower number although the entry is still there.
            count += person.Model.Type == type && person.View is not null ? 1 : 0;
        }

        return count;
    }

    /// <summary>
    /// Reserves nothing: after ids 3 and 7 it gives 8, and 8 again until somebody is spawned with
    /// it.
    /// </summary>
    public int GenerateUniqueId() => _lastId + 1;

    /// <summary>Brings a person into the prison. He waits to be put in his place, and for <see cref="PeopleController.StartThinking"/>.</summary>
    /// <returns>None when this prison has no people of that kind.</returns>
    public PeopleController? Spawn(int id, PeopleType type)
    {
        if (Find(id) is { } present)
        {
            return present;
        }

        // Needs both the level's data for the kind and a pool made by Initialize; with either
        // missing, nothing has been changed yet when it gives up.
        if (FindStaticModel(type) is not { } template || _bodies.GetValueOrDefault(type) is not { } bodies)
        {
            Log.Error($"Unable to spawn character of type {type} with id {id}. No static model or no body.");
            return null;
        }

        var person = _makers.GetValueOrDefault(type) is { } make
            ? make(new PeopleModel(id, type, template))
            : new WorkerController(new PeopleModel(id, type, template), this);
        // He enters the table before his body is bound, so whatever BindView sets off can already
        // find him by id.
        _people.Add(id, person);
        _lastId = Math.Max(_lastId, id);
        var view = bodies.Spawn();
        // Must precede BindView, whose RefreshVisuals reads Controller to compare his look with
        // that of the person one id below.
        view.Controller = person;
        view.Object.Name = $"{type}_{id:00}";
        view.Fsm.Initialize();
        person.BindView(view);
        CountChanged?.Invoke(type);
        return person;
    }

    /// <summary>Somebody who leaves during this frame is still found until it ends.</summary>
    public PeopleController? Find(int id) => _people.GetValueOrDefault(id);

    /// <summary>What the designers set for that kind in the loaded prison.</summary>
    public PeopleStaticModel? FindStaticModel(PeopleType type) =>
        gameData.People.Find($"{levels.LoadedPrisonLevel?.Id}_{type.ToString().ToUpperInvariant()}");

    public void Despawn(int id)
    {
        // An unknown id, or one whose body is already gone, ends here. A second call in the same
        // frame therefore neither returns a body twice nor raises the event twice.
        if (Find(id) is not { View: { } view } person)
        {
            return;
        }

        // The order matters: his parts wind down while he still has the body, then the body is
        // reset, and only then can the pool lend it again. The local view is needed because
        // Dispose clears person.View.
        person.Dispose();
        view.Release();
        _bodies[person.Model.Type].Despawn(view);
        _leaving.Add(id);
        CountChanged?.Invoke(person.Model.Type);
    }

    private void RemoveLeaving()
    {
        foreach (var id in _leaving)
        {
            _people.Remove(id);
        }

        _leaving.Clear();
    }

    /// <summary>
    /// Builds the inactive body from which the pool of a kind is made.
    /// </summary>
    private PeopleView MakeBody(PeopleType type, PeopleKindSettings kind)
    {
        var body = new SceneObject(type.ToString()) { Active = false };
        // Falls back to the plain Fsm when the machine is not found, names no class, or names one
        // that is no known component.
        var driver = machines.Find(kind.Machine)?.File.Class ?? nameof(Fsm);
        var fsm = (Fsm)Activator.CreateInstance(components.Find(driver) ?? typeof(Fsm))!;
        fsm.Machine = kind.Machine;
        body.Add(fsm);
        body.Add<PathRequester>();
        body.Add<WalkNavigationController>();
        body.Add<Animator>();
        body.Add<TouchBody>();
        body.Add<DoorActivator>();
        foreach (var sign in kind.Signs)
        {
            pools.Add(sign, body);
        }

        var view = (PeopleView)body.Add((PeopleView)Activator.CreateInstance(components.Find(kind.View) ?? typeof(PeopleView))!);
        // RefreshVisuals picks the folder and number of looks by this value.
        view.PeopleType = type;
        return view;
    }
}
