using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Gallery;

/// <summary>A line in the gallery's list.</summary>
public sealed class GalleryRow : Component, IListCell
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

    public string CellIdentifier { get; set; } = "";

    public int CellIndex { get; set; }

    public int DataIndex { get; set; }

    public bool Active { get; set; }

    public void Show(GalleryItem item, Sprite? icon, bool isChosen)
    {
        (_icon.Sprite, _title.Text, _folder.Text) = (icon, item.Title, item.Folder.Length > 0 ? item.Folder : item.Place);
        _mark.Active = isChosen;
    }

    public void RefreshCellView()
    {
    }

    protected override void OnCreate() => _button.Clicked += () => Clicked?.Invoke(DataIndex);
}
