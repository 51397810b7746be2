using Autofac;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.LocalServer;

namespace Gatehouse.Framework.Metagame.Friends;

internal sealed class FriendsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<FriendsSystem>();
        builder.Single<FriendCommands>();
    }
}
