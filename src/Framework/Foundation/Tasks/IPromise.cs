namespace Gatehouse.Framework.Foundation.Tasks;

/// <summary>Work that is to be done once, and what follows when it went well.</summary>
public interface IPromise
{
    /// <summary>Does the work. A second call does nothing.</summary>
    void Run();

    /// <summary>Adds what follows; to be called before <see cref="Run"/>.</summary>
    IPromise Then(Action thenAction);
}
