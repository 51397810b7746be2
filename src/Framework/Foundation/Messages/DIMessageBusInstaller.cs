using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Messages;

public sealed class DIMessageBusInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Single<MessageBus>().AutoActivate();

        // The container ends the local bus itself; the controller would end it a second time.
        builder.RegisterType<MessageBusController>().As<IMessageBusGlobalSubscriber>().SingleInstance().ExternallyOwned().AutoActivate();
    }
}
