/*
 * Holds a colour as four bytes and turns it from and to the hex text of data. Parse leans on
 * TryParse and throws where that answers false; Lerp and WithAlpha round and clamp, so no channel
 * wraps around.
 */
using System.Globalization;

namespace Gatehouse.Engine;

/// <summary>A colour with 8 bits a channel, written in data as "#RRGGBB" or "#RRGGBBAA".</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White without opacity, so a blend from here to White changes only the alpha.
    /// </summary>
    public static readonly Color Clear = new(255, 255, 255, 0);

    public static bool TryParse(string text, out Color color)
    {
        // A text that can't be read leaves White in the result.
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
        {
            return false;
        }

        // Six digits get a full alpha at the low end: 4B91CA becomes 4B91CAFF, and both forms are
        // then taken apart alike.
        value = text.Length == 7 ? (value << 8) | 0xFF : value;
        color = new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour such as \"#4B91CA\"");

    public static Color Lerp(Color from, Color to, float t) => new(
        Mix(from.R, to.R, t), Mix(from.G, to.G, t), Mix(from.B, to.B, t), Mix(from.A, to.A, t));

    /// <summary>How different two colours are: 0 when they are the same, 765 for black and white. Their opacity doesn't count.</summary>
    public static int Distance(Color one, Color other) =>
        Math.Abs(one.R - other.R) + Math.Abs(one.G - other.G) + Math.Abs(one.B - other.B);

    public Color WithAlpha(float alpha) => this with { A = (byte)Math.Clamp(MathF.Round(alpha * 255f), 0f, 255f) };

    public override string ToString() => A == 255 ? $"#{R:X2}{G:X2}{B:X2}" : $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    /// <summary>
    /// Halfway from 0 to 255 is 127.5, which rounds to 128; a t beyond 0 to 1 stops at the ends of
    /// a byte.
    /// </summary>
    private static byte Mix(byte from, byte to, float t) =>
        (byte)Math.Clamp(MathF.Round(from + ((to - from) * t)), 0f, 255f);
}
