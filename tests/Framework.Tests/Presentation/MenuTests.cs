/*
 * Checks the menu stack of UISystem, the menus themselves and the animations and scrolling they
 * use. Load builds a UI with two stack menus and a main menu, and initialises the menus before the
 * UISystem that manages them. Showing and hiding take time, so tests run the host after a call to
 * see the settled state, or for less time to catch a menu while it moves. MenuProbe records the
 * hooks called on it and can fail in a chosen one. The FilteredInputModule shows whether touches
 * are locked meanwhile.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class MenuTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_top_menu_has_the_focus_and_everything_waits_while_menus_move()
    {
        var ui = Load(out var first, out var second);
        var input = ui.Object.Get<FilteredInputModule>()!;
        // The menus' area grows by 80 and its middle moves by half of that, 40, so one edge stays
        // in place and the other moves by the full 80.
        Assert.Equal((new Vector2(0, 80), new Vector2(0, 40), 80f), (Place("TopBar").AnchoredPosition, Place("Menus").AnchoredPosition, Place("Menus").SizeDelta.Y));

        ui.ShowMenu(first);
        Assert.True(input.IsFilterEnabled);
        // The menu is still on its way in, so this is refused with the "is transitioning" error
        // and it ends up visible.
        ui.HideMenu(first);
        _test.Host.Run(0.5);
        Assert.Equal((true, true, 100, false), (first.IsVisible, first.HasFocus, first.SortingOrder, input.IsFilterEnabled));
        // A nested canvas keeps its distance to its menu: its own order 5 on top of the menu's 100
        // gives 105.
        Assert.Equal(105, first.Object.Find("Nested")!.Get<Canvas>()!.Order);

        ui.ShowMenu(second);
        _test.Host.Run(0.5);
        // First is already shown but covered by second. This call and the next leave a single
        // error between them, and second keeps the focus.
        ui.ShowMenu(first);
        ui.HideMenu(first);
        _test.Host.Run(0.5);
        Assert.Equal((101, false, true), (second.SortingOrder, first.HasFocus, second.HasFocus));
        // Cuts the common start and everything from the first full stop, which leaves the reason
        // for each refusal.
        Assert.Equal(["is transitioning", "is not the top most menu"], _test.Errors.Select(line => line["#UI# Menu First ".Length..line.IndexOf('.', StringComparison.Ordinal)]));

        PressBack(ui);
        _test.Host.Run(0.5);
        Assert.Equal((false, false, true), (second.Object.Active, second.HasFocus, first.HasFocus));
        // First is shown once, but loses its subscriptions while second covers it and gets them
        // back when second closes.
        Assert.Equal("show subscribe unsubscribe subscribe ", first.Calls);
    }

    [Fact]
    public void Menus_that_come_and_go_together_leave_one_with_the_focus()
    {
        var ui = Load(out var first, out var second);
        var input = ui.Object.Get<FilteredInputModule>()!;
        ui.ShowMenu(first);
        ui.ShowMenu(second);
        _test.Host.Run(0.5);
        Assert.Equal((false, true, 100, 101), (first.HasFocus, second.HasFocus, first.SortingOrder, second.SortingOrder));

        // Shows the menu again from within its own Hidden event, while the system is still dealing
        // with the hide. The lock has to last through this second move: it still holds after 0.3
        // seconds and is gone after 0.6.
        first.Hidden += _ => ui.ShowMenu(first);
        ui.HideMenu(second);
        ui.HideMenu(first);
        _test.Host.Run(0.3);
        Assert.True(input.IsFilterEnabled);
        _test.Host.Run(0.3);
        Assert.Equal((true, false, false), (first.HasFocus, second.HasFocus, input.IsFilterEnabled));
    }

    [Fact]
    public void A_menu_that_fails_or_vanishes_does_not_lock_the_others()
    {
        var ui = Load(out var first, out var second);
        var input = ui.Object.Get<FilteredInputModule>()!;
        // A failure while subscribing happens after the call has returned, so it is logged once
        // and must still lift the lock.
        first.Fails = "subscribe";
        ui.ShowMenu(first);
        _test.Host.Run(0.5);
        Assert.Contains("Broken menu", Assert.Single(_test.Errors), StringComparison.Ordinal);
        Assert.False(input.IsFilterEnabled);

        (first.Fails, second.Fails) = ("hide", "show");
        // Failures at the start of a hide or show reach the caller instead. First stays visible,
        // and neither menu may remain in transition, as that would keep the input locked.
        Assert.Throws<InvalidOperationException>(() => ui.HideMenu(first));
        Assert.Throws<InvalidOperationException>(() => ui.ShowMenu(second));
        _test.Host.Run(0.5);
        Assert.Equal((true, false, false, false), (first.IsVisible, first.IsTransitioning, second.IsTransitioning, input.IsFilterEnabled));

        second.Fails = "";
        ui.ShowMenu(second);
        _test.Host.Run(0.1);
        // Hides second directly, without asking the UISystem, a tenth of a second into its show.
        // HideTopMostMenu must then leave first in place with the focus.
        second.HideInstantly();
        _test.Host.Run(0.5);
        ui.HideTopMostMenu();
        _test.Host.Run(0.5);
        Assert.Equal((true, false), (first.HasFocus, input.IsFilterEnabled));
    }

    [Fact]
    public void A_menu_hidden_instantly_does_not_go_on_showing_and_one_shown_instantly_takes_touches()
    {
        Load(out var menu, out _);
        // The menu is used here without the UISystem, and the scene text loads it inactive, so it
        // is activated by hand.
        menu.Object.Active = true;
        var hasEnded = false;
        menu.Show().Then(() => hasEnded = true);
        _test.Host.Run(0.1);
        menu.HideInstantly();
        // Cutting the show short completes its sequence at once, so whoever waits for it is not
        // left hanging.
        Assert.True(hasEnded);
        _test.Host.Run(0.5);
        Assert.Equal((false, false, false), (menu.IsVisible, menu.IsTransitioning, menu.Object.Active));

        menu.ShowInstantly();
        menu.Hide();
        _test.Host.Run(0.5);
        // A hide takes touches away from the menu, and showing it instantly must give them back as
        // an animated show does.
        menu.ShowInstantly();
        Assert.True(menu.Object.Get<AlphaGroup>()!.Touch);
    }

    [Fact]
    public void The_main_menu_lies_below_the_stack()
    {
        var ui = Load(out _, out _);
        var main = ui.Object.Find("Main")!.Get<MainProbe>()!;
        var finished = 0;
        Assert.False(main.IsVisible);

        ui.ShowMainMenu(() => finished++);
        _test.Host.Run(0.3);
        // The menu is already visible, so the callback runs at once, without any time passing.
        // That makes the count 2.
        ui.ShowMainMenu(() => finished++);
        Assert.Equal((true, true, 2), (main.IsVisible, main.HasFocus, finished));

        ui.HideMainMenu(() => finished++);
        _test.Host.Run(0.3);
        Assert.Equal((false, false, 3), (main.IsVisible, main.HasFocus, finished));

        // Whatever was asked for last holds, however soon.
        foreach (var wait in (double[])[0, 0.1])
        {
            ui.ShowMainMenu();
            _test.Host.Run(wait);
            ui.HideMainMenu();
            _test.Host.Run(0.5);
            Assert.Equal((false, false), (main.IsVisible, main.HasFocus));
            ui.ShowMainMenu();
            _test.Host.Run(0.5);
            ui.HideMainMenu();
            _test.Host.Run(wait);
            ui.ShowMainMenu();
            _test.Host.Run(0.5);
            Assert.Equal((true, true), (main.IsVisible, main.HasFocus));
            ui.HideMainMenu();
            _test.Host.Run(wait);
            ui.ShowMainMenu();
            main.HideInstantly();
            _test.Host.Run(0.5);
            Assert.Equal((false, false), (main.IsVisible, main.Object.Active));
        }
    }

    [Fact]
    public void Parts_of_menus_come_and_go_as_asked()
    {
        var group = _test.Load("""{"objects": [{"name": "C", "kind": "canvas", "children": [{"name": "G", "place": "C 30,0 100x50", "alpha": 1}]}]}""")
            .Roots[0].Find("G")!.Get<AlphaGroup>()!;
        var place = group.Rectangle;

        group.Object.Active = false;
        UIAnimations.AppearVertical(group, -100, 108, 0.2f);
        _test.Host.RunFrame(0.01f);
        // After one frame the object is active and has begun to fade in, and its x of 30 is
        // untouched by a vertical move.
        Assert.Equal((true, 30f, true), (group.Object.Active, place.AnchoredPosition.X, group.Alpha < 0.2f));
        _test.Host.Run(0.3);
        Assert.Equal((new Vector2(30, 108), 1f), (place.AnchoredPosition, group.Alpha));

        UIAnimations.BouncyScaleOut(group, 1.7f, 0);
        _test.Host.Run(0.05);
        Assert.Equal((false, Vector3.Zero), (group.Object.Active, group.Object.Scale));

        // The three slides start 0.1 seconds apart and take 0.3 each, so the third runs from 0.2
        // to 0.5.
        Assert.Equal(0.5, UIAnimations.SlideHorizontal([group, group, group], 0, 10, false, 0.3f, Ease.Linear, 0.1f).Length, 3);
    }

    [Fact]
    public void What_pulses_fades_without_a_leap_also_when_it_comes_again()
    {
        var part = _test.Load("""{"objects": [{"name": "C", "component": "Canvas", "children": [{"name": "P", "components": {"AlphaGroup": {}, "Pulse": {}}}]}]}""")
            .Roots[0].Find("P")!;
        _test.Host.Run(0.4);
        // The pulse is interrupted after 0.4 seconds, at some partial alpha. It has to start again
        // from 1, the value the loop compares the first frame with, and then change by no more
        // than about 0.05 a frame.
        part.Active = false;
        part.Active = true;
        for (var (frame, last) = (0, 1f); frame < 240; frame++)
        {
            _test.Host.RunFrame(0.01f);
            Assert.Equal(last, part.Get<AlphaGroup>()!.Alpha, 0.05f);
            last = part.Get<AlphaGroup>()!.Alpha;
        }
    }

    /// <summary>
    /// The view is 200 high, so a list of 1000 can scroll 800. Row 4 has its middle at 450 and
    /// needs an offset of 350, which gives 1 - 350/800 = 0.5625. Row 0 would need -50 and row 9
    /// would need 850, so they stop at the ends, 1 and 0. A list of 80 fits the view and stays at
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 1)]
    [InlineData(1000, 9, 0)]
    [InlineData(1000, 4, 0.5625)]
    [InlineData(80, 0, 1)]
    public void A_list_scrolls_until_a_row_is_in_the_middle(int height, int row, float position)
    {
        var scroll = _test.Load($$"""
            {"objects": [{"name": "C", "component": "Canvas", "children": [
              {"name": "View", "place": "C 0,0 100x200", "component": "ScrollView", "children": [
                {"name": "List", "place": "TL 0,0 100x{{height}}", "children": [{"name": "Row", "place": "TL 0,{{row * 100}} 100x100"}]}]}]}]}
            """).Roots[0].Find("View")!.Get<ScrollView>()!;

        scroll.ScrollToCenter(scroll.Object.Find("List/Row")!.Get<Rectangle>()!);

        Assert.Equal(position, scroll.VerticalPosition, 3);
    }

    private UISystem Load(out MenuProbe first, out MenuProbe second)
    {
        foreach (var kind in new[] { "canvas", "group" })
        {
            // Takes the canvas and group prefabs from the real content folder, so the tests run
            // against the same ones and notice when they change.
            _test.Prefab("Interface/" + kind, File.ReadAllText(ContentFolder.Find().PathOf($"prefabs/Interface/{kind}.json")));
        }

        _test.Settings("""{"Palette": {}}""");
        // The "field" entries tie the objects to the fields of UISystem, so they must keep its
        // names. Both stack menus start inactive and transparent.
        var scene = _test.Load("""
            {"objects": [{"name": "UI", "kind": "canvas", "components": {"UISystem": {}, "FilteredInputModule": {}, "UISystemInstaller": {}}, "children": [
              {"name": "Container", "fill": true, "field": "uiContainer"},
              {"name": "TopBar", "place": "TC 0,0 *x110", "field": "topBarRect"},
              {"name": "Header", "place": "TC 0,0 *x300", "field": "header"},
              {"name": "Main", "kind": "canvas", "order": 50, "alpha": 1, "field": "mainMenu", "components": {"MainProbe": {}}},
              {"name": "Menus", "fill": true, "field": "menusContainer", "children": [
                {"name": "First", "kind": "canvas", "active": false, "alpha": 0, "components": {"MenuProbe": {}}, "children": [
                  {"name": "Nested", "kind": "canvas", "order": 5}]},
                {"name": "Second", "kind": "canvas", "active": false, "alpha": 0, "components": {"MenuProbe": {}}}]}]}]}
            """);
        Assert.Empty(_test.Errors);
        var menus = scene.Roots[0].Find("Menus")!;
        (first, second) = (menus.Find("First")!.Get<MenuProbe>()!, menus.Find("Second")!.Get<MenuProbe>()!);
        first.Initialize();
        second.Initialize();
        var ui = scene.Roots[0].Get<UISystem>()!;
        ui.Initialize();
        return ui;
    }

    private Rectangle Place(string name) => _test.Host.Scenes.FindByName(name)!.Get<Rectangle>()!;

    private void PressBack(UISystem ui)
    {
        _test.Host.Container.Resolve<PlayerInput>().Press(Key.Escape);
        // The key needs a frame to arrive before Tick, called here by hand, can see it.
        _test.Host.RunFrame(HeadlessHost.FrameTime);
        ui.Tick(HeadlessHost.FrameTime);
    }
}

public sealed class MainProbe : Menu;

public sealed class MenuProbe : Menu
{
    public string Calls { get; private set; } = "";

    /// <summary>The step that fails.</summary>
    public string Fails { get; set; } = "";

    /// <summary>
    /// The wrapped step throws before the base method is called, so no animation has begun when a
    /// show fails.
    /// </summary>
    protected override Sequence ShowInternal() => Do("show", base.ShowInternal);

    protected override Sequence HideInternal() => Do("hide", base.HideInternal);

    protected override void PostShow() => Calls += "show ";

    /// <summary>
    /// Calls is extended after Do returns, so a failed subscription leaves no word behind.
    /// </summary>
    protected override void SubscribeToEventsInternal() => Calls += Do("subscribe", () => "subscribe ");

    protected override void UnSubscribeToEventsInternal() => Calls += "unsubscribe ";

    /// <summary>
    /// Closing goes through a request, so the back key takes the menu off the stack in the usual
    /// way.
    /// </summary>
    protected override void OnBackButtonClickedInternal() => AskToClose();

    private T Do<T>(string step, Func<T> work) => Fails == step ? throw new InvalidOperationException("Broken menu") : work();
}
