using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;

namespace Gatehouse.Framework.Foundation.Kernels;

public sealed class DIKernelInstaller : Installer
{
    [Field]
    private readonly Kernel _kernel = null!;

    [Field]
    private readonly RestartManager _restartManager = null!;

    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<KernelSettings>();
        builder.Settings<GameSettings>();
        builder.RegisterInstance(_kernel).ExternallyOwned();
        builder.RegisterInstance(_restartManager).ExternallyOwned();
    }
}
