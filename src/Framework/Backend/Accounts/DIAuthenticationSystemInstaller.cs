using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend.Accounts;

public sealed class DIAuthenticationSystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<DesktopSignIn>();
        builder.Single<AndroidAuthenticationSystem>();
    }
}
