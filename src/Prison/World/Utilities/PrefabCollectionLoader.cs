using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Utilities;

/// <summary>
/// Shows one look of a family below an object, chosen by the end of its name. A look without a prefab is the one before it
/// in the model of its own name: BED_02 is BED_01, and CELL_HARBOUR_01 is CELL_01. A family that has neither borrows the usual look:
/// CELL_HARBOUR_00 is CELL_00.
/// </summary>
public sealed class PrefabCollectionLoader
{
    private readonly string _folderPath;
    private readonly string _prefix;
    private readonly string _usualPrefix;
    private readonly SceneObject _containerInScene;
    private readonly Templates _templates;
    private readonly ModelLibrary _models;
    private readonly SceneService _scenes;

    /// <remarks>The family that is named after the folder needs no prefix. What an earlier loader left below the container is taken over.</remarks>
    public PrefabCollectionLoader(
        string folderPath,
        string prefix,
        SceneObject containerInScene,
        Templates templates,
        ModelLibrary models,
        SceneService scenes)
    {
        _folderPath = folderPath.TrimEnd('/');
        _usualPrefix = Path.GetFileName(_folderPath) + "_";
        _prefix = prefix.Length == 0 ? _usualPrefix : prefix.TrimEnd('_') + "_";
        _containerInScene = containerInScene;
        _templates = templates;
        _models = models;
        _scenes = scenes;

        // Furniture stands there as well, and may be named after its room.
        InstanceInScene = containerInScene.Children.FirstOrDefault(child =>
            child.Name.StartsWith(_prefix, StringComparison.Ordinal) && Find(_prefix, child.Name[_prefix.Length..]) is not null);
    }

    public SceneObject? InstanceInScene { get; private set; }

    /// <summary>Shows the look with that ending. The one that stands already is kept when it is the same.</summary>
    public SceneObject? Load(string suffix)
    {
        var name = _prefix + suffix;
        if (InstanceInScene.Exists() && InstanceInScene.Name == name)
        {
            return InstanceInScene;
        }

        Unload();
        if (Find(_prefix, suffix) is not { } template)
        {
            Log.Error($"There is neither a model nor a prefab \"{_folderPath}/{name}\": {_containerInScene.Path} shows it");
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

    private SceneObject? Find(string prefix, string suffix)
    {
        var name = $"{_folderPath}/{prefix}{suffix}";
        if (_templates.Find(name) is { } known)
        {
            return known;
        }

        var isUsual = prefix == _usualPrefix;
        var before = !isUsual ? Find(_usualPrefix, suffix)
            : int.TryParse(suffix, out var level) && level > 0 ? Find(prefix, $"{level - 1:00}")
            : null;
        if (!_models.Has(name))
        {
            return isUsual ? null : before;
        }

        var look = before is null ? new SceneObject(name) : Templates.Copy(before);
        (look.GetBelow<Model>(includeInactive: true) ?? look.Add<Model>()).Name = name;
        _templates.Add(name, look);
        return look;
    }
}
