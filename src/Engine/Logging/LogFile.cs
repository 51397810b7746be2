/*
 * Appends the lines of Log to a file in the player's folder, with time and level. The constructor
 * opens the file and then listens to Log.Written, until Dispose. Log calls Write inside its lock,
 * so lines come one at a time. Once the file has grown past the limit, Write makes it the older
 * file and begins a new one.
 */
using System.Globalization;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;

namespace Gatehouse.Engine.Logging;

/// <summary>Keeps the log in the player's folder: the present file and the one before, neither longer than a megabyte.</summary>
public sealed class LogFile : IDisposable
{
    private const string FileName = "log.txt";
    private const string OlderFileName = "log.old.txt";

    private readonly PlayerFolder _folder;
    private readonly IClock _clock;
    private readonly long _longest;
    private StreamWriter? _file;

    public LogFile(PlayerFolder folder, IClock clock, long longest = 1 << 20)
    {
        (_folder, _clock, _longest) = (folder, clock, longest);
        try
        {
            // Opened before listening: if this fails, Write is never called, and the warning goes
            // to the other sinks.
            _file = Open();
            Log.Written += Write;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The log is not kept: {error.Message}");
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        TryTo(() => _file?.Dispose());
    }

    private StreamWriter Open() => new(_folder.PathOf(FileName), PlayerFolder.ForOwner(FileMode.Append)) { AutoFlush = true };

    private void Write(LogLevel level, string line) => TryTo(() =>
    {
        if (_file is { } full && full.BaseStream.Length > _longest)
        {
            // Forgotten before it is closed and moved: if either fails, the next line opens the
            // file anew instead of writing to a closed one.
            _file = null;
            full.Dispose();
            File.Move(_folder.PathOf(FileName), _folder.PathOf(OlderFileName), overwrite: true);
        }

        _file ??= Open();
        _file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{_clock.UtcNow:yyyy-MM-dd HH:mm:ss} {level}: {line}"));
    });

    /// <summary>
    /// Swallows the failure instead of logging it: a message logged from within Write would come
    /// back to Write through Log.Written.
    /// </summary>
    private static void TryTo(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk leaves the log without this line. The console still has it.
        }
    }
}
