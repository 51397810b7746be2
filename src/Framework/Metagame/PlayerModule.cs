/*
 * Registers PlayerSystem with the container; MetagameInstaller finds this module through its base
 * class.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame;

internal sealed class PlayerModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder) => builder.Single<PlayerSystem>();
}
