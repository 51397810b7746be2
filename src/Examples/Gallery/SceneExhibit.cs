/*
 * Shows a scene's comment and opens the scene when asked, by the button or by the page. Show has
 * to come before Begin, which uses the item that it stored.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>Leads to a scene, from which one comes back to the gallery.</summary>
public sealed class SceneExhibit : Exhibit
{
    private GalleryItem? _item;

    [Field]
    private readonly Label _comment = null!;

    [Field]
    private readonly Button _open = null!;

    /// <summary>The prefab that leads back.</summary>
    [Field]
    private readonly string _wayBack = "";

    [Inject]
    private readonly ContentFolder _content = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly Templates _templates = null!;

    public override void Show(GalleryItem item)
    {
        _item = item;
        Facts = $"{Figure("Enter")} opens it, {Figure("Escape")} leads back";
        // The file is read by the full name with its folders, while Begin opens the scene by its
        // title alone. A scene without a comment leaves the label empty.
        _comment.Text = (string?)DataFile.Read(_content, $"scenes/{item.Name}.json")["comment"] ?? "";
    }

    public override void Begin()
    {
        _scenes.Open(_item!.Title);
        // Adds a way back only if none is found, so that there are never two from here.
        if (_scenes.Find<WayBack>() is null)
        {
            _scenes.Instantiate(_templates.Find(_wayBack)!);
        }
    }

    protected override void OnCreate() => _open.Clicked += Begin;
}
