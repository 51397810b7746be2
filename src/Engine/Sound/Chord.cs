namespace Gatehouse.Engine.Sound;

/// <summary>A chord by its usual name, such as "Am7": the semitone of its root and the steps above it.</summary>
public sealed record Chord(int Root, IReadOnlyList<int> Steps)
{
    private const int SemitonesInOctave = 12;
    private const int StepsInScale = 7;

    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["m7"] = [0, 3, 7, 10],
        ["m9"] = [0, 3, 7, 10, 14],
    };

    /// <exception cref="FormatException">The text names no chord.</exception>
    public static Chord Parse(string name) =>
        Notes.Split(name, out var kind) is { } root && Kinds.TryGetValue(kind, out var steps)
            ? new Chord(root, steps)
            : throw new FormatException($"\"{name}\" is no chord such as Am7");

    /// <summary>A tone of the chord by its number in the scale: 1 the root, 3, 5 and 7 above it, 8, 10 and 12 the same an octave higher.</summary>
    public int Tone(int number, int lowest)
    {
        var octave = number > StepsInScale ? 1 : 0;
        var step = (number - (octave * StepsInScale) - 1) / 2;
        return Fold(Root, lowest) + (octave * SemitonesInOctave) + Steps[Math.Clamp(step, 0, Steps.Count - 1)];
    }

    /// <summary>All tones within one octave. With four or more the root is left to the bass, which keeps the rest clear.</summary>
    public IEnumerable<int> Spread(int lowest) => Steps.Skip(Steps.Count > 3 ? 1 : 0).Select(step => Fold(Root + step, lowest));

    private static int Fold(int semitone, int lowest) =>
        lowest + ((((semitone - lowest) % SemitonesInOctave) + SemitonesInOctave) % SemitonesInOctave);
}
