using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.LocalServer.Commands;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Framework.LocalServer;

/// <summary>
/// Binds the server inside the program, and the shop whose receipts it trusts. It answers in place of the network while the
/// settings choose it; a game with a server of its own leaves it out.
/// </summary>
public sealed class LocalServerInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.RegisterDecorator<HttpMessageHandler>(static (container, _, network) =>
            container.Resolve<CoreServerSettings>().CurrentServer == CoreServerSettings.Server.Local ? container.Resolve<LocalGameServer>() : network);
        builder.Single<LocalGameServer>();
        builder.Single<ServerRecords>();
        builder.Single<Sessions>();
        builder.Single<GameDataFile>();
        builder.Single<LoginCommands>();
        builder.Single<LinkCommands>();
        builder.Single<SaveCommands>();
        builder.Single<GameCommands>();
        builder.Single<BuyCommands>();
        builder.Single<SaleCommands>();
        builder.Single<IncrementalSaleCommands>();
        builder.Single<PrizeService>();
        builder.Single<StoreJournal>();
    }
}
