using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Files;

/// <summary>Lets a host keep the player's files in this folder. Without it they go when the host ends.</summary>
public sealed class PlayerFolderModule(PlayerFolder folder) : Module
{
    protected override void Load(ContainerBuilder builder) => builder.Existing(folder);
}
