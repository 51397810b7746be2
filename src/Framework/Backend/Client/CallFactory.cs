using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>Makes new requests. A game may replace a class of requests by its own.</summary>
public sealed class CallFactory
{
    private readonly Dictionary<Type, ICallCreator> _factories = [];

    /// <returns>None when nobody makes requests of this type.</returns>
    public T? Create<T>()
        where T : CallBase
    {
        if (_factories.TryGetValue(typeof(T), out var creator))
        {
            return (T)creator.CreateCall();
        }

        Log.Error($"CallFactory::Create doesn't contains definition for {typeof(T).FullName}");
        return null;
    }

    /// <summary>The creator that comes last makes the requests. That it replaces one is an error, unless it is meant to.</summary>
    public void Add(Type type, ICallCreator creator, bool ignoreOverwrite)
    {
        if (!ignoreOverwrite && _factories.ContainsKey(type))
        {
            Log.Error($"Overwriting call: CallFactory already contains {type.FullName} registered call type.");
        }

        _factories[type] = creator;
    }

    /// <summary>Ends what this creator makes, unless another has taken its place.</summary>
    public void Remove(Type type, ICallCreator creator)
    {
        if (_factories.GetValueOrDefault(type) == creator)
        {
            _factories.Remove(type);
        }
    }
}
