using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using System.Xml;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// Finds pictures by name. Each folder below content/icons is an atlas of them; the models in content/models/Pictures are
/// pictures as well.
/// </summary>
public sealed class Sprites(ContentFolder content)
{
    private const string Folder = "icons";
    private const string Ending = ".svg";
    private const string ModelFolder = "models";
    private const string ModelEnding = ".txt";
    private const string ModelPictures = "Pictures";

    /// <summary>So many bytes in, a PNG has told its size.</summary>
    private const int PngStart = 24;

    private static readonly Vector2 ModelPictureSize = new(300f, 220f);

    private readonly Lazy<Dictionary<string, string>> _files = new(() => FilesIn(content)
        .Concat(content.Names($"{ModelFolder}/{ModelPictures}", ModelEnding).Select(name => $"{ModelFolder}/{ModelPictures}/{name}{ModelEnding}"))
        .GroupBy(file => Path.GetFileNameWithoutExtension(file))
        .ToDictionary(same => same.Key, same => same.First(), StringComparer.Ordinal));

    private readonly Dictionary<string, Sprite?> _known = new(StringComparer.Ordinal);
    private readonly HashSet<string> _missed = new(StringComparer.Ordinal);

    public IEnumerable<string> Names => _files.Value.Keys;

    /// <summary>All drawn pictures, as files from the content folder on.</summary>
    internal static IEnumerable<string> FilesIn(ContentFolder content) =>
        content.Names(Folder, Ending).Select(name => $"{Folder}/{name}{Ending}");

    /// <summary>The picture of that name, or none, which is logged once.</summary>
    public Sprite? Find(string name)
    {
        var found = TryFind(name);
        if (found is null && name.Length > 0 && _missed.Add(name))
        {
            Log.Warning($"There is no picture \"{name}\" below content/{Folder} or in content/{ModelFolder}/{ModelPictures}." + Suggest.For(name, Names));
        }

        return found;
    }

    /// <summary>The picture of that name in one atlas or in any, or none.</summary>
    public Sprite? TryFind(string name, string? atlas = null)
    {
        if (!_known.TryGetValue(name, out var sprite))
        {
            sprite = !_files.Value.TryGetValue(name, out var file) ? null
                : file.EndsWith(ModelEnding, StringComparison.Ordinal) ? OfModel($"{ModelPictures}/{name}", ModelPictureSize)
                : Read(file);
            _known.Add(name, sprite);
        }

        return atlas is null || sprite?.Atlas == atlas ? sprite : null;
    }

    /// <summary>A picture of a model.</summary>
    public static Sprite OfModel(string model, Vector2 size) => new(Path.GetFileName(model), $"{ModelFolder}/{model}{ModelEnding}", size, 0f) { Model = model };

    /// <summary>A picture from outside the content folder, SVG or PNG, or none when it can't be read, which is logged.</summary>
    public static Sprite? OfFile(string file, byte[] content) => IsPng(content)
        ? new Sprite(Path.GetFileNameWithoutExtension(file), file, PngSize(content), 0f) { Content = content }
        : Read(file, () => new MemoryStream(content), content);

    internal static bool IsPng(ReadOnlySpan<byte> file) => file.Length > PngStart && file[1..].StartsWith("PNG"u8);

    private static Vector2 PngSize(ReadOnlySpan<byte> file) =>
        new(BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));

    private Sprite? Read(string file) => Read(file, () => File.OpenRead(content.PathOf(file)));

    private static Sprite? Read(string file, Func<Stream> open, byte[]? content = null)
    {
        try
        {
            using var stream = open();
            using var reader = XmlReader.Create(stream, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            reader.MoveToContent();
            var box = (reader.GetAttribute("viewBox") ?? "0 0 24 24").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                .Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            var border = float.Parse(reader.GetAttribute("data-border") ?? "0", CultureInfo.InvariantCulture);
            var stretches = reader.GetAttribute("preserveAspectRatio") == "none";
            return new Sprite(Path.GetFileNameWithoutExtension(file), file, new Vector2(box[2], box[3]), border) { Stretches = stretches, Content = content };
        }
        catch (Exception error) when (error is XmlException or IOException or FormatException or IndexOutOfRangeException)
        {
            Log.Error($"{file}:{(error as XmlException)?.LineNumber ?? 1}: {error.Message}");
            return null;
        }
    }
}
