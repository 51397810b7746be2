/*
 * Registers in the container the wrapper for a single server statistic and the provider that looks
 * such statistics up.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Data.Statistics;

public sealed class DIStatisticsSystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.RegisterType<Statistic>();
        builder.Single<ServerStatisticsProvider>();
    }
}
