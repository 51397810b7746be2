/*
 * Fills a row with an item's picture, title and folder, and passes a click on with the row's
 * current place in the list.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Gallery;

/// <summary>A line in the gallery's list.</summary>
public sealed class GalleryRow : ListCell
{
    [Field]
    private readonly Button _button = null!;

    [Field]
    private readonly SceneObject _mark = null!;

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _title = null!;

    [Field]
    private readonly Label _folder = null!;

    /// <summary>Told the row's place in the list when it is clicked.</summary>
    public Action<int>? Clicked { get; set; }

    /// <summary>
    /// An item without a folder shows its place instead, which is then just the shelf, such as
    /// "Icons".
    /// </summary>
    public void Show(GalleryItem item, Sprite? icon, bool isChosen)
    {
        (_icon.Sprite, _title.Text, _folder.Text) = (icon, item.Title, item.Folder.Length > 0 ? item.Folder : item.Place);
        _mark.Active = isChosen;
    }

    /// <summary>
    /// Reads DataIndex and Clicked at the time of the click, so one handler is enough for a row
    /// that is filled again with other items.
    /// </summary>
    protected override void OnCreate() => _button.Clicked += () => Clicked?.Invoke(DataIndex);
}
