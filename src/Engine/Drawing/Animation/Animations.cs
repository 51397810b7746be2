using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.Animation;

/// <summary>The animation files of content/animations, read when somebody first asks for one.</summary>
public sealed class Animations(ContentFolder content)
{
    private const string Folder = "animations";
    private const string Ending = ".txt";

    private readonly Dictionary<string, AnimationSet?> _sets = new(StringComparer.Ordinal);

    public IEnumerable<string> Names => content.Names(Folder, Ending);

    public AnimationSet? Find(string name)
    {
        if (!_sets.TryGetValue(name, out var set))
        {
            var report = new LoadReport($"{Folder}/{name}{Ending}");
            set = Read(name, report);
            report.WriteToLog();
            _sets.Add(name, set);
            if (set is null)
            {
                Log.Error($"There is no animation file \"{name}\".{Suggest.For(name, Names)}");
            }
        }

        return set;
    }

    /// <summary>Reads the file anew and reports its mistakes.</summary>
    public AnimationSet? Read(string name, LoadReport report)
    {
        var file = content.PathOf($"{Folder}/{name}{Ending}");
        return File.Exists(file) ? new AnimationReader(name, report).Read(File.ReadLines(file)) : null;
    }
}
