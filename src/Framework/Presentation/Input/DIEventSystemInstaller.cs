using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Input;

/// <summary>Binds the scene's input module for those who filter presses.</summary>
public sealed class DIEventSystemInstaller : Installer
{
    [Field]
    public FilteredInputModule? inputModule { get; set; }

    public override void Install(ContainerBuilder builder) =>
        builder.Existing(inputModule ?? throw new InvalidOperationException($"{Object.Path} names no inputModule"));
}
