using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.LocalServer;

namespace Gatehouse.Framework.Metagame;

internal sealed class PlayerModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<PlayerSystem>();
        builder.Single<ExchangeCommands>();
        builder.Single<NameCommands>();
    }
}
