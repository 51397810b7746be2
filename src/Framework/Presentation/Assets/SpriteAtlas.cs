using Gatehouse.Engine.Interface;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>The pictures that lie in one folder of a bundle.</summary>
public sealed class SpriteAtlas(string name, IEnumerable<Sprite> sprites)
{
    private readonly Dictionary<string, Sprite> _sprites = sprites.DistinctBy(sprite => sprite.Name).ToDictionary(sprite => sprite.Name);

    public string Name => name;

    public Sprite? GetSprite(string sprite) => _sprites.GetValueOrDefault(sprite);
}
