using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The zones of a prison, what people do in them, and what they use.</summary>
public sealed class ZonesModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<ZonesSettings>();
        builder.Single<JobsSystem>();
        builder.Single<ZonesSystem>();
        builder.Single<EnergyService>();
        builder.Single<WaterService>();
    }
}
