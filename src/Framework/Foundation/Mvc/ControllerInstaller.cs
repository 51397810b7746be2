using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Lets everybody ask for the scene's views by type.</summary>
public sealed class ControllerInstaller : Installer
{
    [Field]
    private readonly PooledByTypeController _pooledByTypeController = null!;

    public override void Install(ContainerBuilder builder) => builder.RegisterInstance(_pooledByTypeController).ExternallyOwned();
}

/// <summary>Fills the pools of views, once.</summary>
public sealed class TaskInitControllers : GameTask
{
    [Inject]
    private readonly PooledByTypeController _pooledByTypeController = null!;

    public override void DoStart()
    {
        DontRunAgain = true;
        _pooledByTypeController.Initialize();
        Complete();
    }
}
