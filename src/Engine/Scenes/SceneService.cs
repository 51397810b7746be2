using Autofac;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Scenes;

/// <summary>Loads and unloads scenes, and finds what stands in them.</summary>
public sealed class SceneService(SceneBuilder builder, RunningComponents running, ILifetimeScope application)
{
    private readonly List<Scene> _scenes = [];

    /// <summary>The scene that is never unloaded. Its installers make the application-wide container.</summary>
    public Scene? Root { get; private set; }

    /// <summary>The main scene: the one that was loaded last without being added to another.</summary>
    public Scene? Active { get; private set; }

    public IReadOnlyList<Scene> Loaded => _scenes;

    public bool IsLoaded(string name) => Find(name) is not null;

    public Scene? Find(string name) => _scenes.Find(scene => scene.Name == name);

    /// <summary>Loads the application's own objects. They stay as long as the program runs.</summary>
    public Scene LoadRoot(string name)
    {
        var scene = builder.Build(name);
        Wire(scene);
        Root = scene;
        return Start(scene);
    }

    /// <summary>Loads a main scene and ends every other one, but not the application's own objects.</summary>
    public Scene Load(string name) => Enter(builder.Build(name));

    /// <summary>Begins anew with a scene, on the application's own objects that its file names under "root". Those that stood until now end.</summary>
    public void Open(string name)
    {
        var root = (string?)builder.Read(name)["root"];
        EndAll();
        if (root is not null)
        {
            LoadRoot(root);
        }

        Load(name);
    }

    /// <summary>Adds a scene to the present one. Its components are injected from the container of whoever loads it.</summary>
    public Scene Load(string name, ILifetimeScope container) => Add(builder.Build(name), container);

    /// <summary>Builds a main scene over several frames, while the present one goes on. <see cref="Enter"/> takes it.</summary>
    public Task<Scene> BuildAsync(string name, IWaitOwner owner, IProgress<float>? progress = null) =>
        builder.BuildAsync(name, owner, progress);

    /// <summary>Lets a main scene that was built take the place of every other one, but not of the application's own objects.</summary>
    public Scene Enter(Scene scene)
    {
        UnloadAll();
        Wire(scene);
        Active = scene;
        return Start(scene);
    }

    /// <summary>Adds a scene over several frames.</summary>
    public async Task<Scene> LoadAsync(string name, ILifetimeScope container, IWaitOwner owner, IProgress<float>? progress = null) =>
        Add(await builder.BuildAsync(name, owner, progress), container);

    public void Unload(Scene scene)
    {
        if (_scenes.Remove(scene))
        {
            scene.End();
            Active = Active == scene ? null : Active;
        }
    }

    /// <summary>Ends every scene but the application's own objects, the one added last first.</summary>
    public void UnloadAll()
    {
        foreach (var scene in _scenes.Where(scene => scene != Root).Reverse().ToArray())
        {
            Unload(scene);
        }
    }

    /// <summary>Ends every scene, the application's own objects last.</summary>
    public void EndAll()
    {
        UnloadAll();
        if (Root is { } root)
        {
            Root = null;
            Unload(root);
        }
    }

    /// <summary>The first active component of the type in all loaded scenes.</summary>
    public T? Find<T>()
        where T : class
    {
        foreach (var scene in _scenes)
        {
            foreach (var root in scene.Roots)
            {
                if (root.GetBelow<T>() is { } found)
                {
                    return found;
                }
            }
        }

        return null;
    }

    public SceneObject? FindByName(string name) => ActiveObjects().FirstOrDefault(found => found.Name == name);

    public SceneObject? FindByTag(string tag) => ActiveObjects().FirstOrDefault(found => found.Tag == tag);

    /// <summary>Copies a template into the world, below an object or as a root of the active scene, and injects it.</summary>
    public SceneObject Instantiate(SceneObject template, SceneObject? parent = null, ILifetimeScope? container = null)
    {
        var copy = Templates.Copy(template);
        Inject(copy, container ?? ContainerOf(parent?.Scene));
        if (parent is null)
        {
            (Active ?? Root)?.Add(copy);
        }
        else
        {
            copy.SetParent(parent, keepWorldPlace: false);
        }

        return copy;
    }

    /// <summary>Gives every component on the object and below, inactive ones included, its services.</summary>
    public static void Inject(SceneObject target, ILifetimeScope container)
    {
        foreach (var component in target.GetAllBelow<Component>(includeInactive: true))
        {
            container.Inject(component);
        }
    }

    /// <summary>The container that serves a scene: its own, or that of the scene it was added to.</summary>
    public ILifetimeScope ContainerOf(Scene? scene) =>
        (scene?.Services ?? Active?.Services ?? Root?.Services)?.Container ?? application;

    internal void StartNew() => running.StartNew();

    internal void Update(float seconds)
    {
        for (var i = 0; i < _scenes.Count; i++)
        {
            _scenes[i].Services?.Tick(seconds);
        }

        running.Update(seconds);
    }

    internal void DropInactive() => running.DropInactive();

    private IEnumerable<SceneObject> ActiveObjects() =>
        _scenes.SelectMany(scene => scene.AllObjects()).Where(found => found.ActiveInHierarchy);

    /// <summary>Gives a scene its own container, made by its installers, inside the application-wide one.</summary>
    private void Wire(Scene scene)
    {
        var outer = Root?.Services?.Container ?? application;
        var installers = scene.Roots.SelectMany(root => root.GetAllBelow<Installer>(includeInactive: true)).ToArray();
        foreach (var installer in installers)
        {
            outer.Inject(installer);
        }

        var container = outer.BeginLifetimeScope(bindings =>
        {
            bindings.RegisterInstance(scene).ExternallyOwned();
            foreach (var installer in installers)
            {
                installer.Install(bindings);
            }
        });
        scene.Services = new Services(container, Root?.Services);
        InjectAll(scene, container);
    }

    private static void InjectAll(Scene scene, ILifetimeScope container)
    {
        foreach (var root in scene.Roots)
        {
            Inject(root, container);
        }
    }

    private Scene Add(Scene scene, ILifetimeScope container)
    {
        InjectAll(scene, container);
        return Start(scene);
    }

    private Scene Start(Scene scene)
    {
        Log.Info($"Scene {scene.Name} is loaded");
        _scenes.Add(scene);
        scene.Services?.Start();
        scene.Run();
        return scene;
    }
}
