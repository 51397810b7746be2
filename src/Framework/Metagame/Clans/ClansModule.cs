using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.LocalServer;

namespace Gatehouse.Framework.Metagame.Clans;

internal sealed class ClansModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<ClanSystem>();
        builder.Single<ClanCommands>();
    }
}
