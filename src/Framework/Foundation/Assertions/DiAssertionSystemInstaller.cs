/*
 * Adds the assertion system and the settings record that belongs to it to the container, so that
 * both can be resolved.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Assertions;

public sealed class DiAssertionSystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<AssertionSystemSettings>();
        builder.Single<AssertionSystem>();
    }
}
