/*
 * Registers with the container the settings and services that everybody in the prison depends on:
 * bodies and walking, prisoners, fights, vehicles, patrols and staff. Each settings type is
 * registered with the name that goes with it, the rest by type alone. Nothing is created or
 * started here; Load only describes what the container can hand out later.
 */
using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.People.Fights;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.People.Workers.Chefs;
using Gatehouse.Prison.People.Workers.Doctors;
using Gatehouse.Prison.People.Workers.Guards;

namespace Gatehouse.Prison.People;

/// <summary>Everybody in the prison, and what anybody can do.</summary>
public sealed class PeopleModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<PeopleViewSettings>("PeopleViews");
        builder.Single<UnitWalkCache>();
        builder.Single<UnitWalkSystem>();
        builder.Single<PeopleSystem>();
        builder.Settings<NecesitiesSettings>("NecesitiesService.Settings");
        builder.Single<PrisonersSystem>();
        builder.Single<FightsSystem>();
        builder.Settings<RiotSettings>("RiotService.Settings");
        builder.Single<RiotService>();
        builder.Settings<BusSettings>("BusSystem.Settings");
        builder.Single<BusSystem>();
        builder.Single<EntranceService>();
        builder.Single<AmbulanceService>();
        builder.Single<PoliceVanService>();
        builder.Settings<PatrolSettings>("PatrolService.Settings");
        builder.Single<PatrolService>();
        // The four kinds of staff are also registered as WorkerSubSystem, so whoever asks Autofac
        // for a collection of that type gets them together. A new kind needs the same As call, or
        // it stays out of that collection.
        builder.Single<WorkerGuardSubSystem>().As<WorkerSubSystem>();
        builder.Single<WorkerBuilderSubSystem>().As<WorkerSubSystem>();
        builder.Single<WorkerChefsSubSystem>().As<WorkerSubSystem>();
        builder.Single<WorkerDoctorSubSystem>().As<WorkerSubSystem>();
        builder.Single<WorkersSystem>();
        builder.Single<PrisonerCalls>();
    }
}
