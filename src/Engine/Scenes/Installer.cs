using Autofac;

namespace Gatehouse.Engine.Scenes;

/// <summary>Binds the services of one feature. The installers of a scene file make that scene's container.</summary>
public abstract class Installer : Component
{
    public abstract void Install(ContainerBuilder builder);
}
