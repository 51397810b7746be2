using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Foundation;

/// <summary>Binds what every other part of a game builds on.</summary>
public sealed class FoundationInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<GameSettings>();
        builder.Settings<TaskManagerSettings>();
        builder.Settings<ColorLibrary>();
        builder.Single<Installation>();
        builder.Single<RandomIdGenerator>();
        builder.Single<MessageBus>().AutoActivate();

        // The container ends the common bus itself; the controller would end it a second time.
        builder.Single<MessageBusController>().ExternallyOwned();
    }
}
