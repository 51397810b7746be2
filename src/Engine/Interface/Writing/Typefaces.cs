using System.Reflection;
using System.Text;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>
/// The weights of Inter, each with what has letters that Inter lacks. Its package carries them inside an assembly that is only read,
/// never run.
/// </summary>
public sealed class Typefaces(ILetterFinder? finder = null) : IDisposable
{
    private const string Package = "Avalonia.Fonts.Inter.dll";

    private readonly List<Typeface>?[] _weights = new List<Typeface>?[Enum.GetValues<FontWeight>().Length];
    private readonly HashSet<(FontWeight, Rune)> _wanted = [];

    public void Dispose()
    {
        foreach (var typeface in _weights.SelectMany(static weight => weight ?? []))
        {
            typeface.Dispose();
        }
    }

    internal Typeface this[FontWeight weight] => AllOf(weight)[0];

    /// <summary>The first typeface that has a letter, or Inter, which shows a box for one that none has.</summary>
    internal Typeface Find(FontWeight weight, ReadOnlySpan<char> letter)
    {
        var rarest = FindRarest(letter);
        var all = AllOf(weight);
        foreach (var typeface in all)
        {
            if (typeface.Has(rarest))
            {
                return typeface;
            }
        }

        if (_wanted.Add((weight, rarest)) && finder?.Find(weight, rarest) is { } found)
        {
            var typeface = new Typeface(found);
            if (typeface.Has(rarest))
            {
                all.Add(typeface);
                return typeface;
            }

            typeface.Dispose();
        }

        return all[0];
    }

    /// <summary>
    /// Several characters may make one letter, such as a shrug and the sign for men. Whatever has the one with the highest number has
    /// all of them. What only joins others, or chooses how they look, has no shape that could be missing.
    /// </summary>
    private static Rune FindRarest(ReadOnlySpan<char> letter)
    {
        Rune.DecodeFromUtf16(letter, out var rarest, out _);
        foreach (var part in letter.EnumerateRunes())
        {
            if (part > rarest && part.Value is not ('\u200C' or '\u200D' or (>= '\uFE00' and <= '\uFE0F') or >= 0xE0000))
            {
                rarest = part;
            }
        }

        return rarest;
    }

    private List<Typeface> AllOf(FontWeight weight)
    {
        if (_weights[(int)weight] is not { } all)
        {
            using var file = SKData.CreateCopy(Read($"/Assets/Inter-{weight}.ttf"));
            _weights[(int)weight] = all = [new Typeface(SKTypeface.FromData(file))];
        }

        return all;
    }

    private static byte[] Read(string name)
    {
        var package = Assembly.LoadFrom(Path.Combine(AppContext.BaseDirectory, Package));
        using var stream = package.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException($"{Package} holds no typeface");
        using var reader = new BinaryReader(stream);
        var start = reader.ReadInt32() + sizeof(int);
        _ = reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (file, offset, size) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            if (file == name)
            {
                stream.Position = start + offset;
                return reader.ReadBytes(size);
            }
        }

        throw new InvalidDataException($"{Package} holds no {name}");
    }
}
