using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Prison.Data;

/// <summary>Binds the one pair of game models that the login fills and the prison reads, and what reads texts into them.</summary>
public sealed class GameDataInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<JsonSystem>();
        builder.Single<PrisonGameStaticModel>().As<GameStaticModel>();
        builder.Single<GameDynamicModel>();
    }
}
