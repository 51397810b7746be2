using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Utilities;

/// <summary>
/// Shows one prefab of a family below an object, chosen by the end of its name. A family that lacks one borrows it from
/// the one named after the folder: CELL_HARBOUR_00 is CELL_00.
/// </summary>
public sealed class PrefabCollectionLoader
{
    private readonly string _folderPath;
    private readonly string _prefix;
    private readonly string _usualPrefix;
    private readonly SceneObject _containerInScene;
    private readonly Templates _templates;
    private readonly SceneService _scenes;

    /// <remarks>What an earlier loader left below the container is taken over.</remarks>
    public PrefabCollectionLoader(
        string folderPath,
        string prefix,
        SceneObject containerInScene,
        Templates templates,
        SceneService scenes)
    {
        _folderPath = folderPath.TrimEnd('/');
        _prefix = prefix.TrimEnd('_') + "_";
        _usualPrefix = Path.GetFileName(_folderPath) + "_";
        _containerInScene = containerInScene;
        _templates = templates;
        _scenes = scenes;
        InstanceInScene = containerInScene.Children.FirstOrDefault(child => child.Name.Contains(prefix, StringComparison.Ordinal));
    }

    public SceneObject? InstanceInScene { get; private set; }

    /// <summary>Shows the prefab with that ending. The one that stands already is kept when it is the same.</summary>
    public SceneObject? Load(string suffix)
    {
        var name = _prefix + suffix;
        if (InstanceInScene.Exists() && InstanceInScene.Name == name)
        {
            return InstanceInScene;
        }

        Unload();
        if ((_templates.Find($"{_folderPath}/{name}") ?? _templates.Find($"{_folderPath}/{_usualPrefix}{suffix}")) is not { } template)
        {
            Log.Error($"prefabs/{_folderPath}/{name}.json is missing: {_containerInScene.Path} shows it");
            return null;
        }

        InstanceInScene = _scenes.Instantiate(template, _containerInScene);
        InstanceInScene.Name = name;
        return InstanceInScene;
    }

    public void Unload()
    {
        InstanceInScene?.Destroy();
        InstanceInScene = null;
    }
}
