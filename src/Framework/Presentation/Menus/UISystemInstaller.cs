using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Lets services ask for the interface and the input that stand on the same object.</summary>
public sealed class UISystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        if (Object.Get<FilteredInputModule>() is { } inputModule)
        {
            builder.Existing(inputModule);
        }

        if (Object.Get<KeyboardInputModule>() is { } keyboard)
        {
            builder.Existing(keyboard);
        }

        if (Object.Get<UISystem>() is { } uiSystem)
        {
            builder.Existing(uiSystem);
        }
    }
}
