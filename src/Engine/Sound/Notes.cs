using System.Globalization;

namespace Gatehouse.Engine.Sound;

/// <summary>Names of notes, such as "F#4", and how high they sound.</summary>
public static class Notes
{
    private const double A4 = 440;
    private const int SemitoneOfA4 = 57;
    private const int SemitonesInOctave = 12;

    private static readonly Dictionary<char, int> SemitoneOfLetter = new()
    {
        ['C'] = 0,
        ['D'] = 2,
        ['E'] = 4,
        ['F'] = 5,
        ['G'] = 7,
        ['A'] = 9,
        ['B'] = 11,
    };

    /// <summary>Counts semitones from C0 up.</summary>
    /// <exception cref="FormatException">The text names no note.</exception>
    public static int Semitone(string note) =>
        Split(note, out var octave) is { } step && int.TryParse(octave, out var number)
            ? (number * SemitonesInOctave) + step
            : throw new FormatException($"\"{note}\" is no note such as F#4");

    public static double Frequency(int semitone) => A4 * Math.Pow(2, (semitone - SemitoneOfA4) / (double)SemitonesInOctave);

    /// <summary>The pitch in hertz of a note, or of a plain number.</summary>
    public static double Frequency(string pitch) =>
        double.TryParse(pitch, CultureInfo.InvariantCulture, out var hertz) ? hertz : Frequency(Semitone(pitch));

    /// <summary>Takes the letter and its sign off a text, and answers their semitone within the octave.</summary>
    internal static int? Split(string text, out string rest)
    {
        rest = "";
        if (text.Length == 0 || !SemitoneOfLetter.TryGetValue(text[0], out var semitone))
        {
            return null;
        }

        var sign = text.Length > 1 ? text[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        rest = text[(sign == 0 ? 1 : 2)..];
        return semitone + sign;
    }
}
