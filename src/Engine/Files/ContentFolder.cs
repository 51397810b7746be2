namespace Gatehouse.Engine.Files;

/// <summary>Where the game's data lies: the folder "content" beside the program or above it.</summary>
public sealed class ContentFolder(string root)
{
    public string Root { get; } = root;

    public static ContentFolder Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "scenes")))
            {
                return new ContentFolder(content);
            }
        }

        throw new DirectoryNotFoundException($"No folder \"content\" beside {AppContext.BaseDirectory} or above it");
    }

    /// <summary>The full path of a file, named with "/" from the content folder on.</summary>
    public string PathOf(string name) => Path.Combine(Root, name);

    /// <summary>The entries of a list, one to a line; lines that begin with "#" are remarks. A missing list is empty.</summary>
    public IEnumerable<string> ReadList(string name)
    {
        var file = PathOf(name);
        return (File.Exists(file) ? File.ReadLines(file) : []).Select(line => line.Trim()).Where(line => line.Length > 0 && line[0] != '#');
    }

    /// <summary>The names, without ending, of the files of one kind below a folder.</summary>
    public IEnumerable<string> Names(string folder, string ending)
    {
        var start = PathOf(folder);
        return Directory.Exists(start)
            ? Directory.EnumerateFiles(start, "*" + ending, SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(start, file)[..^ending.Length].Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
            : [];
    }
}
