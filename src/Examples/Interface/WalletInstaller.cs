using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Prison.Money;

namespace Gatehouse.Examples.Interface;

/// <summary>Gives an example money and gems without a game around it.</summary>
public sealed class WalletInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<UserModel>();
        builder.Single<CallFactory>();
        builder.Single<CurrencyService>();
    }
}
