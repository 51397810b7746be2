/*
 * Registers CurrencyService as the single instance that its users share.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Money;

public sealed class MoneyModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<CurrencyService>();
    }
}
