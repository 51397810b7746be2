using Gatehouse.Engine.Drawing;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Prison.World.Time;

/// <summary>The prison's clock, which runs much faster than the player's. A tick tells of one change at most, the greatest.</summary>
public sealed class TimeService(TimeSettings settings, ServerTimeController serverTime, CallGeoIp geoIp, Daylight daylight)
{
    private const int SecondsInMinute = 60;
    private const int SecondsInHour = 3600;
    private const int SecondsInDay = 24 * SecondsInHour;

    /// <summary>In game time, since the clock was set.</summary>
    private double _secondsElapsed;

    /// <summary>A new day has begun; nobody hears of its first hour and minute.</summary>
    public event Action<int>? DayElapsed;

    /// <summary>A new hour has begun; nobody hears of its first minute.</summary>
    public event Action<int>? HourElapsed;

    public event Action<int>? MinuteElapsed;

    /// <summary>Follows each of the others.</summary>
    public event Action<int>? TimeChanged;

    /// <summary>In Unix seconds, on the game server's clock.</summary>
    public int RealTime => serverTime.GetServerTimestamp();

    /// <summary>The time of day as <see cref="UnifiedTime"/>, as of the last tick.</summary>
    public int GameTime => (Hour * UnifiedTime.Hour) + Minutes;

    /// <summary>The time of day that the next tick goes on from, also when the clock has just been set.</summary>
    public int TimeToGoOnFrom => UnifiedTime.FromMinutes((int)(_secondsElapsed / SecondsInMinute) % UnifiedTime.MinutesInDay);

    /// <summary>Whole days since the clock was set.</summary>
    public int Day { get; private set; }

    public int Hour { get; private set; }

    public int Minutes { get; private set; }

    /// <summary>The clock was set before this tick, so what it tells of did not go by: nobody has earned anything.</summary>
    public bool HasJumped { get; private set; }

    private double GameSecondsInSecond => (double)SecondsInHour / settings.RealSecondsForGameHour;

    public void Tick(float deltaTime)
    {
        var (day, hour, minutes) = (Day, Hour, Minutes);
        _secondsElapsed += GameSecondsInSecond * deltaTime;
        Day = (int)(_secondsElapsed / SecondsInDay);
        var secondOfDay = (int)(_secondsElapsed % SecondsInDay);
        (Hour, var secondOfHour) = Math.DivRem(secondOfDay, SecondsInHour);
        Minutes = secondOfHour / SecondsInMinute;
        daylight.CyclePosition = (float)secondOfDay / SecondsInDay;

        var change = Day != day ? DayElapsed : Hour != hour ? HourElapsed : MinuteElapsed;
        if ((Day, Hour, Minutes) != (day, hour, minutes))
        {
            change?.Invoke(GameTime);
            TimeChanged?.Invoke(GameTime);
        }

        HasJumped = false;
    }

    /// <summary>Sets the clock. The next tick shows the new time, and tells of it.</summary>
    public void SetGameTime(int unifiedTime)
    {
        _secondsElapsed = UnifiedTime.ToMinutes(unifiedTime) * SecondsInMinute;
        HasJumped = true;
    }

    /// <summary>A time of day as clocks in the player's country show it.</summary>
    public string ToReadableGameTime(int gameTime) =>
        settings.CountryCodesWithAMPMFormat.Contains(geoIp.GeoData?.CountryCode ?? "")
            ? UnifiedTime.ToReadableAMPMFormat(gameTime)
            : UnifiedTime.ToReadable24HoursFormat(gameTime);

    public float ConvertUnifiedDurationToRealSeconds(int unifiedDuration) =>
        (float)(UnifiedTime.ToMinutes(unifiedDuration) * SecondsInMinute / GameSecondsInSecond);

    public int ConvertRealDurationToUnifiedDuration(float seconds) =>
        UnifiedTime.FromMinutes((int)(GameSecondsInSecond * seconds / SecondsInMinute));
}
