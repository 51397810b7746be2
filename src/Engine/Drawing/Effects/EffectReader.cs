/*
 * Turns each line into one ParticleSource: kind, count, shape, size, colours, then optional words.
 * TextLine is a cursor, so the order of the reading calls is the file's grammar. Mistakes leave as
 * FormatException from the callback given to TextLine.ReadAll.
 */
using System.Numerics;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>Reads the lines of an effect file; content/effects/README.md describes them.</summary>
/// <param name="report">Takes the mistakes.</param>
/// <param name="colors">The names that every effect knows.</param>
internal sealed class EffectReader(LoadReport report, IReadOnlyDictionary<string, Color> colors)
{
    /// <summary>
    /// These words end the list of colours and feed the suggestions. A new case in ReadWord must be
    /// added here too, or it is taken for a wrong colour.
    /// </summary>
    private static readonly string[] Words = ["at", "ring", "within", "out", "up", "fall", "drag", "grow", "spin", "for", "glow"];

    public IReadOnlyList<ParticleSource> Read(IEnumerable<string> lines)
    {
        var sources = new List<ParticleSource>();
        // A line that throws adds nothing, so the list holds only sources read to their end.
        TextLine.ReadAll(lines, report, line => sources.Add(ReadSource(line)));
        return sources;
    }

    private ParticleSource ReadSource(TextLine line)
    {
        var kind = line.Word();
        if (kind is not ("burst" or "stream"))
        {
            throw new FormatException($"\"{kind}\" begins no line; \"burst\" and \"stream\" do");
        }

        var count = line.Number();
        var shape = line.Word();
        // Initialisers run from top to bottom, so Size must stay before Colors. The letter test is
        // there because Enum.TryParse also accepts numbers, even undefined ones.
        var source = new ParticleSource
        {
            Count = count,
            IsStream = kind == "stream",
            Shape = char.IsLetter(shape[0]) && Enum.TryParse<ParticleShape>(shape, true, out var known)
                ? known
                : throw new FormatException($"\"{shape}\" is no shape." + Suggest.For(shape, Enum.GetNames<ParticleShape>().Select(name => name.ToLowerInvariant()))),
            Size = line.Number(),
            Colors = ReadColors(line),
        };
        // Words may come in any order; for a repeated one the last value stays.
        while (line.HasMore)
        {
            ReadWord(line, source);
        }

        return source;
    }

    private List<Color> ReadColors(TextLine line)
    {
        var chosen = new List<Color>();
        // Next only looks ahead: in "red blue out 2" the loop stops with "out" still unread for
        // ReadWord.
        while (line.HasMore && !Words.Contains(line.Next))
        {
            var word = line.Word();
            // A known name wins over the same text parsed as a colour.
            chosen.Add(colors.TryGetValue(word, out var named) || Color.TryParse(word, out named)
                ? named
                : throw new FormatException($"\"{word}\" is neither a colour nor a word that a source knows." + Suggest.For(word, [.. Words, .. colors.Keys])));
        }

        // Each particle picks its colour from this list, so it must not be empty.
        return chosen.Count > 0 ? chosen : throw new FormatException("a source needs a colour at least");
    }

    private static void ReadWord(TextLine line, ParticleSource source)
    {
        // Each case must read exactly its own numbers. Leftovers are taken for the next word, so
        // "out 2 3" fails at "3".
        switch (line.Word())
        {
            case "at":
                source.Place = new Vector3(line.Numbers(3, 3));
                break;
            case "ring":
                source.Ring = line.Number();
                break;
            case "within":
                source.Within = line.Number();
                break;
            case "out":
                source.Out = line.Number();
                break;
            case "up":
                source.Up = line.Number();
                break;
            case "fall":
                source.Fall = line.Number();
                break;
            case "drag":
                source.Drag = line.Number();
                break;
            case "grow":
                source.Grow = line.Number();
                break;
            case "spin":
                source.Spin = line.Number();
                break;
            case "for":
                source.Life = line.Number();
                break;
            case "glow":
                source.Glows = true;
                break;
            case var other:
                throw new FormatException($"after its colours, a source has no \"{other}\"." + Suggest.For(other, Words));
        }
    }
}
