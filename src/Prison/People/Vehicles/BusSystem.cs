using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.People.Vehicles;

/// <summary>Sends vehicles to the gate. Several can be out at once.</summary>
public sealed class BusSystem(BusSettings settings, PrisonLevelsSystem levels, ScenePools pools, SoundService sounds)
{
    private readonly List<BusView> _buses = [];

    private InternalPool<BusView> Pool => field ??= pools.Create<BusView>(settings.Template, 1);

    /// <param name="kind">What drives up: it has a look in each prison, and a place of its own to stop.</param>
    /// <param name="arrived">Called when the vehicle stands at the gate with its door open.</param>
    public BusView Spawn(string kind, Action<BusView> arrived)
    {
        var level = levels.LoadedPrisonLevel!;
        var bus = Pool.Spawn();
        _buses.Add(bus);
        (bus.Arrived, bus.Left) = (arrived, Despawn);
        bus.Object.WorldPosition = level.View!.FindVehicleStop(kind);
        bus.Enter($"{kind}_{level.Id}");
        return bus;
    }

    /// <summary>Lets people off one after the other, then goes on.</summary>
    public void LetOut<T>(BusView bus, IEnumerable<T> people, Action<T> letOut, Action then)
    {
        var unloading = new Sequence().Call(() => sounds.PlaySound(Sounds.BusHorn));
        foreach (var person in people)
        {
            unloading.Call(() => letOut(person)).Interval(settings.DelayBetweenPeople);
        }

        unloading.Call(then).For(bus);
    }

    /// <summary>Whoever still sits in a vehicle stays there.</summary>
    public void Dispose()
    {
        foreach (var bus in _buses.ToArray())
        {
            Despawn(bus);
        }
    }

    private void Despawn(BusView bus)
    {
        Tween.KillAll(bus);
        _buses.Remove(bus);
        Pool.Despawn(bus);
    }
}
