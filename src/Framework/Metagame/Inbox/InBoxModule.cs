/*
 * Registers CoreInBoxSystem with the container through Single when the module loads.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Inbox;

internal sealed class InBoxModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder) => builder.Single<CoreInBoxSystem>();
}
