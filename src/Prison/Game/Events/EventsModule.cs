/*
 * Registers seven event classes, each of which subscribes to the events of other systems in its
 * own Initialize, so one that isn't listed here connects nothing.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from what, in one class for each area.</summary>
public sealed class EventsModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<TimeEvents>();
        builder.Single<ScheduleEvents>();
        builder.Single<ZonesEvents>();
        builder.Single<SelectionEvents>();
        builder.Single<LevelsEvents>();
        builder.Single<PeopleEvents>();
        builder.Single<EconomyEvents>();
    }
}
