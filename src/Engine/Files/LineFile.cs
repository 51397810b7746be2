namespace Gatehouse.Engine.Files;

/// <summary>Takes line after line in the player's folder. When the file is full, it takes the place of the one before.</summary>
/// <param name="folder">The player's folder.</param>
/// <param name="name">The file's name, such as "log.txt". The one before is then "log.old.txt".</param>
/// <param name="longest">In bytes, give or take a line.</param>
public sealed class LineFile(PlayerFolder folder, string name, long longest = 1 << 20) : IDisposable
{
    private readonly Lock _writing = new();
    private readonly string _nameBefore = Path.ChangeExtension(name, ".old" + Path.GetExtension(name));
    private StreamWriter? _file;

    /// <summary>Opens the file, if that has not happened yet.</summary>
    /// <exception cref="IOException">It can't be written.</exception>
    /// <exception cref="UnauthorizedAccessException">The same: it belongs to somebody else.</exception>
    public void Open() => _file ??= new(folder.PathOf(name), PlayerFolder.ForOwner(FileMode.Append)) { AutoFlush = true };

    /// <summary>A full disk leaves the file without this line.</summary>
    public void Write(string line) => TryTo(() =>
    {
        if (_file is { } full && full.BaseStream.Length > longest)
        {
            _file = null;
            full.Dispose();
            File.Move(folder.PathOf(name), folder.PathOf(_nameBefore), overwrite: true);
        }

        Open();
        _file!.WriteLine(line);
    });

    /// <summary>Closes the file. Lines that other threads still write are lost.</summary>
    public void Dispose() => TryTo(() =>
    {
        var file = _file;
        _file = StreamWriter.Null;
        file?.Dispose();
    });

    private void TryTo(Action work)
    {
        lock (_writing)
        {
            try
            {
                work();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Whoever writes here has nobody to tell.
            }
        }
    }
}
