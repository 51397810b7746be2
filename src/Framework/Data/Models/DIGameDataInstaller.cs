using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Data.Models;

/// <summary>Binds the game models for a game that extends none of their records.</summary>
public sealed class DIGameDataInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<GameStaticModel>();
        builder.Single<GameDynamicModel>();
    }
}
