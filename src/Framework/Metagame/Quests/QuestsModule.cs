/*
 * Wires up the quests: the statistics, the goals that count on the player's records, the two
 * warehouses and the system that fills them. The goals and the statistics are single instances,
 * built from the game's shared models when first resolved.
 */
using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Statistics;

namespace Gatehouse.Framework.Metagame.Quests;

internal sealed class QuestsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(container => new ServerStatistics(container.Resolve<GameDynamicModel>().Statistics)).SingleInstance();
        builder.Register(container =>
        {
            var (player, user) = (container.Resolve<GameDynamicModel>(), container.Resolve<UserModel>());
            // The dictionaries are handed over once, so the goals see later changes only if these
            // same objects are updated. Resource amounts and Elo are delegates and are asked for
            // at each count.
            return new QuestGoals
            {
                Resources = container.Resolve<UserController>().GetResourceAmount,
                Progress = player.Progress,
                Buildings = player.Buildings,
                Characters = player.Characters,
                Items = player.Items,
                Statistics = container.Resolve<ServerStatistics>(),
                Quests = player.Quests,
                Arenas = container.Resolve<GameStaticModel>().Arenas.Values,
                Elo = () => user.Elo.Value,
            };
        }).SingleInstance();
        builder.Single<QuestsWarehouse>();
        builder.Single<QuestsGroupsWarehouse>();

        // At once: replies fill it from the login on.
        builder.Single<QuestsSystem>().AutoActivate();
    }
}
