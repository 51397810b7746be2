using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Startup;

/// <summary>Binds what stands as long as the application runs and belongs to no feature.</summary>
public sealed class DIAppContextInstaller : Installer
{
    [Field]
    private readonly SplashScreen _splashScreen = null!;

    public override void Install(ContainerBuilder builder)
    {
        builder.Existing(_splashScreen);
        builder.RegisterBuildCallback(container =>
        {
            var texts = container.Resolve<TextService>();
            CommonTexts.Find = key => texts.Get(key, "COMMON");
        });
    }
}
