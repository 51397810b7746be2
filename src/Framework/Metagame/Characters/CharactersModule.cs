/*
 * Registers the warehouses and the system together, because CharacterSystem takes both warehouses
 * in its constructor.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Characters;

internal sealed class CharactersModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<CharacterWarehouse>();
        builder.Single<PlayerWarehouse>();
        builder.Single<CharacterSystem>();
    }
}
