using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Pools;

namespace Gatehouse.Prison.World.Utilities;

/// <summary>Makes the pools of what comes and goes in the world. They live as long as the scene, whichever prison is loaded.</summary>
public sealed class ScenePools(SceneService scenes, Templates templates, ILifetimeScope container)
{
    private SceneObject? _all;

    /// <param name="prefab">The file below content/prefabs that the pool copies.</param>
    /// <param name="initialSize">How many there are before the first is wanted.</param>
    public InternalPool<T> Create<T>(string prefab, int initialSize)
        where T : Component, new()
    {
        var template = templates.Find(prefab) ?? throw new DataFileException($"There is no prefab \"{prefab}\"");
        return Create(template.Get<T>() ?? template.Add<T>(), initialSize);
    }

    public InternalPool<T> Create<T>(T template, int initialSize)
        where T : Component
    {
        if (!_all.Exists())
        {
            _all = new SceneObject("Pools");
            scenes.Active!.Add(_all);
        }

        var own = new SceneObject(template.Object.Name);
        own.SetParent(_all);
        return new InternalPool<T>(template, own, initialSize, container);
    }
}
