/*
 * Passes each line of the log, with its level and the time in UTC, to a LineFile from construction
 * until Dispose.
 */
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Files;

/// <summary>Keeps the log in the player's folder: the present file and the one before.</summary>
public sealed class LogFile : IDisposable
{
    private readonly IClock _clock;
    private readonly LineFile _file;

    public LogFile(PlayerFolder folder, IClock clock, long longest = 1 << 20)
    {
        (_clock, _file) = (clock, new LineFile(folder, "log.txt", longest));
        try
        {
            // Opens before it listens: if that fails, nothing is subscribed, the program runs on
            // without a log file, and the warning reaches whoever else listens.
            _file.Open();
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
        _file.Dispose();
    }

    private void Write(LogLevel level, string line) =>
        _file.Write($"{_clock.UtcNow:yyyy-MM-dd HH:mm:ss} {level}: {line}");
}
