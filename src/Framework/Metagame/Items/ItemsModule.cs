using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>Binds the player's things. The rules act on the maps that logins and replies fill.</summary>
internal sealed class ItemsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(container =>
        {
            var (gameData, player) = (container.Resolve<GameStaticModel>(), container.Resolve<GameDynamicModel>());
            return new ItemOperations(gameData.Items, gameData.Inventories, player.Items, player.Inventories);
        }).SingleInstance();
        builder.Single<ItemSystem>();
    }
}
