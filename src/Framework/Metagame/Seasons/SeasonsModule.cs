using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Seasons;

namespace Gatehouse.Framework.Metagame.Seasons;

/// <summary>Binds seasons and the leader boards that they look at. A game registers its own seasons and rewards.</summary>
internal sealed class SeasonsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<DataWarehouse<SeasonRewardStaticModel>>().SingleInstance();
        builder.RegisterType<SeasonsWarehouse>().As<DataWarehouse<Season>>().SingleInstance();
        builder.Single<SeasonSystem>();
    }
}
