using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Prison.Money;

namespace Gatehouse.Examples.Interface;

/// <summary>Gives an example money without a game around it. No server is there to take gems.</summary>
public sealed class WalletInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<UserModel>();
        builder.Single<CurrencyService>().WithParameter("server", null!);
    }
}
