using Autofac;

namespace Gatehouse.Framework.Tools;

/// <summary>A panel of the debug overlay. It outlives scenes, and with it what a developer has typed.</summary>
public interface IGameEditorMenu
{
    /// <summary>By this the overlay knows the menu, and its button says it.</summary>
    string Name { get; }

    /// <summary>A menu without a button on the bar is reached from another one.</summary>
    bool ShowInMenuBar { get; }

    /// <summary>Called when the menu opens.</summary>
    /// <param name="services">Those of the running scene. <see cref="Disable"/> lets go of them.</param>
    void Enable(ILifetimeScope services);

    void Disable();

    /// <summary>Draws the panel, in every frame while it is open.</summary>
    void DrawEditor(GameEditorUI ui);
}
