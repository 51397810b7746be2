using Autofac;
using Gatehouse.Engine.Interface.Immediate;
using Gatehouse.Engine.Interface.Notation;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Interface.Writing;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Newtonsoft.Json;

namespace Gatehouse.Engine.Interface;

/// <summary>Binds menus: their layout and touches, which work without a window as well.</summary>
public sealed class InterfaceModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Single<Typefaces>();
        builder.Single<Sprites>();
        builder.Single<Canvases>();

        // First: a click may take away the panel that it was made on.
        builder.Single<Gestures>();
        builder.Single<PointerDispatch>();
        builder.Single<Gui>();
        builder.RegisterType<PaletteConverter>().As<JsonConverter>().SingleInstance();
        builder.RegisterType<SpriteConverter>().As<JsonConverter>().SingleInstance();
        builder.Single<KindKey>();
        builder.Single<OwnKeysKey>();
        builder.Single<ColorKey>();
        builder.Single<PlaceKey>();
        builder.Single<WideKey>();
        builder.Single<FillKey>();
        builder.Single<FieldKey>();
        builder.Single<AlphaKey>();
        builder.Single<TouchKey>();
        builder.Single<OrderKey>();
        builder.Single<TextKey>();
    }
}
