/*
 * Registers one shared store of entries, so that the fights a game adds to it are the ones
 * CombatLogSystem filters.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data;

namespace Gatehouse.Framework.Metagame.Combats;

internal sealed class CombatsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<DataWarehouse<CombatLogEntry>>().SingleInstance();
        builder.Single<CombatLogSystem>();
    }
}
