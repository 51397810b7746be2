/*
 * Registers with the container the clock, the timetable and the price in gems of not waiting, and,
 * each under its own settings name, the record that the service takes in its constructor.
 */
using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.World.Time;

/// <summary>The prison's clock and its timetable.</summary>
public sealed class TimeModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<TimeSettings>("TimeService.Settings");
        builder.Settings<ScheduleSettings>("ScheduleService.Settings");
        builder.Settings<TimeToGemsSettings>("TimeToGemsService.Settings");
        builder.Single<TimeService>();
        builder.Single<ScheduleService>();
        builder.Single<TimeToGemsService>();
    }
}
