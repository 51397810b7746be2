/*
 * Registers with Autofac the settings, systems and services around zones, so that they reach each
 * other through constructors; registrations of different types may stand in any order, as Autofac
 * resolves them later.
 */
using Autofac;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Utilities;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The zones of a prison, what people do in them, and what they use.</summary>
public sealed class ZonesModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Settings<ZonesSettings>();
        builder.Settings<FxSettings>("FxService.Settings");
        builder.Single<JobsSystem>();
        builder.Single<ConsumablesSystem>();
        // Zones aren't registered themselves: each ZoneController is handed this system and
        // reaches jobs, consumables and messages through it.
        builder.Single<ZonesSystem>();
        builder.Single<SectorService>();
        // Its constructor also takes ScenePools, registered below, and a TextService, which this
        // module doesn't register.
        builder.Single<ZonesBuildIndicatorService>();
        builder.Single<ZoneBuildJobViews>();
        builder.Single<GarbageSystem>();
        builder.Single<DoorsService>();
        builder.Single<SelectService>();
        builder.Single<FxService>();
        builder.Single<ScenePools>();
        builder.Single<EnergyService>();
        builder.Single<WaterService>();
        builder.Single<FoodService>();
        builder.Single<ClothesService>();
    }
}
