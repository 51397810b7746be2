/*
 * Checks how buttons answer a finger: clicks, release, colour and size, repeated clicks, the
 * scroll list around them and tabs. Load builds a canvas around a piece of scene text and makes
 * the first ButtonBase in it write to _heard, and Press puts the finger on a button's middle. A
 * test then moves or lifts the finger through PlayerInput, lets the host run and compares _heard,
 * where the order of the words shows the order of the events.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Presentation.Buttons;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class ButtonTests : IDisposable
{
    private static readonly Color Green = Color.Parse("#00FF00");
    private static readonly Color Grey = Color.Parse("#777777");

    private readonly TestHost _test = new();
    private readonly PlayerInput _input;
    private string _heard = "";

    public ButtonTests() => _input = _test.Host.Container.Resolve<PlayerInput>();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_button_clicks_wherever_it_is_released_and_holds_the_list_around_it()
    {
        var button = Load("""
            {"name": "List", "place": "C 0,0 400x400", "component": "ScrollView", "children": [{"name": "Rows", "place": "TL 0,0 400x900", "children": [
              {"name": "Buy", "place": "TL 0,0 400x200", "color": "#00FF00", "components": {"ButtonBase": {"disabledColor": "#777777"}}}]}]}
            """).Get<ButtonBase>()!;
        var scroll = button.Object.GetAbove<ScrollView>()!;

        Press(button);
        _test.Host.Run(0.3);
        // While the button is held it shrinks to 0.9 and darkens to three quarters, green 255
        // becoming 191 or BF. The list is switched off, so that moving the finger cannot scroll
        // it.
        Assert.Equal((0.9f, "#00BF00", false), (button.Object.Scale.X, button.Object.Get<Image>()!.Color.ToString(), scroll.Enabled));
        // This point is in the corner of the screen, far from the button, yet the release there
        // still counts as a click.
        _input.Move(Vector2.One);
        _test.Host.Run(0.1);
        _input.Release();
        // One short frame separates the two events: the click is told at once, while "released"
        // follows after the button has had time to spring back.
        _test.Host.RunFrame(0.01f);
        Assert.Equal(("click ", true), (_heard, scroll.Enabled));
        _test.Host.Run(0.3);
        Assert.Equal(("click released ", 1f, Green), (_heard, button.Object.Scale.X, button.GroundColor));

        button.Interactable = false;
        Press(button);
        // A button that is not interactable adds neither word and shows its disabled colour, and
        // gets its own colour back as soon as it is interactable again.
        _input.Release();
        _test.Host.Run(0.3);
        Assert.Equal(("click released ", Grey), (_heard, button.GroundColor));
        button.Interactable = true;
        Assert.Equal(Green, button.GroundColor);
    }

    [Fact]
    public void A_button_that_vanishes_while_it_is_held_does_not_click_and_comes_back_at_rest()
    {
        var button = Load("""{"name": "Buy", "place": "C 0,0 400x200", "color": "#00FF00", "component": "ButtonBase"}""").Get<ButtonBase>()!;
        Press(button);
        _test.Host.Run(0.1);
        // The object goes inactive under the finger, so the later release finds nothing to click.
        // Size, colour and IsHeld must be reset by the time it is active again, or the next press
        // would start from a half-pressed state.
        button.Object.Active = false;
        _input.Release();
        _test.Host.Run(0.3);
        button.Object.Active = true;
        Assert.Equal(("", 1f, Green, false), (_heard, button.Object.Scale.X, button.Object.Get<Image>()!.Color, button.IsHeld));

        Press(button);
        _input.Release();
        _test.Host.RunFrame(0.01f);
        Assert.Equal("click ", _heard);
    }

    [Fact]
    public void Whoever_leaves_the_window_with_his_finger_on_a_button_does_not_click()
    {
        var button = Load("""{"name": "Buy", "place": "C 0,0 400x200", "color": "#00FF00", "component": "ButtonBase"}""").Get<ButtonBase>()!;
        Press(button);
        // Minimising ends the press without a click, though no release is ever sent through the
        // input.
        _test.Host.StayMinimised(1);
        _test.Host.Run(0.3);
        Assert.Equal("released ", _heard);
    }

    [Fact]
    public void A_list_moved_by_one_of_its_light_buttons_buys_nothing()
    {
        var button = Load("""
            {"name": "List", "place": "C 0,0 400x400", "component": "ScrollView", "children": [{"name": "Rows", "place": "TL 0,0 400x900", "children": [
              {"name": "Buy", "place": "TL 0,0 400x200", "color": "#00FF00", "component": "LightButton"}]}]}
            """).Get<LightButton>()!;
        Press(button);
        // Two moves of 50 carry the finger far enough to count as a scroll, which takes the click
        // away. A vertical position below 1 shows that the list has left its start.
        for (var i = 0; i < 2; i++)
        {
            _input.Move(_input.Primary.Position + new Vector2(0, 50));
            _test.Host.RunFrame(0.01f);
        }

        _input.Release();
        _test.Host.Run(0.3);
        Assert.Equal(("released ", true), (_heard, button.Object.GetAbove<ScrollView>()!.VerticalPosition < 1f));
    }

    [Fact]
    public void A_repeating_button_clicks_faster_and_faster_while_the_finger_is_on_it()
    {
        var button = Load("""{"name": "More", "place": "C 0,0 400x200", "color": "#00FF00", "component": "ButtonRepeatable"}""").Get<ButtonRepeatable>()!;
        var times = new List<int>();
        var frame = 0;
        // The handler captures the variable frame itself and not its value, so each click is
        // recorded with the frame the loop has reached by then.
        button.Clicked += () => times.Add(frame);
        Press(button);
        for (frame = 1; frame < 100; frame++)
        {
            _test.Host.RunFrame(0.01f);
        }

        // Ten frames make a tenth of a second. Whole-number division turns the clicks into 0, 0.5,
        // 0.7 and 0.9 seconds after the first, which hides a frame or two of drift.
        Assert.Equal([0, 5, 7, 9], times.Take(4).Select(time => (time - times[0]) / 10));
        _input.Move(Vector2.One);
        _test.Host.Run(1);
        _input.Release();
        _test.Host.Run(1);
        // The count stays at 4 after a second with the finger elsewhere and after the release, so
        // neither adds a click.
        Assert.Equal(4, button.ClicksCount);

        // However fast it is pressed again, it comes back to its size.
        for (var i = 0; i < 5; i++)
        {
            Press(button);
            _test.Host.Run(0.1);
            _input.Release();
            _test.Host.Run(0.1);
        }

        _test.Host.Run(1);
        Assert.Equal(1f, button.Object.Scale.X, 0.001f);
    }

    [Fact]
    public void One_tab_is_chosen_and_the_next_one_after_a_moment()
    {
        var group = Load("""
            {"name": "Tabs", "components": {"TabButtonsGroup": {}, "ListLayout": {}}, "children": [
              {"name": "A", "place": "100x100", "color": "#00FF00", "nonSelectedWidth": 100, "selectedWidth": 240,
                "components": {"Button": {}, "TabButton": {"button": "", "resizableArea": "", "selectedArea": "On", "nonSelectedArea": "Off"}}, "children": [
                {"name": "On", "alpha": 1}, {"name": "Off", "alpha": 1}]},
              {"name": "B", "place": "100x100", "color": "#00FF00", "nonSelectedWidth": 100, "selectedWidth": 240,
                "components": {"LayoutElement": {}, "Button": {}, "TabButton": {"button": "", "resizableArea": "", "selectedArea": "On", "nonSelectedArea": "Off"}}, "children": [
                {"name": "On", "alpha": 1}, {"name": "Off", "alpha": 1}]}]}
            """).Get<TabButtonsGroup>()!;
        var buttons = group.Object.GetAllBelow<Button>();
        group.TabSelected += index => _heard += index;
        group.Initialize();
        // The second call must change nothing and raise no TabSelected, which is why _heard is
        // still empty below.
        group.Initialize();
        Assert.Equal(("", 0), (_heard, group.SelectedTabButtonIndex));
        _test.Host.Run(0.3);
        Assert.Equal("A/On 240 B/Off 100", Shown(group));

        // Three of these four calls are ignored: tab 0 is already chosen, 5 is out of range, and
        // the last click follows the change to tab 1 too soon. The same click is accepted after
        // 0.3 seconds.
        buttons[0].Click();
        group.Select(5);
        buttons[1].Click();
        buttons[0].Click();
        Assert.Equal("1", _heard);
        _test.Host.Run(0.3);
        Assert.Equal("A/Off 100 B/On 240", Shown(group));
        buttons[0].Click();
        Assert.Equal("10", _heard);
    }

    /// <summary>
    /// Lists the areas that are fully opaque, with the name and width of their tab. An area still
    /// fading is left out, so callers let the change finish first.
    /// </summary>
    private static string Shown(TabButtonsGroup group) => string.Join(' ', group.Object.GetAllBelow<AlphaGroup>()
        .Where(area => area.Alpha == 1f)
        .Select(area => $"{area.Object.Parent!.Name}/{area.Object.Name} {Rectangle.Of(area.Object.Parent).Size.X}"));

    private SceneObject Load(string part)
    {
        var loaded = _test.Load($$"""{"objects": [{"name": "Canvas", "component": "Canvas", "children": [{{part}}]}]}""").Roots[0].Children[0];
        _test.Host.RunFrame(0.01f);
        Assert.Empty(_test.Errors);
        // Returns in its first pass, so one button is wired. A part without a ButtonBase, such as
        // the tabs, skips the loop and is returned itself.
        foreach (var button in loaded.GetAllBelow<ButtonBase>())
        {
            button.Clicked += () => _heard += "click ";
            button.Released += () => _heard += "released ";
            return button.Object;
        }

        return loaded;
    }

    /// <summary>
    /// The frame after the press is needed for the button to receive it before the test goes on.
    /// </summary>
    private void Press(Button button)
    {
        _input.Press(button.Rectangle.MiddleOnScreen);
        _test.Host.RunFrame(0.01f);
    }
}

/// <summary>
/// Lets the list around it scroll while it is held, unlike the ButtonBase in the first test. Scene
/// text refers to it by its type name.
/// </summary>
public sealed class LightButton : ButtonBase
{
    protected override bool HoldsScroll => false;
}
