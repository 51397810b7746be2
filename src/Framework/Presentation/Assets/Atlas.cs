using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Gives pictures other names. The one that counts stands on the prefab "SpriteAtlas", if there is one.</summary>
public sealed class Atlas : Component
{
    [Field]
    private readonly List<SpriteData> _spritesData = [];

    private Dictionary<string, Sprite?>? _sprites;

    /// <summary>The picture of exactly that name. Of two, the first counts.</summary>
    public Sprite? GetSprite(string name) =>
        (_sprites ??= _spritesData.DistinctBy(data => data.Name).ToDictionary(data => data.Name, data => data.Sprite)).GetValueOrDefault(name);

    public sealed record SpriteData(string Name, Sprite? Sprite);
}
