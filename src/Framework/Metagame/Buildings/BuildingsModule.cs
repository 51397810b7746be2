/*
 * Wires one registry, the rules that work on it and the system that the game calls. The registry
 * starts without clock or stock of its own; BuildingSystem.Update brings in both before each
 * operation.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Metagame.Buildings.Rules;

namespace Gatehouse.Framework.Metagame.Buildings;

/// <summary>Binds the player's buildings. The rules act on the maps that logins and replies fill.</summary>
internal sealed class BuildingsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        // The maps are fetched once, when the registry is first resolved. The models must go on
        // filling these same maps, since the rules would not notice a new one.
        builder.Register(container => new BuildingsRegistry
        {
            Templates = container.Resolve<GameStaticModel>().Buildings,
            Buildings = container.Resolve<GameDynamicModel>().Buildings,
            Resources = new ResourcesWarehouse { Definitions = container.Resolve<GameStaticModel>().Resources },
        }).SingleInstance();
        builder.Single<BuildingsController>();
        builder.Single<BuildingSystem>();
    }
}
