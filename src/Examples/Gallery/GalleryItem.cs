namespace Gatehouse.Examples.Gallery;

/// <summary>The kinds of things that the gallery shows.</summary>
public enum Shelf
{
    Models,
    People,
    Moves,
    Effects,
    Icons,
    Sounds,
    Music,
    Scenes,
}

/// <summary>Something in the content folder.</summary>
/// <param name="Shelf">The kind of thing that it is.</param>
/// <param name="Name">Its path below the folder of its kind.</param>
public sealed record GalleryItem(Shelf Shelf, string Name)
{
    /// <summary>The last part of the name.</summary>
    public string Title => Name[(Name.LastIndexOf('/') + 1)..];

    /// <summary>The parts of the name before the title.</summary>
    public string Folder => Name[..Math.Max(0, Name.LastIndexOf('/'))];

    /// <summary>Where it stands in the gallery.</summary>
    public string Place => Folder.Length > 0 ? $"{Shelf}/{Folder}" : $"{Shelf}";

    /// <summary>Whether the name has each of the words in it.</summary>
    public bool Has(string[] words) => Array.TrueForAll(words, word => Name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
