/*
 * Checks the GameEditor overlay: the long press that shows it, the stack of menus opened from its
 * bar or by name, and its fields for numbers. The constructor loads a scene with two overlays and
 * an input filter and registers three ProbeMenus, which note their opening and closing in a shared
 * list. Tests act through PlayerInput and then run the host, since the overlay reacts and draws
 * its parts in the frames that follow.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Tools;
using Xunit;

namespace Gatehouse.Framework.Tests.Tools;

public sealed class GameEditorTests : IDisposable
{
    private static readonly Vector2 Middle = new(640, 360);

    private readonly TestHost _test = new();
    private readonly PlayerInput _input;
    private readonly GameEditor _editor;
    private readonly List<string> _steps = [];

    public GameEditorTests()
    {
        _editor = _test.Load("""
            {"objects": [
              {"name": "Overlay", "components": {"GameEditor": {"worksInRelease": true}}},
              {"name": "Second", "components": {"GameEditor": {}}},
              {"name": "Lesson", "component": "FilteredInputModule"}]}
            """).Roots[0].Get<GameEditor>()!;
        _input = _test.Host.Container.Resolve<PlayerInput>();
        _editor.RegisterMenu(new ProbeMenu("A", _steps));
        _editor.RegisterMenu(new ProbeMenu("B", _steps));
        _editor.RegisterMenu(new ProbeMenu("Hidden", _steps));
        _test.Host.Run(0.1);
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Only the distance from the start counts, not the way: 30 aside and back to 1 still shows the
    /// overlay, while staying 3 away doesn't. Ten seconds show it once and don't hide it again. The
    /// time must exceed the 0.6 seconds spent on the two moves.
    /// </summary>
    [Theory]
    [InlineData(1.1, 0, 0, true)]
    [InlineData(10, 0, 0, true)]
    [InlineData(0.9, 0, 0, false)]
    [InlineData(1.1, 3, 3, false)]
    [InlineData(1.1, 30, 1, true)]
    public void A_press_that_holds_still_for_a_second_shows_the_overlay(double seconds, float wandered, float ended, bool isShown)
    {
        _input.Press(Middle);
        _test.Host.Run(0.3);
        _input.Move(Middle + new Vector2(wandered, 0));
        _test.Host.Run(0.3);
        _input.Move(Middle + new Vector2(ended, 0));
        _test.Host.Run(seconds - 0.6);
        _input.Release();
        _test.Host.Run(0.1);

        Assert.Equal(isShown, _editor.IsShown);
        // The bar reaches down to 44 and no longer includes 45.
        Assert.Equal(isShown, _editor.InGameEditor(1000, 44));
        Assert.False(_editor.InGameEditor(100, 45));
    }

    [Fact]
    public void Menus_open_from_the_bar_and_from_each_other_and_lead_back_also_while_the_game_takes_no_presses()
    {
        // The filter now takes no presses for the game, yet the clicks on the overlay below must
        // get through.
        _test.Host.Scenes.Find<FilteredInputModule>()!.Lock();
        _editor.IsShown = true;
        _test.Host.Run(0.1);
        Click("A");
        Click("B");
        _editor.PopMenu();
        // The first PopMenu leads from B back to A. The second finds A as the last menu and leaves
        // it open, so "-A" comes only when Hidden is pushed. "Nobody" isn't registered and changes
        // nothing.
        _editor.PopMenu();
        _editor.PushMenu("Hidden");
        _editor.PushMenu("Nobody");
        Assert.Equal("+A -A +B -B +A -A +Hidden", string.Join(" ", _steps));
        Assert.True(_editor.InGameEditor(254, 700));

        _editor.PopMenu();
        // PopMenu has led from Hidden back to A, and a click on the caption of the open menu
        // closes it.
        Click("A");
        Assert.Null(_editor.CurrentMenu);

        Click("A");
        _steps.Clear();
        // Destroying the overlay must still disable the menu that is open.
        _editor.Object.Destroy();
        Assert.Equal("-A", string.Join(" ", _steps));
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void A_second_overlay_leaves_the_first_alone() => Assert.Null(_test.Host.Scenes.FindByName("Second"));

    /// <summary>
    /// The text is typed behind the value shown. "2a3" after 7 gives 723, as the letter is dropped.
    /// ".2" makes 72 of the whole number, but -1.5.2 is no number, so the old value stays.
    /// 79999999999 is too large for an int and leaves 7, while -1.59999999999 rounds to -1.6.
    /// </summary>
    [Theory]
    [InlineData("2a3", 723, -1.523f)]
    [InlineData("-", 7, -1.5f)]
    [InlineData(".2", 72, -1.5f)]
    [InlineData("9999999999", 7, -1.6f)]
    public void Fields_for_numbers_take_what_is_one(string typed, int whole, float broken)
    {
        var menu = new ProbeMenu("Fields", _steps);
        _editor.RegisterMenu(menu);
        _editor.PushMenu("Fields");
        _editor.IsShown = true;
        _test.Host.Run(0.1);
        Assert.Equal((7, -1.5f), (menu.Whole, menu.Broken));

        // ToArray collects the fields before the first key is typed, so the search doesn't go on
        // while frames run.
        foreach (var field in Gui().Where(part => part.Name == "field").Select(Rectangle.Of).ToArray())
        {
            // Two units inside the right edge, which puts the cursor behind the last digit.
            _input.Click(field.OnScreen(new Vector2(field.Area.Right - 2, field.Area.Center.Y)));
            _test.Host.Run(0.1);
            _input.Type(typed);
            _test.Host.Run(0.1);
        }

        Assert.Equal((whole, broken), (menu.Whole, menu.Broken));
    }

    private IEnumerable<SceneObject> Gui() => _test.Host.Scenes.FindByName("Gui")!.SelfAndBelow();

    private void Click(string caption)
    {
        // First throws if the caption isn't drawn, so the overlay must be shown and a frame run
        // before.
        var label = Gui().First(part => part.Get<Label>()?.Text == caption);
        _input.Click(Rectangle.Of(label).MiddleOnScreen);
        _test.Host.Run(0.1);
    }

    private sealed class ProbeMenu(string name, List<string> steps) : IGameEditorMenu
    {
        public string Name => name;

        public bool ShowInMenuBar => name != "Hidden";

        public int Whole { get; private set; } = 7;

        public float Broken { get; private set; } = -1.5f;

        public void Enable(ILifetimeScope services) => steps.Add($"+{name}");

        public void Disable() => steps.Add($"-{name}");

        /// <summary>
        /// Each value is handed in and replaced by what the field returns, so input that makes no
        /// number leaves it as it was.
        /// </summary>
        public void DrawEditor(GameEditorUI ui)
        {
            Whole = ui.IntField("Whole", Whole);
            Broken = ui.FloatField("Broken", Broken);
        }
    }
}
