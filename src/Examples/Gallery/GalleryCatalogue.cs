using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Files;

namespace Gatehouse.Examples.Gallery;

/// <summary>Finds everything in the content folder that can be shown or heard.</summary>
public sealed class GalleryCatalogue(ContentFolder content, ModelLibrary models, Animations animations)
{
    private const string EffectPrefabs = "/Fx/";

    /// <param name="gallery">The scene that shows all this, and not itself.</param>
    public IReadOnlyList<GalleryItem> Find(string gallery) =>
    [
        .. models.Names.Select(name => new GalleryItem(models.Find(name)?.Figure is null ? Shelf.Models : Shelf.People, name)).OrderBy(item => item.Shelf),

        // People move in the most ways, and come first.
        .. animations.Names.Select(animations.Find).OrderByDescending(set => set!.Clips.Count)
            .SelectMany(set => set!.Clips.Keys.Select(clip => new GalleryItem(Shelf.Moves, $"{set.Name}/{clip}"))),
        .. FilesOn(Shelf.Effects, "effects", ".txt"),
        .. content.Names("prefabs", ".json").Where(name => name.Contains(EffectPrefabs, StringComparison.Ordinal)).Select(name => new GalleryItem(Shelf.Effects, name)),
        .. FilesOn(Shelf.Icons, "icons", ".svg"),
        .. FilesOn(Shelf.Icons, "models/Pictures", ".txt"),
        .. FilesOn(Shelf.Sounds, "sounds/effects", ".json"),
        .. FilesOn(Shelf.Music, "sounds/music", ".json"),
        .. Scenes(gallery),
    ];

    private IEnumerable<GalleryItem> FilesOn(Shelf shelf, string folder, string ending) =>
        content.Names(folder, ending).Select(name => new GalleryItem(shelf, name));

    private IEnumerable<GalleryItem> Scenes(string gallery) =>
        FilesOn(Shelf.Scenes, "scenes", ".json").Where(scene => scene.Title != gallery && !NeedsGame(scene));

    /// <summary>A game's scenes need the rest of it around them. Each folder below the examples is a game of its own.</summary>
    private static bool NeedsGame(GalleryItem scene) =>
        scene.Folder is "game" or "levels" || scene.Folder.StartsWith("examples/", StringComparison.Ordinal);
}
