using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Tools.Menus;

namespace Gatehouse.Framework.Tools;

/// <summary>Gives the debug overlay on the same object the menus that serve any game.</summary>
public sealed class GameEditorRegister : Component
{
    // They live as long as the program, and so does what was typed into them.
    private static readonly IGameEditorMenu[] Menus =
    [
        new TestUIGameEditorMenu(),
        new TestUIGameEditorMenu2(),
        new CoreServerGameEditorMenu(),
        new InAppGameEditorMenu(),
        new PlayerInfoGameEditorMenu(),
    ];

    protected override void OnStart() => Array.ForEach(Menus, Object.Get<GameEditor>()!.RegisterMenu);
}
