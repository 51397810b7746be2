using Autofac;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Town.Services;

namespace Gatehouse.Examples.Town;

/// <summary>Binds what only the example game has, among it every <see cref="ServiceRow"/> there is.</summary>
public sealed class TownInstaller : Installer
{
    /// <summary>Greets the player.</summary>
    [Field]
    private readonly StateMachine _townsman = null!;

    public override void Install(ContainerBuilder builder)
    {
        builder.Single<ExampleScript>().WithParameter(TypedParameter.From(_townsman));
        builder.RegisterAssemblyTypes(typeof(ServiceRow).Assembly).AssignableTo<ServiceRow>().As<ServiceRow>().SingleInstance();
    }
}
