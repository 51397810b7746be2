using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Economy;

/// <summary>Knows how long a prison goes on by itself while nobody plays. All times are in seconds.</summary>
public sealed class AwayService(TimeService time, ManagerSystem managers)
{
    private const int SecondsInHour = 3600;

    /// <param name="timeLastVisit">On the game server's clock.</param>
    public int CalculateSecondsAway(int timeLastVisit) => Math.Max(0, time.RealTime - timeLastVisit);

    /// <summary>The part of the time away in which the prison was open.</summary>
    public int CalculateOpenSecondsAway(int timeLastVisit) => Math.Min(CalculateSecondsAway(timeLastVisit), CalculateAwayTimeLimit());

    /// <summary>An hour, and whatever managers add.</summary>
    public int CalculateAwayTimeLimit() => SecondsInHour * (1 + managers.GetTotalOfflineExtraTime());
}
