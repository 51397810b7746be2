/*
 * Registers the assertion system with its settings; the analytics provider that its constructor
 * takes has to be registered by somebody else.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Monetisation.Analytics;

public sealed class DiAssertionSystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<AssertionSystemSettings>();
        builder.Single<AssertionSystem>();
    }
}
