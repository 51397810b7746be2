/*
 * Gives the same picture to each image and sets the small ones to a size that makes up for the
 * canvas scale.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>Shows a picture in several sizes and colours.</summary>
public sealed class IconExhibit : Exhibit
{
    private const float SmallestUsed = 20f;

    [Field]
    private readonly Image[] _images = [];

    /// <summary>Those that are shown as small as menus ever do.</summary>
    [Field]
    private readonly Rectangle[] _small = [];

    [Inject]
    private readonly Sprites _sprites = null!;

    [Inject]
    private readonly Canvases _canvases = null!;

    public override void Show(GalleryItem item)
    {
        var sprite = _sprites.Find(item.Title);
        foreach (var image in _images)
        {
            image.Sprite = sprite;
        }

        foreach (var small in _small)
        {
            // Dividing undoes the scale of the canvas: at a scale of 2 the side is 10 units, and
            // 10 × 2 gives 20 again.
            small.SizeDelta = new Vector2(SmallestUsed / _canvases.Scale);
        }

        // A picture that is not found leaves the images without a sprite and the label empty.
        Facts = sprite is null ? "" : $"drawn on {Figure($"{sprite.Size.X:0} × {sprite.Size.Y:0}")} units";
    }
}
