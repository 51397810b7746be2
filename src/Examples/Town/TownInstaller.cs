using Autofac;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Analytics;

namespace Gatehouse.Examples.Town;

/// <summary>Binds what only the example game has, among it every <see cref="ServiceRow"/> there is.</summary>
public sealed class TownInstaller : Installer
{
    /// <summary>Greets the player.</summary>
    [Field]
    private readonly StateMachine _townsman = null!;

    [Field]
    private readonly TestAnalyticsController _samples = null!;

    public override void Install(ContainerBuilder builder)
    {
        builder.Single<ExampleScript>().WithParameter(TypedParameter.From(_townsman));
        builder.Existing(_samples);
        builder.RegisterAssemblyTypes(typeof(ServiceRow).Assembly).AssignableTo<ServiceRow>().As<ServiceRow>().AsSelf().SingleInstance();
    }
}
