/*
 * Unpacks a zip archive into memory once and then answers lookups by name and type. The
 * constructor reads each entry through Read, builds an atlas from the pictures that share one, and
 * files everything in a single lookup that ignores case. Find and All only filter that lookup by
 * type, so the archive isn't needed after construction.
 */
using System.IO.Compression;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>
/// A zip archive with files as the content folder has them: pictures (SVG, PNG) in a folder for each atlas, and prefabs (JSON).
/// An asset is called like its file, without folder and ending, in any case.
/// </summary>
public sealed class AssetBundle
{
    private const int LargestAsset = 16 << 20;

    private readonly ILookup<string, object> _assets;

    /// <exception cref="InvalidDataException">It is no such archive.</exception>
    public AssetBundle(byte[] file, Templates templates)
    {
        using var archive = new ZipArchive(new MemoryStream(file));
        // ToArray reads everything now, because the entries can't be opened once the constructor
        // has disposed of the archive.
        var files = archive.Entries.Select(entry => Read(entry, templates)).OfType<object>().ToArray();
        var atlases = files.OfType<Sprite>().GroupBy(sprite => sprite.Atlas).Select(sprites => new SpriteAtlas(sprites.Key, sprites));
        // A lookup allows several assets under one name, such as a picture and a prefab both
        // called "shop"; Find tells them apart by type and takes the first.
        _assets = files.Concat(atlases).ToLookup(NameOf, StringComparer.OrdinalIgnoreCase);
    }

    public IEnumerable<string> Names => _assets.Select(asset => asset.Key);

    public T? Find<T>(string name)
        where T : class => _assets[name].OfType<T>().FirstOrDefault();

    public IEnumerable<T> All<T>() => _assets.SelectMany(asset => asset).OfType<T>();

    private static string NameOf(object asset) => asset switch
    {
        Sprite sprite => sprite.Name,
        SpriteAtlas atlas => atlas.Name,
        _ => ((SceneObject)asset).Name,
    };

    private static object? Read(ZipArchiveEntry entry, Templates templates)
    {
        var ending = Path.GetExtension(entry.Name);
        // The match is case-sensitive, so "a.PNG" is left out, as are folder entries, whose name
        // is empty.
        if (ending is not (".svg" or ".png" or ".json"))
        {
            return null;
        }

        // Checked before the array is allocated; 16 << 20 is 16,777,216 bytes. One entry above
        // that fails the whole bundle, which BundleCache logs and answers with null.
        if (entry.Length > LargestAsset)
        {
            throw new InvalidDataException($"{entry.FullName} is longer than {LargestAsset} bytes");
        }

        var content = new byte[entry.Length];
        using (var stream = entry.Open())
        {
            stream.ReadExactly(content);
        }

        if (ending != ".json")
        {
            return Sprites.OfFile(entry.FullName, content);
        }

        // A prefab with bad data is logged and left out, while the rest of the bundle stays
        // usable.
        try
        {
            var prefab = templates.Build(DataFile.Read(new StreamReader(new MemoryStream(content)), entry.FullName), entry.FullName);
            prefab.Name = Path.GetFileNameWithoutExtension(entry.Name);
            return prefab;
        }
        catch (DataFileException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
