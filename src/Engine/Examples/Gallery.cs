/*
 * Fills the gallery when it starts: each scene file below the examples folder gives a copy of the
 * card with its name, its comment and a button that loads it.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Examples;

/// <summary>Lists all example scenes and opens the one that is chosen.</summary>
public sealed class Gallery : Component
{
    private const string Folder = "scenes/examples";

    [Field]
    private readonly SceneObject _card = null!;

    [Field]
    private readonly SceneObject _cards = null!;

    [Inject]
    private SceneService Scenes { get; set; } = null!;

    [Inject]
    private ContentFolder Content { get; set; } = null!;

    protected override void OnStart()
    {
        // The two scenes that make up the gallery itself are left out. They are known by their
        // class names, so a renamed class needs a renamed scene file.
        foreach (var name in Content.Names(Folder, ".json").Where(name => name is not (nameof(Gallery) or nameof(GalleryWayBack))))
        {
            var card = Scenes.Instantiate(_card, _cards);
            card.Find("Name")!.Get<Label>()!.Text = name;
            card.Find("Comment")!.Get<Label>()!.Text = (string?)DataFile.Read(Content, $"{Folder}/{name}.json")["comment"] ?? "";
            card.Get<Button>()!.Clicked += () => Scenes.Load(name);
            card.Active = true;
        }
    }
}
