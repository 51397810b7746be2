using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Backend;

/// <summary>Binds everything that talks to the game server. The parts that wait for answers are components of the same object.</summary>
public sealed class CoreServerInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<CoreServerSettings>();
        builder.Settings<RankingSettings>();
        builder.Single<ServerTimeController>();
        builder.Single<WebCallJsonEngineEventsHandler>();
        builder.Single<CallSecuritySigner>();
        builder.Existing(Object.Get<WebCallJsonEngine>()!);
        builder.Existing(Object.Get<CallGeoIp>()!);
        builder.Single<AuthenticationSystem>();
        builder.Single<CallUserController>();
        builder.Single<UserController>();
        builder.Single<UserModel>();
        builder.Single<RankingController>();
        builder.Single<WebClient>();

        // A redirect could lead a signed form past https.
        builder.Register<HttpMessageHandler>(static _ => new SocketsHttpHandler { AllowAutoRedirect = false }).SingleInstance();
    }
}
