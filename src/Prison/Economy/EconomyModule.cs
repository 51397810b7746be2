/*
 * Registers the economy's services with Autofac, which resolves constructor parameters only when a
 * service is asked for, so the registrations needn't follow the order of their dependencies.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Prison.Economy;

/// <summary>What the prison earns, and whoever adds to it.</summary>
public sealed class EconomyModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<ProfitsCalculatorService>();
        builder.Single<ProfitsService>();
        builder.Single<ManagerSystem>();
        builder.Single<NoAdsService>();
        builder.Single<BoosterSystem>();
        builder.Single<AwayService>();
        builder.Single<SimulationService>();
    }
}
