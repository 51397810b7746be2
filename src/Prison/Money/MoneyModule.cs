using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Prison.Money;

public sealed class MoneyModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<CurrencyService>();
        builder.Call<CallUsePremium>();
    }
}
