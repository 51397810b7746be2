/*
 * Registers JsonSystem with the container, so that other registrations can depend on it.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Data.Json;

public sealed class DIJsonInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Single<JsonSystem>();
}
