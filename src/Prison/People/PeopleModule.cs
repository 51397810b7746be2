using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Libraries.Walk;
using Gatehouse.Prison.People.Prisoners;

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
    }
}
