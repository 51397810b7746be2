namespace Gatehouse.Framework.Foundation;

/// <summary>Keeps made objects for their next use.</summary>
public interface IPool<T> : IDisposable
{
    /// <summary>A free object, or a new one, switched on.</summary>
    T Spawn();

    /// <summary>Takes an object back. One that is not the pool's stays as it is.</summary>
    void Despawn(T element);
}
