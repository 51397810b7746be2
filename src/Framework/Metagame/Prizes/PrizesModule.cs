/*
 * Registers the two services that send chest and spin requests to the game server, for
 * MetagameInstaller to load.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>Binds chests and spins.</summary>
internal sealed class PrizesModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<ChestSystem>();
        builder.Single<GachaSpinSystem>();
    }
}
