/*
 * Registers the server and what its constructors ask for with Autofac. It leaves
 * HttpMessageHandler alone, so loading it does not by itself send the game's requests to
 * LocalGameServer; LocalServerInstaller does that with a decorator.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.LocalServer.Commands;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Binds the server inside the program, and the shop whose receipts it trusts.</summary>
internal sealed class LocalServerModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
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
        // Has no command paths of its own: ChestCommands takes it to draw and grant.
        builder.Single<PrizeService>();
        builder.Single<StoreJournal>();
    }
}
