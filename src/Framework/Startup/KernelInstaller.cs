/*
 * Registers the kernel settings and the already existing kernel and restart manager with the
 * container, which can then inject them elsewhere.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Startup.Screens;

namespace Gatehouse.Framework.Startup;

public sealed class KernelInstaller : Installer
{
    [Field]
    private readonly Kernel _kernel = null!;

    [Field]
    private readonly RestartManager _restartManager = null!;

    [Field]
    private readonly SplashScreen? _splashScreen = null;

    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<KernelSettings>();
        builder.Existing(_kernel);
        builder.Existing(_restartManager);
        // The field is optional, so a missing splash screen is skipped instead of being registered
        // as null.
        if (_splashScreen is not null)
        {
            builder.Existing(_splashScreen);
        }
    }
}
