/*
 * Adds the colour library's settings to the container and answers requests for IColorLibrary by
 * resolving ColorLibrary.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;

namespace Gatehouse.Framework.Foundation;

public sealed class DIColorLibraryInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<ColorLibrary>();
        builder.Register<IColorLibrary>(container => container.Resolve<ColorLibrary>());
    }
}
