using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>Letters of one kind and weight: says how wide they are, and draws them.</summary>
internal sealed class Typeface : IDisposable
{
    // Figures of one width stay in place while a number counts.
    private static readonly Feature[] Features = [new Feature(new Tag('t', 'n', 'u', 'm'), 1u)];

    private readonly Face _face;
    private readonly Font _font;

    public Typeface(SKTypeface outlines)
    {
        Outlines = outlines;
        _face = new Face((_, name) => outlines.TryGetTableData(name, out var table) ? Copy(table) : Blob.Empty);
        _font = new Font(_face);
        _font.SetScale(_face.UnitsPerEm, _face.UnitsPerEm);
        _font.SetFunctionsOpenType();
        _font.TryGetHorizontalFontExtents(out var extents);
        (Ascent, Descent) = ((float)extents.Ascender / _face.UnitsPerEm, -(float)extents.Descender / _face.UnitsPerEm);
    }

    /// <summary>From the baseline up and down, for letters of size 1.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public SKTypeface Outlines { get; }

    public bool Has(Rune letter) => _font.TryGetNominalGlyph(letter.Value, out _);

    /// <summary>Adds the letters of a part of a line, which begins at <paramref name="left"/>, for size 1. Answers where it ends.</summary>
    public float Shape(string text, int start, int end, float left, List<Letter> letters)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text.AsSpan(start, end - start));
        buffer.GuessSegmentProperties();
        _font.Shape(buffer, Features);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var (x, unit) = (0f, 1f / _face.UnitsPerEm);
        for (var i = 0; i < infos.Length; i++)
        {
            var at = positions[i];
            letters.Add(new Letter(
                this,
                (ushort)infos[i].Codepoint,
                start + (int)infos[i].Cluster,
                left + ((x + at.XOffset) * unit),
                at.YOffset * unit,
                at.XAdvance * unit));
            x += at.XAdvance;
        }

        return left + (x * unit);
    }

    public void Dispose()
    {
        _font.Dispose();
        _face.Dispose();
        Outlines.Dispose();
    }

    private static unsafe Blob Copy(byte[] table)
    {
        fixed (byte* start = table)
        {
            return new Blob((nint)start, table.Length, MemoryMode.Duplicate);
        }
    }
}

/// <summary>A letter in its line: what draws it, which character it came from, and where it stands.</summary>
internal readonly record struct Letter(Typeface Typeface, ushort Glyph, int Character, float X, float Y, float Advance);
