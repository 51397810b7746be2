using Autofac;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Metagame;

/// <summary>Gives a game towns, belongings, characters and whatever else the metagame has. It stands with the application's own objects.</summary>
public sealed class MetagameInstaller : Installer
{
    public override void Install(ContainerBuilder builder) =>
        builder.RegisterAssemblyModules<MetagameModule>(typeof(MetagameModule).Assembly);
}
