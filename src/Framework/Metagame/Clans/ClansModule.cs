/*
 * Registers ClanSystem with the container through Single when the module loads.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Clans;

internal sealed class ClansModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder) => builder.Single<ClanSystem>();
}
