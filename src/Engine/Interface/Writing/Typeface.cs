using HarfBuzzSharp;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>One weight of the game's typeface: says how wide letters are, and draws them.</summary>
internal sealed class Typeface : IDisposable
{
    // Figures of one width stay in place while a number counts.
    private static readonly Feature[] Features = [new Feature(new Tag('t', 'n', 'u', 'm'), 1u)];

    private readonly SKData _data;
    private readonly Blob _blob;
    private readonly Face _face;
    private readonly Font _font;

    public Typeface(byte[] file)
    {
        _data = SKData.CreateCopy(file);
        _blob = new Blob(_data.Data, (int)_data.Size, MemoryMode.ReadOnly);
        _face = new Face(_blob, 0);
        _font = new Font(_face);
        _font.SetScale(_face.UnitsPerEm, _face.UnitsPerEm);
        _font.SetFunctionsOpenType();
        Outlines = SKTypeface.FromData(_data);
        using var font = new SKFont(Outlines, 1f);
        (Ascent, Descent) = (-font.Metrics.Ascent, font.Metrics.Descent);
    }

    /// <summary>From the baseline up and down, for letters of size 1.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public SKTypeface Outlines { get; }

    /// <summary>The letters of a text in one line, for size 1. Clusters count from <paramref name="start"/>.</summary>
    public void Shape(string text, int start, int length, List<Letter> letters)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text.AsSpan(start, length));
        buffer.GuessSegmentProperties();
        _font.Shape(buffer, Features);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var (x, unit) = (0f, 1f / _face.UnitsPerEm);
        for (var i = 0; i < infos.Length; i++)
        {
            var at = positions[i];
            letters.Add(new Letter(
                (ushort)infos[i].Codepoint,
                start + (int)infos[i].Cluster,
                (x + at.XOffset) * unit,
                at.YOffset * unit,
                at.XAdvance * unit));
            x += at.XAdvance;
        }
    }

    public void Dispose()
    {
        Outlines.Dispose();
        _font.Dispose();
        _face.Dispose();
        _blob.Dispose();
        _data.Dispose();
    }
}

/// <summary>A letter in its line: what to draw, which character it came from, and where it stands.</summary>
internal readonly record struct Letter(ushort Glyph, int Character, float X, float Y, float Advance);
