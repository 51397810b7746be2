/*
 * Registers the UISystem held in its field with the container, so that other objects can have it
 * injected.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Menus;

public sealed class DIUIInstaller : Installer
{
    [Field]
    private readonly UISystem _uiSystem = null!;

    public override void Install(ContainerBuilder builder) => builder.Existing(_uiSystem);
}
