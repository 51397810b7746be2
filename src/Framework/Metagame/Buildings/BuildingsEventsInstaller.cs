using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Buildings;

/// <summary>Lets a scene that is entered after the login hear of its player's buildings.</summary>
public sealed class BuildingsEventsInstaller : Installer
{
    public override void Install(ContainerBuilder builder) => builder.Single<BuildingsEventsDispatcher>();
}
