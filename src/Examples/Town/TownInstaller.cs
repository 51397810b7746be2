using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Examples.Town.Services;

namespace Gatehouse.Examples.Town;

/// <summary>Binds the rows of the page of services: every <see cref="ServiceRow"/> there is.</summary>
public sealed class TownInstaller : Installer
{
    public override void Install(ContainerBuilder builder) =>
        builder.RegisterAssemblyTypes(typeof(ServiceRow).Assembly).AssignableTo<ServiceRow>().As<ServiceRow>().SingleInstance();
}
