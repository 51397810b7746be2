using System.Collections.ObjectModel;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Tests;

/// <summary>What the log says from now on, until it is disposed.</summary>
public sealed class LogLines : Collection<string>, IDisposable
{
    private readonly LogLevel _least;

    /// <param name="least">Lines below this level are left out.</param>
    public LogLines(LogLevel least = LogLevel.Info)
    {
        _least = least;
        Log.Written += Remember;
    }

    public void Dispose() => Log.Written -= Remember;

    private void Remember(LogLevel level, string line)
    {
        if (level >= _least)
        {
            Add(line);
        }
    }
}
