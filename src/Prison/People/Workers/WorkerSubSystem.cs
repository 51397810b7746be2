using System.Numerics;
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers;

/// <summary>The staff of one kind: those in the prison, and those of them who are hired.</summary>
public class WorkerSubSystem
{
    private readonly ZonesSystem _zones;
    private readonly ZoneType? _home;
    private readonly SlotType _arrivalSlotType;
    private readonly List<WorkerController> _workersInScene = [];
    private readonly List<WorkerController> _hiredWorkers = [];

    public WorkerSubSystem(PeopleSystem people, ZonesSystem zones, PeopleType type)
    {
        (People, _zones, Type, _home) = (people, zones, type, people.Kinds.GetValueOrDefault(type)?.Home);
        _arrivalSlotType = Enum.TryParse<SlotType>($"{type}", out var own) ? own : SlotType.Work;
        people.Register(type, CreateController);
    }

    public PeopleType Type { get; }

    public IReadOnlyList<WorkerController> WorkersInScene => _workersInScene;

    /// <summary>In the order in which they were hired.</summary>
    public IReadOnlyList<WorkerController> HiredWorkers => _hiredWorkers;

    /// <summary>What the designers set for the kind in the loaded prison.</summary>
    public PeopleStaticModel? StaticModel => People.FindStaticModel(Type);

    public ZoneController? HomeZone => _home is { } home ? _zones.FindFirstByZoneType(home) : null;

    /// <summary>There is a room for them to work in.</summary>
    public bool HasWork => StaticModel is not null && HomeZone is { IsBuilt: true };

    /// <summary>How many can work here. Whoever was hired while there was room for more stays.</summary>
    public int MaxAmount => Math.Max(StaticModel?.MaxAmount ?? 0, _hiredWorkers.Count);

    protected PeopleSystem People { get; }

    public WorkerController? Hire()
    {
        if (Spawn() is not { } worker)
        {
            Log.Error($"Failed to hire worker of type {Type}");
            return null;
        }

        _hiredWorkers.Add(worker);
        worker.OnHire();
        if (HomeZone is { } home)
        {
            var place = home.Slots.GetRandomSlot(slot => slot.Type == _arrivalSlotType);
            if (place is null && home.IsBuilt)
            {
                Log.Error($"{home.Id} has no slot of type {_arrivalSlotType}, where a {Type} arrives");
            }

            worker.Navigation.Teleport(place?.View?.Position ?? default);
        }

        OnWorkerHired(worker);
        return worker;
    }

    /// <summary>Brings somebody who works here without being hired.</summary>
    public WorkerController? Spawn()
    {
        if (People.Spawn(People.GenerateUniqueId(), Type) is not WorkerController worker)
        {
            return null;
        }

        _workersInScene.Add(worker);
        worker.StartThinking();
        return worker;
    }

    public void Fire(WorkerController worker)
    {
        if (_hiredWorkers.Remove(worker))
        {
            worker.OnFire();
            Despawn(worker);
        }
    }

    public void Despawn(WorkerController worker)
    {
        if (_workersInScene.Remove(worker))
        {
            worker.StopThinking();
            People.Despawn(worker.Id);
        }
    }

    public virtual void Dispose()
    {
        foreach (var worker in _workersInScene.ToArray())
        {
            Despawn(worker);
        }

        _hiredWorkers.Clear();
    }

    /// <summary>Whom a dismissal hurts least; none when nobody is hired.</summary>
    public virtual WorkerController? FindBestWorkerToFire() => _hiredWorkers.LastOrDefault();

    /// <summary>Whoever attends to that person already, or else the nearest one who can be called.</summary>
    protected WorkerController? FindClosest(PeopleController person, float reach)
    {
        var (closest, least) = ((WorkerController?)null, float.MaxValue);
        foreach (var worker in _workersInScene)
        {
            if (worker.Interaction.TargetId(InteractionType.Generic) == person.Id)
            {
                return worker;
            }

            var distance = Vector3.Distance(worker.View!.Position, person.View!.Position);
            if (distance <= reach && distance < least && worker.CanBeCalled)
            {
                (closest, least) = (worker, distance);
            }
        }

        return closest;
    }

    protected virtual WorkerController CreateController(PeopleModel model) => new(model, People);

    protected virtual void OnWorkerHired(WorkerController worker)
    {
    }
}
