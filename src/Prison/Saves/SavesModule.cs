/*
 * Registers the save classes with the container, which hands SaveService the generator and the
 * remote service it asks for.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Saves;

namespace Gatehouse.Prison.Saves;

public sealed class SavesModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<SaveRemoteServiceCore>();
        builder.Single<SaveService>();
        builder.Single<SaveModelGenerator>();
        builder.Single<SaveModelLoader>();
    }
}
