using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Input;

/// <summary>Binds the scene's input module for those who filter presses.</summary>
public sealed class DIEventSystemInstaller : Installer
{
    [Field]
    private readonly FilteredInputModule _inputModule = null!;

    public override void Install(ContainerBuilder builder) => builder.Existing(_inputModule);
}
