using System.Diagnostics;
using EngineLog = Gatehouse.Engine.Logging.Log;

namespace Gatehouse.Framework.Foundation;

/// <summary>What the game's code notes for its developers. Development builds write it, releases leave the calls out.</summary>
/// <remarks>A message begins with its area, as in "#Prison# ". What must always be written goes to the engine's log.</remarks>
public static class Debug
{
    private const string DevelopmentBuild = "DEBUG";

#if DEBUG
    public static bool IsDebugBuild => true;
#else
    public static bool IsDebugBuild => false;
#endif

    [Conditional(DevelopmentBuild)]
    public static void Log(object? message, object? sender = null) => InternalLog(message, sender);

    [Conditional(DevelopmentBuild)]
    public static void LogWarning(object? message, object? sender = null) => InternalLogWarning(message, sender);

    [Conditional(DevelopmentBuild)]
    public static void LogError(object? message, object? sender = null) => InternalLogError(message, sender);

    [Conditional(DevelopmentBuild)]
    public static void LogException(Exception error, object? sender = null) => InternalLogException(error, sender);

    public static void InternalLog(object? message, object? sender = null) => EngineLog.Info(Line(message, sender));

    public static void InternalLogWarning(object? message, object? sender = null) => EngineLog.Warning(Line(message, sender));

    public static void InternalLogError(object? message, object? sender = null) => EngineLog.Error(Line(message, sender));

    public static void InternalLogException(Exception error, object? sender = null) =>
        EngineLog.Exception(error, sender?.ToString() ?? "");

    /// <summary>Lets the engine's log write again, for everybody.</summary>
    public static void EnableLogs() => EngineLog.IsEnabled = true;

    /// <summary>Silences the engine's log as a whole, also for what does not come through here.</summary>
    public static void DisableLogs() => EngineLog.IsEnabled = false;

    /// <summary>Cuts a text into pieces of one length; the last may be shorter.</summary>
    public static string[] Chop(string value, int length) => [.. value.Chunk(length).Select(piece => new string(piece))];

    private static string Line(object? message, object? sender) => sender is null ? $"{message}" : $"{message} ({sender})";
}
