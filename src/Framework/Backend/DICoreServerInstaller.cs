/*
 * Registers the settings, engines, requests and connection through which the game reaches its
 * server. Install binds the shared services, InstallCalls lists the request types, and
 * InstallConnection picks the message handler under WebClient: the local game server or real
 * sockets. The engines are components of the installer's object and are bound by their interfaces
 * only.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Backend.Commands;
using Gatehouse.Framework.Backend.LocalServer;

namespace Gatehouse.Framework.Backend;

/// <summary>Binds everything that talks to the game server. The parts that wait for answers are components of the same object.</summary>
public sealed class DICoreServerInstaller : Installer
{
    /// <summary>A game with a player record of its own binds that one instead.</summary>
    [Field]
    public bool BindUserModel { get; set; } = true;

    /// <summary>
    /// Left null, the component on the installer's own object is used.
    /// </summary>
    [Field]
    public CallGeoIp? GeoIpEngine { get; set; }

    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<CoreServerSettings>();
        builder.Single<ServerTimeController>();
        builder.Single<WebCallDefaultScheduler>();
        // The component belongs to its scene object, so the container must not dispose it. It has
        // to be there already, since RegisterInstance throws on null.
        builder.RegisterInstance(Object.Get<WebCallJsonEngine>()!).As<IWebCallEngine>().ExternallyOwned();
        builder.Single<WebCallJsonEngineEventsHandler>();
        builder.Single<CallSecuritySigner>();
        builder.RegisterInstance(Object.Get<GenericDownloader>()!).As<IGenericDownloader>().ExternallyOwned();
        builder.RegisterInstance((GeoIpEngine ?? Object.Get<CallGeoIp>())!).As<ICallGeoIp>().ExternallyOwned();
        builder.Single<CallFactory>();
        builder.Single<CallUserController>();
        InstallCalls(builder);
        InstallConnection(builder);
        // With BindUserModel off, another installer must bind UserModel, because requests such as
        // CallUserUpdateToken get it injected.
        if (BindUserModel)
        {
            builder.Single<UserModel>();
        }
    }

    private static void InstallConnection(ContainerBuilder builder)
    {
        builder.RegisterModule<LocalServerModule>();
        // The choice is made once, when the handler is first resolved, so changing CurrentServer
        // later has no effect on this container.
        builder.Register<HttpMessageHandler>(container =>
            container.Resolve<CoreServerSettings>().CurrentServer == CoreServerSettings.Server.Local
                ? container.Resolve<LocalGameServer>()
                : new SocketsHttpHandler()).SingleInstance();
        builder.Single<WebClient>();
    }

    /// <summary>
    /// A request type without a line here is not bound by this installer. CallGameDataRefresh,
    /// CallEcho and CallProgressSet exist both in this namespace and in Commands; C# prefers the
    /// enclosing namespace to a using at the top, so those of Gatehouse.Framework.Backend are
    /// bound.
    /// </summary>
    private static void InstallCalls(ContainerBuilder builder)
    {
        builder.Call<CallGameDataRefresh>();
        builder.Call<CallEcho>();
        builder.Call<CallUserRegister>();
        builder.Call<CallUserUpdateToken>();
        builder.Call<CallUserLogin>();
        builder.Call<CallTestTid>();
        builder.Call<CallUpdateNick>();
        builder.Call<CallUpdateLink>();
        builder.Call<CallCheckLink>();
        builder.Call<CallRefreshRanking>();
        builder.Call<CallUserFillWarehouse>();
        builder.Call<CallUserConvertResource>();
        builder.Call<CallInApp>();
        builder.Call<CallInGame>();
        builder.Call<CallProgressSet>();
        builder.Call<CallSpinLaunch>();
        builder.Call<CallAddMessage>();
        builder.Call<CallGetHistory>();
        builder.Call<CallQuestsClaim>();
        builder.Call<CallQuestsRefresh>();
        builder.Call<CallInBoxRefresh>();
        builder.Call<CallInBoxClaim>();
        builder.Call<CallInBoxDelete>();
        builder.Call<CallChangeAvatar>();
        builder.Call<CallPurchaseSale>();
        builder.Call<CallRefreshSales>();
        builder.Call<CallPurchaseIncrementalSale>();
        builder.Call<CallRefreshIncrementalSales>();
        builder.Call<CallStartOpen>();
        builder.Call<CallOpenInstantly>();
        builder.Call<CallFinishOpen>();
        builder.Call<CallFinishOpenFree>();
        builder.Call<CallFinishOpenInstantly>();
    }
}
