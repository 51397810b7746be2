using Autofac;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Menus;

public sealed class DIUIInstaller : Installer
{
    [Field]
    private readonly UISystem _uiSystem = null!;

    public override void Install(ContainerBuilder builder) =>
        builder.RegisterInstance(_uiSystem).As<UISystem>().AsSelf().AsImplementedInterfaces().ExternallyOwned();
}
