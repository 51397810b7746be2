using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Until when an asset keeps its bundle open.</summary>
public enum CleanType
{
    ON_EXIT_SCENE,
    MANUAL,
}

/// <summary>
/// Finds pictures and prefabs by name: in bundles, then in the atlases of the settings, then in the prefab "SpriteAtlas",
/// and at last anywhere in the content folder.
/// </summary>
public sealed class AssetManager : IDisposable
{
    private const string AtlasName = "SpriteAtlas";

    private readonly FromBundleProvider _bundles;
    private readonly Sprites _sprites;
    private readonly Templates _templates;
    private readonly MessageBus _bus;
    private readonly Atlas? _atlas;
    private readonly Func<string, Sprite?>[] _atlases;

    public AssetManager(FromBundleProvider bundles, Sprites sprites, Templates templates, MessageBus bus, CustomAtlasSettings settings)
    {
        (_bundles, _sprites, _templates, _bus) = (bundles, sprites, templates, bus);
        _atlas = templates.Find(AtlasName)?.Get<Atlas>();
        _atlases =
        [
            .. settings.BuildAtlases.Select(atlas => (Func<string, Sprite?>)(name => sprites.TryFind(name, atlas))),
            .. settings.BundleAtlasesNames.Select(name => bundles.ProvideResourceByName<SpriteAtlas>(name, closeBundle: false, CleanType.MANUAL))
                .OfType<SpriteAtlas>().Select(atlas => (Func<string, Sprite?>)atlas.GetSprite),
        ];
        if (_atlas is not null)
        {
            _atlases = [.. _atlases, _atlas.GetSprite];
        }

        _bus.Subscribe<ExitSceneEvent>(OnExitScene);
    }

    /// <param name="name">The file's name without folder and ending; that of a prefab from content/prefabs on.</param>
    /// <param name="closeBundle">The asset is all that is wanted of its bundle.</param>
    /// <param name="cleanType">Who gives the asset back.</param>
    /// <returns>None when nobody has it.</returns>
    public T? ProvideResourceByName<T>(string name, bool closeBundle = false, CleanType cleanType = CleanType.ON_EXIT_SCENE)
        where T : class
    {
        if (_bundles.ProvideResourceByName<T>(name, closeBundle, cleanType) is { } asset)
        {
            return asset;
        }

        return FindInAtlases(name) is { } sprite ? sprite as T
            : typeof(T) == typeof(Sprite) ? _sprites.Find(name) as T
            : _templates.Find(name) as T;
    }

    /// <summary>Gives back one use of an asset that may have come from a bundle.</summary>
    /// <returns>Whether it had.</returns>
    public bool UnloadResource(string name) => _bundles.UnloadResource(name);

    /// <summary>Asks the prefab "SpriteAtlas" first, and then the content folder.</summary>
    public Sprite? ProvideSpriteFromAtlasByName(string name)
    {
        if (_atlas is null)
        {
            Log.Error("#AssetManager# Atlas is not created!");
            return null;
        }

        return _atlas.GetSprite(name) ?? _sprites.Find(name);
    }

    public void Dispose() => _bus.UnSubscribe<ExitSceneEvent>(OnExitScene);

    private Sprite? FindInAtlases(string name)
    {
        foreach (var find in _atlases)
        {
            if (find(name) is { } sprite)
            {
                return sprite;
            }
        }

        return null;
    }

    private void OnExitScene(ExitSceneEvent exit) => _bundles.OnExitScene();
}
