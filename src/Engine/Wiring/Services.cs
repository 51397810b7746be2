using Autofac;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Wiring;

/// <summary>A container with what lives in it: starts its services once, ticks them, ends them.</summary>
public sealed class Services : IDisposable
{
    private readonly HashSet<object> _started = new(ReferenceEqualityComparer.Instance);
    private readonly ITickable[] _tickables;

    public Services(ILifetimeScope container, Services? parent)
    {
        Container = container;
        _tickables = [.. container.Resolve<IEnumerable<ITickable>>().Where(service => IsOwn(service, parent))];
        _started.UnionWith(_tickables);
        foreach (var service in container.Resolve<IEnumerable<IInitializable>>().Where(service => IsOwn(service, parent)))
        {
            _started.Add(service);
            service.Initialize();
        }
    }

    public ILifetimeScope Container { get; }

    public void Tick(float seconds)
    {
        foreach (var service in _tickables)
        {
            try
            {
                service.Tick(seconds);
            }
            catch (Exception error)
            {
                Log.Exception(error, service.GetType().Name);
            }
        }
    }

    public void Dispose() => Container.Dispose();

    // A scene's container also lists the services of the application: those are started there.
    private static bool IsOwn(object service, Services? parent) => parent?._started.Contains(service) != true;
}
