namespace Gatehouse.Engine.Logging;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The program's log: one line for each message, handed to every sink.</summary>
public static class Log
{
    private static readonly Lock Gate = new();

    /// <summary>Where lines go. The program adds its console and its file, tests add a list.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Something needed a file of the game's data that can't be used. Told with the message, on whichever thread it happened.</summary>
    public static event Action<string>? DataBroken;

    /// <summary>Off, every line is dropped.</summary>
    public static bool IsEnabled { get; set; } = true;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>
    /// Logs an error with its origin; one in the game's data says itself where it is. A cancelled wait is no error and leaves
    /// no line, unless time ran out.
    /// </summary>
    public static void Exception(Exception exception, string context = "")
    {
        if (exception is OperationCanceledException { InnerException: not TimeoutException })
        {
            return;
        }

        if (exception.GetBaseException() is DataFileException { Message: var mistake })
        {
            Write(LogLevel.Error, mistake);
            DataBroken?.Invoke(mistake);
            return;
        }

        Write(LogLevel.Error, context.Length == 0 ? exception.ToString() : $"{context}: {exception}");
    }

    private static void Write(LogLevel level, string message)
    {
        if (!IsEnabled)
        {
            return;
        }

        // Messages quote what strangers wrote, and a terminal obeys control characters.
        var lines = message.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var line = string.Concat(string.Join(" | ", lines).Select(static sign => char.IsControl(sign) ? ' ' : sign));
        lock (Gate)
        {
            Written?.Invoke(level, line);
        }
    }
}
