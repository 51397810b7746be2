using System.Collections.Frozen;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>The models below content/models, read when somebody first asks for one.</summary>
public sealed class ModelLibrary
{
    private const string Folder = "models";
    private const string Ending = ".txt";
    private const string ColorFile = "colours";

    private readonly ContentFolder _content;
    private readonly Dictionary<string, ModelData?> _models = new(StringComparer.Ordinal);
    private readonly FrozenDictionary<string, Color> _colors;
    private readonly Lock _gate = new();

    public ModelLibrary(ContentFolder content)
    {
        _content = content;
        _colors = FrozenDictionary<string, Color>.Empty;
        if (File.Exists(PathOf(ColorFile)))
        {
            var report = ReportOf(ColorFile);
            var reader = new ModelReader(ColorFile, this, report, _colors);
            reader.Read(File.ReadLines(PathOf(ColorFile)));
            report.WriteToLog();
            _colors = reader.Colors.ToFrozenDictionary(StringComparer.Ordinal);
        }
    }

    /// <summary>The colours that every model knows by name.</summary>
    public IReadOnlyDictionary<string, Color> Colors => _colors;

    public IEnumerable<string> Names => _content.Names(Folder, Ending).Where(name => name != ColorFile);

    /// <summary>The model, or none; a name without a file and every mistake in the file are logged once.</summary>
    public ModelData? Find(string name)
    {
        lock (_gate)
        {
            return FindOrRead(name);
        }
    }

    /// <summary>Reads all models, so that nobody waits for one later. Any thread may do that.</summary>
    public void ReadAhead()
    {
        foreach (var name in Names)
        {
            Find(name);
        }
    }

    /// <summary>Reads a file anew, with colours of its own or those chosen instead, and reports its mistakes.</summary>
    public ModelData? Read(string name, LoadReport report, IReadOnlyDictionary<string, Color>? repainted = null)
    {
        if (!File.Exists(PathOf(name)))
        {
            return null;
        }

        var reader = new ModelReader(name, this, report, _colors, repainted);
        reader.Read(File.ReadLines(PathOf(name)));
        return new ModelData(name, reader.Parts, reader.Figure);
    }

    private ModelData? FindOrRead(string name)
    {
        if (!_models.TryGetValue(name, out var model))
        {
            // A model that uses itself, over others or at once, finds none here.
            _models[name] = null;
            var report = ReportOf(name);
            _models[name] = model = Read(name, report);
            report.WriteToLog();
            if (model is null)
            {
                Log.Error($"There is no model \"{name}\".{Suggest.For(name, Names)}");
            }
        }

        return model;
    }

    private static LoadReport ReportOf(string name) => new($"{Folder}/{name}{Ending}");

    private string PathOf(string name) => _content.PathOf($"{Folder}/{name}{Ending}");
}
