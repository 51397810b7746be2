/*
 * Reads model files, each with a fresh ModelReader that gets this library and the shared colours.
 * The constructor reads the colour file first, while there are no shared colours yet, so that
 * later models start from its names. A plain read and a repainted one meet in the private Read,
 * which takes the parts and the figure from the reader once the lines are through.
 */
using System.Collections.Frozen;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>The models below content/models.</summary>
public sealed class ModelLibrary : TextLibrary<ModelData>
{
    private const string ColorFile = "colours";

    private readonly FrozenDictionary<string, Color> _colors = FrozenDictionary<string, Color>.Empty;

    public ModelLibrary(ContentFolder content)
        : base(content, "models", "model")
    {
        if (LinesOf(ColorFile) is { } lines)
        {
            var report = ReportOf(ColorFile);
            var reader = new ModelReader(ColorFile, this, report, _colors);
            reader.Read(lines);
            report.WriteToLog();
            _colors = reader.Colors.ToFrozenDictionary(StringComparer.Ordinal);
        }
    }

    /// <summary>The colours that every model knows by name.</summary>
    public IReadOnlyDictionary<string, Color> Colors => _colors;

    /// <summary>
    /// The colour file lies among the models but is none itself.
    /// </summary>
    public override IEnumerable<string> Names => base.Names.Where(name => name != ColorFile);

    /// <summary>Reads a model that is there with other colours in place of some of its own.</summary>
    /// <exception cref="FormatException">It names no such colour.</exception>
    public ModelData Repaint(string name, IReadOnlyDictionary<string, Color> repainted) =>
        Read(name, LinesOf(name)!, new LoadReport(""), repainted);

    protected override ModelData Read(string name, IEnumerable<string> lines, LoadReport report) => Read(name, lines, report, null);

    private ModelData Read(string name, IEnumerable<string> lines, LoadReport report, IReadOnlyDictionary<string, Color>? repainted)
    {
        var reader = new ModelReader(name, this, report, _colors, repainted);
        reader.Read(lines);
        // A chosen colour lands in the reader only where the model has a colour line of that name,
        // so another value under the name means that the choice found no such line. When each
        // choice took hold, FirstOrDefault gives a pair with a null Key and nothing is thrown.
        if (repainted?.FirstOrDefault(chosen => reader.Colors.GetValueOrDefault(chosen.Key) != chosen.Value).Key is { } unknown)
        {
            throw new FormatException($"\"{name}\" names no colour \"{unknown}\"." + Suggest.For(unknown, reader.Colors.Keys.Except(_colors.Keys)));
        }

        return new ModelData(name, reader.Parts, reader.Figure);
    }
}
