using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.LocalServer;

/// <summary>Tells the local server to fail. Without one it works.</summary>
public sealed class ServerBehaviour
{
    public ServerTrouble Trouble { get; set; }
}

/// <summary>Lets a host run the game before a server that fails.</summary>
public sealed class ServerBehaviourModule(ServerTrouble trouble) : Module
{
    protected override void Load(ContainerBuilder builder) => builder.Existing(new ServerBehaviour { Trouble = trouble });
}
