using Autofac;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Wiring;

/// <summary>A container with what lives in it: starts its services once, ticks them, ends them.</summary>
/// <param name="container">Where the services are bound.</param>
/// <param name="outer">The container around it, whose services are started already.</param>
public sealed class Services(ILifetimeScope container, Services? outer) : IDisposable
{
    private readonly HashSet<object> _started = new(ReferenceEqualityComparer.Instance);
    private ITickable[] _tickables = [];
    private bool _hasEnded;

    public ILifetimeScope Container => container;

    /// <summary>Initializes the services in the order of binding. One that fails keeps no other from its start.</summary>
    public void Start()
    {
        _tickables = Own<ITickable>();

        // One of them may leave the scene, and all end with it.
        foreach (var service in Own<IInitializable>().TakeWhile(_ => !_hasEnded))
        {
            try
            {
                service.Initialize();
            }
            catch (Exception error)
            {
                Log.Exception(error, service.GetType().Name);
            }
        }
    }

    public void Tick(float seconds)
    {
        // A service may end the scene, and all services with it.
        for (var i = 0; i < _tickables.Length; i++)
        {
            var service = _tickables[i];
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

    public void Dispose()
    {
        (_tickables, _hasEnded) = ([], true);
        try
        {
            container.Dispose();
        }
        catch (Exception error)
        {
            Log.Exception(error, "A service could not end");
        }
    }

    // A scene's container also lists the services of the application: those are started there.
    private T[] Own<T>()
        where T : class
    {
        var own = container.Resolve<IEnumerable<T>>().Where(service => outer?._started.Contains(service) != true).ToArray();
        _started.UnionWith(own);
        return own;
    }
}
