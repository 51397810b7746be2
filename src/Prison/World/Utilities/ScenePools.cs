using Autofac;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Prison.World.Utilities;

/// <summary>Makes the pools of what comes and goes in the prison. They live as long as the scene, whichever prison is loaded.</summary>
public sealed class ScenePools(SceneService scenes, Templates templates, ILifetimeScope container)
{
    private const string WorldTag = "PoolsContainer";
    private const string MarkersTag = "UI_PoolsContainer";

    /// <param name="prefab">The file below content/prefabs that the pool copies.</param>
    /// <param name="initialSize">How many there are before the first is wanted.</param>
    /// <param name="isMarker">They belong to the sheet whose parts follow places of the world.</param>
    public InternalPool<T> Create<T>(string prefab, int initialSize, bool isMarker = false)
        where T : Component, new()
    {
        var template = Find(prefab);
        return Create(template.Get<T>() ?? template.Add<T>(), initialSize, isMarker);
    }

    /// <summary>Hangs a copy of a prefab below an object that will itself be copied.</summary>
    public void Add(string prefab, SceneObject parent) => Templates.Copy(Find(prefab)).SetParent(parent, keepWorldPlace: false);

    public InternalPool<T> Create<T>(T template, int initialSize, bool isMarker = false)
        where T : Component
    {
        var tag = isMarker ? MarkersTag : WorldTag;
        var all = scenes.FindByTag(tag) ?? throw new DataFileException($"The scene has no object with the tag \"{tag}\"");
        var own = new SceneObject(template.Object.Name);
        own.SetParent(all, keepWorldPlace: false);
        return new InternalPool<T>(template, own, initialSize, container);
    }

    private SceneObject Find(string prefab) => templates.Find(prefab) ?? throw new DataFileException($"prefabs/{prefab}.json is missing");
}
