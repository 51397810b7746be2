using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.Effects;

/// <summary>The effects of content/effects, read when somebody first asks for one; README.md there describes the lines.</summary>
public sealed class EffectLibrary(ContentFolder content, ModelLibrary models)
{
    private const string Folder = "effects";
    private const string Ending = ".txt";

    private static readonly string[] Words = ["at", "ring", "within", "out", "up", "fall", "drag", "grow", "spin", "for", "glow"];

    private readonly Dictionary<string, IReadOnlyList<ParticleSource>> _effects = new(StringComparer.Ordinal);

    public IEnumerable<string> Names => content.Names(Folder, Ending);

    /// <summary>What the effect is made of: nothing when there is no such file, which is logged once.</summary>
    public IReadOnlyList<ParticleSource> Find(string name)
    {
        if (!_effects.TryGetValue(name, out var effect))
        {
            var report = new LoadReport($"{Folder}/{name}{Ending}");
            effect = Read(name, report);
            report.WriteToLog();
            _effects.Add(name, effect);
        }

        return effect;
    }

    /// <summary>Reads the file anew and reports its mistakes.</summary>
    public IReadOnlyList<ParticleSource> Read(string name, LoadReport report)
    {
        var file = content.PathOf($"{Folder}/{name}{Ending}");
        if (!File.Exists(file))
        {
            Log.Error($"There is no effect \"{name}\".{Suggest.For(name, Names)}");
            return [];
        }

        var sources = new List<ParticleSource>();
        var number = 0;
        foreach (var text in File.ReadLines(file))
        {
            number++;
            var line = new TextLine(text);
            try
            {
                if (!line.IsEmpty)
                {
                    sources.Add(ReadSource(line));
                }
            }
            catch (FormatException mistake)
            {
                report.Mistake(number, mistake.Message);
            }
        }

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
        var source = new ParticleSource
        {
            Count = count,
            IsStream = kind == "stream",
            Shape = Enum.TryParse<ParticleShape>(shape, true, out var known)
                ? known
                : throw new FormatException($"\"{shape}\" is no shape." + Suggest.For(shape, Enum.GetNames<ParticleShape>().Select(name => name.ToLowerInvariant()))),
            Size = line.Number(),
            Colors = ReadColors(line),
        };
        while (line.HasMore)
        {
            ReadWord(line, source);
        }

        return source;
    }

    private List<Color> ReadColors(TextLine line)
    {
        var colors = new List<Color>();
        while (line.HasMore && !Words.Contains(line.Next))
        {
            var word = line.Word();
            colors.Add(models.Colors.TryGetValue(word, out var named) || Color.TryParse(word, out named)
                ? named
                : throw new FormatException($"\"{word}\" is neither a colour nor a word that a source knows." + Suggest.For(word, [.. Words, .. models.Colors.Keys])));
        }

        return colors.Count > 0 ? colors : throw new FormatException("a source needs a colour at least");
    }

    private static void ReadWord(TextLine line, ParticleSource source)
    {
        switch (line.Word())
        {
            case "at":
                source.Place = line.Place().Place;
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
            default:
                throw new FormatException("colours stand before everything else");
        }
    }
}
