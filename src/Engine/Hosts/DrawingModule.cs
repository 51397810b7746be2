using Autofac;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.World;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Interface.Writing;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Hosts;

/// <summary>Binds what draws. Only a host with a window takes it in.</summary>
/// <remarks>Made before the window opens, it uses the time to read pictures.</remarks>
public sealed class DrawingModule(ContentFolder content) : Module
{
    private readonly SpritePictures _pictures = new(content);

    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<Picture>();
        builder.Single<WindowDevices>();
        builder.RegisterInstance(_pictures);
        builder.Single<SystemTypefaces>();
        builder.Single<ModelPictures>();
        builder.Single<InterfaceLayer>();
        builder.Single<WorldPicture>();
        builder.Single<LinePainter>();
        builder.Single<ModelPainter>();
        builder.Single<FigurePainter>();
        builder.Single<EffectPainter>();
    }
}
