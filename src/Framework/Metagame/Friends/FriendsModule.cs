/*
 * Registers FriendsSystem with the container through Single when the module loads.
 */
using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Friends;

internal sealed class FriendsModule : MetagameModule
{
    protected override void Load(ContainerBuilder builder) => builder.Single<FriendsSystem>();
}
