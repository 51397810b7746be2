using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Data.Saves;

/// <summary>Binds saving for a game that doesn't listen to its outcomes. Others bind their own listener instead.</summary>
public sealed class SaveCoreInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<SaveRemoteServiceCore>();
        builder.Single<SaveTimeReaderCore>();
        builder.Single<GameSaveEventListenerCore>();
        builder.Single<SaveCoreAdapter>();
        builder.Call<CallSaveData>();
        builder.Call<CallLoadData>();
    }
}
