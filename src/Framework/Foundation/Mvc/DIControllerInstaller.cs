using Autofac;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

public sealed class DIControllerInstaller : Installer
{
    [Field]
    private readonly PooledByTypeController _pooledByTypeController = null!;

    public override void Install(ContainerBuilder builder) => builder.RegisterInstance(_pooledByTypeController).ExternallyOwned();
}
