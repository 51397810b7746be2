/*
 * Walks through the town's screens and questions as a player would: building, changing screens,
 * leaving by Escape and answering alerts. Input goes through the host's Press or through the
 * Escape helper, and time is run afterwards because screens take a while to come and go. Results
 * are read from named labels, from which screens can be found, and from whether a question's task
 * has completed. Several tests let two things overlap on purpose, so the places where no time runs
 * between two calls matter.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Waiting;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Startup;
using Gatehouse.Framework.Startup.Screens;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class ScreenTests : IDisposable
{
    private readonly TownHost _town = new();

    public void Dispose() => _town.Dispose();

    [Fact]
    public void The_sandbox_builds_by_hand_and_says_what_came_of_it()
    {
        _town.Press("CityBuildingMenuButton");
        Assert.Equal("gems: 200, time: 0, wood: 500, gold: 500, builder: 1", Text("Resources"));
        _town.Press("BuildButton");
        Assert.Equal("ERROR: NO BUILDING SELECTED", Text("Result"));

        _town.Press("CreateButton");
        // Creating does not select: the building exists, but the stats stay empty until its cell
        // is pressed.
        Assert.Equal(("SUCCESS", "NO BUILDING SELECTED"), (Text("Result"), Text("Stats")));
        // The same template again means the same id, which is refused with 215 and a reason in
        // words.
        _town.Press("CreateButton");
        Assert.Equal("ERROR: 215", Text("Result"));
        Assert.StartsWith("Id MAIN_BUILDING is already in use", Text("Reason"), StringComparison.Ordinal);

        _town.Press("Cell 0/Ground");
        _town.Press("BuildButton");
        _town.Host.Run(1.5);
        // Cancelled while the building is under way; the effect has to vanish with it.
        _town.Press("CancelButton");
        _town.Host.Run(1.5);
        Assert.Null(_town.Host.Scenes.FindByName("FX_Build"));

        _town.Press("BuildButton");
        Assert.Equal("MAIN_BUILDING, template: MAIN_BUILDING, level: 0", Text("Stats"));
        Assert.Equal("BUILD TIME LEFT: 60s, BOOST TIME LEFT: 0s", Text("TimeLeft"));
        // Building takes 200 wood and 100 gold. They are missing only once although it was begun
        // twice, so the cancelling gave them back.
        Assert.Equal("gems: 200, time: 0, wood: 300, gold: 400, builder: 1", Text("Resources"));
        // Just over the 60 seconds shown above, enough for level 1.
        _town.Host.Run(62);
        Assert.Equal("MAIN_BUILDING, template: MAIN_BUILDING, level: 1", Text("Stats"));
        _town.Press("CollectButton");
        Assert.Equal("SUCCESS, resources collected: 0, resource id: gold", Text("Result"));

        // Nobody hears of a building that is begun and finished within a second.
        _town.Host.Scenes.FindByName("CityBuildingMenu")!.GetAllBelow<Dropdown>().Single().Value = 1;
        // Entry 1 of the list, counted from 0, is the sawmill, as the stats below confirm.
        _town.Press("CreateButton");
        _town.Press("Cell 1/Ground");
        _town.Press("FinishButton");
        Assert.EndsWith("template: SAWMILL, level: 0", Text("Stats"), StringComparison.Ordinal);
    }

    [Fact]
    public void One_screen_gives_way_to_the_next_and_the_way_back_stays()
    {
        _town.Press("CityBuildingMenuButton");
        _town.Press("ServicesMenuButton");
        // The old screen is still leaving for a moment, so its absence can be checked only after a
        // while.
        _town.Host.Run(1);
        Assert.Null(_town.Host.Scenes.FindByName("CityBuildingMenu"));
        Assert.NotNull(_town.Host.Scenes.FindByName("ServicesMenu"));

        _town.Press("NavigationMenuButton");
        _town.Host.Run(1);
        Assert.Null(_town.Host.Scenes.FindByName("ServicesMenu"));
        Assert.NotNull(_town.Host.Scenes.FindByName("NavigationMenu"));

        var bar = _town.Host.Scenes.FindByName("MainMenu")!.Get<Rectangle>()!;
        // The place at rest, taken before anything moves, to compare with later.
        var place = bar.AnchoredPosition;
        _town.Get<UISystem>().HideMainMenu();
        // Called while the hiding has only just begun. The later call must win, and the bar must
        // not stop halfway.
        _town.Get<UISystem>().ShowMainMenu();
        _town.Host.Run(1);
        Assert.Equal((true, place), (bar.Object.Active, bar.AnchoredPosition));
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void The_town_takes_the_room_that_screens_leave()
    {
        float Height() => Rectangle.Of(_town.Host.Scenes.FindByName("Sight")!).Size.Y;
        // The height is measured only after the town has settled, as it is the measure for all
        // that follows.
        _town.Host.Run(1);
        var alone = Height();
        _town.Press("ExampleGachaMenuButton");
        _town.Host.Run(1);
        // The open screen must take at least 100 from the town's height, yet leave some of it.
        Assert.InRange(Height(), 1, alone - 100);

        _town.Press("CloseButton");
        _town.Host.Run(1);
        Assert.Equal(alone, Height(), 1f);

        // Prizes may come while one screen gives way to another.
        _town.Press("ServicesMenuButton");
        _town.Host.Run(1);
        // Clicked directly, with no time run before the message that follows, so that the prize
        // page is called for in the middle of the change.
        _town.Host.Scenes.FindByName("CityBuildingMenuButton")!.Get<Button>()!.Click();
        _town.Get<MessageBusController>().Notify(new EventGachaCallSuccessful([]));
        _town.Host.Run(1);
        _town.Press("CloseButton");
        _town.Host.Run(1);
        // If a screen lost in the change still claimed its room, the town would stay lower than at
        // the start.
        Assert.Equal(alone, Height(), 1f);
    }

    [Theory]
    [InlineData("ExampleGachaMenuButton")]
    [InlineData("InventoryMenuButton")]
    public void Escape_closes_the_open_screen_and_then_leaves_the_town(string button)
    {
        _town.Press(button);
        _town.Host.Run(0.5);
        // Cutting "Button" off the end gives the screen's name: InventoryMenuButton leads to
        // InventoryMenu.
        var screen = _town.Host.Scenes.FindByName(button[..^"Button".Length])!.Get<Menu>()!;
        Assert.True(screen.IsVisible);
        Escape();
        // The first Escape belongs to the open screen alone; only the second, with nothing left to
        // close, leads to the Gallery.
        Assert.Equal((false, "TownSquare"), (screen.IsVisible, _town.Host.Scenes.Active?.Name));
        Escape();
        Assert.Equal("Gallery", _town.Host.Scenes.Active?.Name);
    }

    [Fact]
    public void Whoever_leaves_the_town_without_an_answer_finds_back_by_escape_elsewhere()
    {
        // The task is kept and not waited for, since the point is that the question is left
        // without an answer.
        var question = _town.Get<NativeAlert>().ShowQuitAlert();
        _town.Host.Run(0.5);
        _town.Press("WayBack/Button");
        _town.Host.Scenes.Open("Menus");
        Escape();
        // The abandoned question must not catch the key in the other scene: Escape leads back, and
        // the task is still open.
        Assert.Equal(("Gallery", false), (_town.Host.Scenes.Active?.Name, question.IsCompleted));
    }

    [Fact]
    public void A_restart_takes_back_all_questions()
    {
        var alert = _town.Get<NativeAlert>();
        // Both questions are asked before either is answered, so one of them is pending behind the
        // other or beside it when the restart comes.
        var answers = Task.WhenAll(alert.ShowQuitAlert(), alert.ShowDisconnectionAlert());
        _town.Host.Run(0.5);
        _town.Get<RestartManager>().Restart();
        // A restart answers with false, so whoever waits for a question is released and does not
        // hang.
        Assert.Equal([false, false], _town.Wait(answers));
        Assert.False(alert.IsVisible);
    }

    [Fact]
    public void Of_two_questions_the_upper_one_has_the_keys_and_either_may_end_first()
    {
        var pointers = _town.Get<PointerDispatch>();
        // The filter from before any question, which has to be back once both have ended.
        var scene = pointers.Filter;
        var store = _town.Get<NativeInAppSystem>();
        var purchase = store.Purchase(store.NativeInApps.Keys.First());
        _town.Host.Run(0.5);
        var question = _town.Get<NativeAlert>().ShowQuitAlert();
        _town.Host.Run(0.5);
        Escape();
        // Escape went to the question asked last; the purchase beneath it still waits.
        Assert.Equal((true, false), (question.IsCompleted, purchase.IsCompleted));

        _town.Get<NativeAlert>().ShowQuitAlert().Forget();
        _town.Host.Run(0.5);
        // Now the lower one ends first. The filter must not be put back to that of a question
        // already gone when the upper one closes after it.
        _town.Press("CancelBuyButton");
        Escape();
        Assert.Equal((true, scene), (purchase.IsCompleted, pointers.Filter));
    }

    [Fact]
    public void Every_service_on_its_page_answers_every_button()
    {
        // Gathers errors from here on, so that a failure which a button only logs still fails the
        // test at the end.
        using var errors = new LogLines(LogLevel.Error);
        _town.Press("ServicesMenuButton");
        _town.Host.Run(1);
        var rows = _town.Host.Scenes.FindByName("Rows")!.GetAllBelow<ServiceRowView>();
        // Without rows the loops below would pass without pressing a single button.
        Assert.NotEmpty(rows);
        foreach (var row in rows)
        {
            foreach (var button in row.Object.GetAllBelow<Button>())
            {
                button.Click();
                _town.Host.Run(0.5);

                // Some ask the player first, and wait.
                Assert.True(row.Object.Find("Result")!.Get<Label>()!.Text.Length > 0, $"{row.Object.Find("Head/Title")!.Get<Label>()!.Text}: {button.Object.Find("Content/Caption")!.Get<Label>()!.Text}");
            }
        }

        Assert.Empty(errors);
    }

    private void Escape()
    {
        _town.Get<PlayerInput>().Press(Key.Escape);
        // The key is let go again, so that the next Escape is a new press and not one still held.
        _town.Get<PlayerInput>().Release(Key.Escape);
        _town.Host.Run(0.5);
    }

    private string Text(string name) => _town.Host.Scenes.FindByName(name)!.Get<Label>()!.Text;
}
