/*
 * Registers the window-side drawing classes when Autofac builds the container and calls Load, so
 * that other classes can have them injected rather than create their own.
 */
using Autofac;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.World;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Binds what draws. Only a host with a window takes it in.</summary>
public sealed class DrawingModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<Picture>();
        builder.Single<WindowDevices>();
        builder.Single<InterfaceLayer>();
        builder.Single<WorldPicture>();
        builder.Single<ModelPainter>();
        builder.Single<FigurePainter>();
    }
}
