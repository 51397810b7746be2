/*
 * Checks the game clock, the arithmetic on times that hold hours and minutes in one integer, and
 * the schedule of named periods. xUnit builds a new instance for each case, so the clock starts
 * afresh and the list of heard events starts empty. The constructor writes the clock's events into
 * that list, and a schedule test adds its own. Time moves only when a test ticks the clock or
 * refreshes the schedule.
 */
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Prison.World.Time;
using Xunit;

namespace Gatehouse.Prison.Tests.World;

public sealed class TimeTests
{
    private readonly TimeService _time = new(new TimeSettings(), serverTime: null!, geoIp: null!, new Daylight());
    private readonly List<string> _heard = [];

    public TimeTests()
    {
        _time.DayElapsed += time => _heard.Add($"day {time}");
        _time.HourElapsed += time => _heard.Add($"hour {time}");
        _time.MinuteElapsed += time => _heard.Add($"minute {time}");
    }

    /// <summary>
    /// Four game minutes pass in a real second, so 0.25 seconds lead from 1359 to 1400, and 10
    /// seconds from 1030 to 1110. Nine million seconds make exactly 25,000 days: the time of day
    /// stays 1030, yet one day event is due.
    /// </summary>
    [Theory]
    [InlineData(1359, 0.25f, "hour 1400")]
    [InlineData(2359, 0.25f, "day 0")]
    [InlineData(1005, 10f, "minute 1045")]
    [InlineData(1030, 10f, "hour 1110")]
    [InlineData(1030, 0f, null)]
    [InlineData(1030, 9_000_000f, "day 1030")]
    public void A_tick_tells_of_the_greatest_change_only(int from, float seconds, string? heard)
    {
        _time.SetGameTime(from);
        // A time that was set waits for the next tick. Tick(0) applies it, and the events of that
        // jump are cleared before the tick under test.
        Assert.Equal(0, _time.GameTime);
        _time.Tick(0);
        _heard.Clear();
        _time.Tick(seconds);
        Assert.Equal(heard is null ? [] : [heard], _heard);
    }

    [Fact]
    public void Nobody_earns_in_a_jump()
    {
        var jumps = new List<bool>();
        _time.HourElapsed += _ => jumps.Add(_time.HasJumped);
        // The first tick jumps from 0 to 1459 and the second runs on to 1500. Both raise the hour
        // event, but only the first with HasJumped set.
        _time.SetGameTime(1459);
        _time.Tick(0);
        _time.Tick(0.25f);
        Assert.Equal([true, false], jumps);
    }

    [Fact]
    public void Times_are_counted_in_hours_and_minutes()
    {
        Assert.Equal((130, 100), (UnifiedTime.CalculateDuration(2330, 100), UnifiedTime.AddUnifiedDurationToTime(2330, 130)));
        Assert.Equal(2330, UnifiedTime.AddUnifiedDurationToTime(30, -100));
        // A game day takes 360 real seconds. Durations don't wrap at midnight: 600 seconds give 40
        // hours, written 4000, and 130 means 90 minutes, or 22.5 seconds.
        Assert.Equal((2400, 4000, 22.5f), (
            _time.ConvertRealDurationToUnifiedDuration(360), _time.ConvertRealDurationToUnifiedDuration(600), _time.ConvertUnifiedDurationToRealSeconds(130)));
        Assert.Equal(["12:15 AM", "12:30 PM", "01:05 PM"], new[] { 15, 1230, 1305 }.Select(UnifiedTime.ToReadableAMPMFormat));
        Assert.Equal("24:00", UnifiedTime.ToReadable24HoursFormat(2400));
    }

    [Fact]
    public void What_goes_on_through_midnight_begins_twice_and_ends_once()
    {
        var schedule = new ScheduleService(new ScheduleSettings
        {
            ScheduleEntries =
            [
                new ScheduleEntry { Id = "sleep", ScheduleTimes = [new(2200, 2400), new(0, 600)] },
                new ScheduleEntry { Id = "work", ScheduleTimes = [new(600, 700)] },
            ],
        });
        schedule.Started += id => _heard.Add($"{id} starts");
        schedule.Ended += id => _heard.Add($"{id} ends");
        schedule.Refresh(2200);
        schedule.Refresh(2300);
        schedule.OnGameDayElapsed(0);
        schedule.Refresh(600);
        // At 600 the end of one period is told before the start of the next.
        Assert.Equal(["sleep starts", "sleep starts", "sleep ends", "work starts"], _heard);
        // A period includes its first minute but not its last, and an unknown id is simply
        // inactive.
        Assert.Equal((true, false, false), (
            schedule.IsScheduleEventActive("work", 600), schedule.IsScheduleEventActive("work", 700), schedule.IsScheduleEventActive("rest", 600)));
    }

    [Fact]
    public void Designers_hear_of_two_hours_with_the_same_id_and_of_one_that_never_comes()
    {
        using var errors = new LogLines(LogLevel.Error);
        var schedule = new ScheduleService(new ScheduleSettings
        {
            ScheduleEntries =
            [
                new ScheduleEntry { Id = "read", ScheduleTimes = [new(900, 1000)] },
                new ScheduleEntry { Id = "read" },
                new ScheduleEntry { Id = "sleep", ScheduleTimes = [new(2200, 600)] },
            ],
        });
        // The first entry with an id wins: the second "read" has no times, so it couldn't be
        // active at 900.
        Assert.True(schedule.IsScheduleEventActive("read", 900));
        Assert.Collection(
            errors,
            static line => Assert.Contains("read twice", line, StringComparison.Ordinal),
            static line => Assert.Contains("sleep ends before it begins", line, StringComparison.Ordinal));
    }
}
