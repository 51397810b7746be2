using Autofac;
using Gatehouse.Framework.Metagame;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Lets the local server do what the metagame asks for: it knows every family of commands in this folder.</summary>
internal sealed class MetagameCommandsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterAssemblyTypes(typeof(MetagameCommandsModule).Assembly)
            .InNamespaceOf<MetagameCommandsModule>().AssignableTo<ICommandFamily>()
            .AsImplementedInterfaces().SingleInstance();
}
