using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Saves;

namespace Gatehouse.Prison.Saves;

public sealed class SavesModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<SaveRemoteServiceCore>();
        builder.Single<SaveTimeReaderCore>();
        builder.Single<SaveService>();
        builder.Single<SaveModelGenerator>();
        builder.Single<SaveModelLoader>();
        builder.Call<CallSaveData>();
        builder.Call<CallLoadData>();
    }
}
