using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Analytics;

/// <summary>Reports whatever is looked for in the game data and isn't there.</summary>
public sealed class MissingRecords(GameStaticModel gameData, IAnalyticsProvider analytics) : IInitializable, IDisposable
{
    public void Initialize() => gameData.RecordMissed += Report;

    public void Dispose() => gameData.RecordMissed -= Report;

    private void Report(string message) =>
        analytics.SendEvent(new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, message));
}
