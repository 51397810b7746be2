/*
 * Puts one line into a row: line.Icon names both the sprite that AssetManager loads and the colour
 * that ColorLibrary gives, and the text goes in as it stands, with any colours the generators
 * painted into it.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Assets;

namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>Shows one <see cref="StatLine"/>.</summary>
public sealed class StatDisplayer : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _label = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    public void Show(StatLine line)
    {
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(line.Icon);
        _icon.Color = _colors.GetAssociatedColor(line.Icon);
        _label.Text = line.Text;
    }
}
