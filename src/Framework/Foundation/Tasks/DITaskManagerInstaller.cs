/*
 * Registers TaskManagerSettings with the container, so that TaskManager and GameTask can have it
 * injected.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;

namespace Gatehouse.Framework.Foundation.Tasks;

public sealed class DITaskManagerInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Settings<TaskManagerSettings>();
}
