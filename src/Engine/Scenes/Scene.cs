using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Scenes;

/// <summary>A loaded scene: its objects and, for a main scene, its container.</summary>
public sealed class Scene : IWaitOwner
{
    private readonly CancellationTokenSource _lifetime = new();

    internal Scene(string name, RunningComponents running)
    {
        Name = name;
        Running = running;
    }

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>The container of a main scene. A scene added to another has none of its own.</summary>
    public Services? Services { get; internal set; }

    public bool IsRunning { get; private set; }

    public CancellationToken Lifetime => _lifetime.Token;

    internal List<SceneObject> RootList { get; } = [];

    internal RunningComponents Running { get; }

    public IEnumerable<SceneObject> AllObjects() => RootList.SelectMany(root => root.SelfAndBelow());

    /// <summary>Takes in an object that belongs to no scene yet.</summary>
    public void Add(SceneObject root)
    {
        RootList.Add(root);
        root.EnterScene(this);
        root.RefreshActive();
    }

    internal void Run()
    {
        // A service may have left the scene while it started.
        IsRunning = !_lifetime.IsCancellationRequested;
        foreach (var root in RootList.ToArray())
        {
            root.RefreshActive();
        }
    }

    internal void End()
    {
        // What the last hooks still bring, such as an explosion, never begins.
        IsRunning = false;
        _lifetime.Cancel();
        foreach (var root in RootList.ToArray())
        {
            root.Destroy();
        }

        Services?.Dispose();
    }
}
