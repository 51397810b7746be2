namespace Gatehouse.Engine.Files;

/// <summary>The folder for everything that the game keeps for its player. Nobody else may read it.</summary>
public sealed class PlayerFolder : IDisposable
{
    /// <summary>The environment variable that moves the folder.</summary>
    public const string Variable = "GATEHOUSE_HOME";

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    private const string ClaimName = "in-use";

    /// <summary>How Windows, Linux and macOS say that another program holds a file.</summary>
    private static readonly int[] HeldByOthers = [unchecked((int)0x80070020), 11, 35];

    private readonly bool _isTemporary;
    private FileStream? _claim;

    public PlayerFolder(string root)
        : this(root, isTemporary: false)
    {
    }

    private PlayerFolder(string root, bool isTemporary) => (Root, _isTemporary) = (Path.GetFullPath(root), isTemporary);

    public string Root { get; }

    /// <summary>Where the player's own files lie: the system's place for them, or wherever the variable says.</summary>
    public static PlayerFolder Find() => Chosen() ?? new PlayerFolder(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Gatehouse"));

    /// <summary>The folder that the variable names, or none.</summary>
    public static PlayerFolder? Chosen() =>
        Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } chosen ? new PlayerFolder(chosen) : null;

    /// <summary>For runs that must leave the player's progress alone: a folder that goes when the program ends.</summary>
    public static PlayerFolder Passing() =>
        new(Path.Combine(Path.GetTempPath(), $"gatehouse-{Guid.NewGuid():N}"), isTemporary: true);

    /// <summary>Keeps other programs out until this one ends: two that write the same files would tear them.</summary>
    /// <returns>Whether the folder was free. One that can't be written to always is.</returns>
    public bool Claim()
    {
        try
        {
            _claim ??= new FileStream(PathOf(ClaimName), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return !HeldByOthers.Contains(error.HResult);
        }
    }

    /// <summary>The full path of a file, named with "/" from this folder on. The folders on the way are made.</summary>
    /// <exception cref="IOException">They can't be made.</exception>
    public string PathOf(string name)
    {
        var path = Path.Combine(Root, name);
        MakeFolder(Path.GetDirectoryName(path)!);
        return path;
    }

    public void Dispose()
    {
        _claim?.Dispose();
        if (_isTemporary && Directory.Exists(Root))
        {
            Directory.Delete(Root, recursive: true);
        }
    }

    /// <summary>Makes the folder, and those above it, for the player alone. One that exists stays as it is.</summary>
    internal static void MakeFolder(string path)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(path);
        }
        else
        {
            Directory.CreateDirectory(path, OwnerOnly);
        }
    }

    /// <summary>How to open a file that nobody but the player may read.</summary>
    internal static FileStreamOptions ForOwner(FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = FileShare.Read };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return options;
    }
}
