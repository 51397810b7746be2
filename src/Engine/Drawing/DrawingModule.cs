using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Binds what draws, and the devices of the window. Only a host with a window takes it in.</summary>
public sealed class DrawingModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<Picture>();
        builder.Single<WindowDevices>();
        builder.Single<InterfaceLayer>();
    }
}
