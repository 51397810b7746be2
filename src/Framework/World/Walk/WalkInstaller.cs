using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Gives a scene the system that moves its people.</summary>
public sealed class WalkInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<UnitWalkCache>();
        builder.Single<UnitWalkSystem>();
    }
}
