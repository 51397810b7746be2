/*
 * Plays the building and improving of rooms through the panels of the game: plots, cells, pieces,
 * kitchen and workers. Many tests are about timing, namely which of several quick clicks may count
 * when a panel, a button or the view has just changed beneath the hand. They work with places on
 * the screen that are noted while a part is still there and clicked after it has gone. Open
 * selects a room directly, LookAt puts a room at a chosen place of the screen, and ClickQuickly
 * and DoubleClick set the pace. Much depends on the seconds that run between two steps, so
 * changing a wait can change what a test proves.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>The player builds rooms and improves what is in them.</summary>
public sealed class ZoneMenusTests : IDisposable
{
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Asked for at each use, so that it belongs to the game that runs at that moment.
    /// </summary>
    private ZonesSystem Zones => _game.Get<ZonesSystem>();

    private CurrencyService Currency => _game.Get<CurrencyService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_sign_leads_to_a_room_that_stands_after_the_work()
    {
        var cell = Zones.Find("P00_CELL_05")!;
        var (money, gems) = (Currency.Money, Currency.Gems);
        _game.ClickWorld(cell.View!.BuildIndicatorPivot.WorldPosition);
        Assert.Equal(("Cell", "250"), (_game.Read("TitleLabel"), Price("BuyButton")));

        _game.Click("BuyButton");
        Assert.True(cell.Build.IsBuilding);
        // The price is taken when the work begins, while the room itself comes later.
        Assert.Equal(money - 250, Currency.Money);
        Assert.Equal("No builder is at work here yet.", _game.Read("AlertMessage"));

        _game.PlayHours(1);
        Assert.Equal("1", _game.Read("BuildersAmountLabel"));
        // One hour was not enough and three in all are. The builder counted above shows that the
        // work had begun by then.
        _game.PlayHours(2);
        Assert.True(cell.IsBuilt);
        // The panel of the plot gives way to that of the finished room without a click of the
        // player.
        Assert.Equal((false, true, "Cell 105"), (_game.Get<BuildMenu>().IsVisible, _game.Get<ZoneMenu>().IsVisible, _game.Read("TitleLabel")));
        _game.Press(Key.Escape);

        var next = Zones.Find("P00_CELL_06")!;
        _game.ClickWorld(next.View!.BuildIndicatorPivot.WorldPosition);
        _game.Click("BuyButton");
        _game.Click("FinishButton");
        // Finishing at once costs one gem here and takes the panel of the plot away.
        Assert.Equal((true, gems - 1, false), (next.IsBuilt, Currency.Gems, _game.Get<BuildMenu>().IsVisible));
    }

    [Fact]
    public void Whoever_closes_a_panel_that_has_just_gone_by_itself_opens_nothing()
    {
        Open("P00_BATHROOM_01");
        _game.Click("BuyButton");
        _game.Host.Run(1);
        // The place is noted while the panel stands, because the part can no longer be found by
        // name once it has gone.
        var cross = PlaceOfPart("BackButton");
        _game.Click("FinishButton");
        _game.Host.Run(0.5);
        // The player aimed at the cross, not at what lies behind it, so this first click is
        // swallowed. The second one is meant for the prison and opens something.
        _game.Click(cross);
        Assert.False(_game.Get<PrisonUISystem>().HasAnyMenuActive);
        _game.Click(cross);
        Assert.True(_game.Get<PrisonUISystem>().HasAnyMenuActive);
    }

    [Fact]
    public void A_double_click_buys_once()
    {
        var cell = Zones.Find("P00_CELL_05")!;
        Open(cell.Id);
        var gems = Currency.Gems;
        // Twelve clicks take 4.2 seconds and go on long after the first has bought the cell. None
        // of the rest may pay gems to finish it.
        ClickQuickly(PlaceOfPart("BuyButton"), 12, 0.35);
        Assert.Equal((true, false, gems), (cell.Build.IsBuilding, cell.IsBuilt, Currency.Gems));
        _game.Click("FinishButton");
        Assert.True(cell.IsBuilt);

        Currency.SetMoney(1e6);
        // The third child is the bookshelf, the piece whose button is clicked next. Its level
        // tells how many clicks have counted.
        var shelf = Open("P00_CELL_02").Hierarchy.Children[2];
        _game.Click("P00_BOOKSHELF_ZoneButton");
        DoubleClick("BuildButton");
        // The second click follows after 0.2 seconds, when the piece is already built. It must not
        // buy the next level as well.
        Assert.Equal(1, shelf.Model.Level);
        DoubleClick("UpgradeButton");
        Assert.Equal(2, shelf.Model.Level);

        // Whoever clicks on wants more.
        _game.Host.Run(0.5);
        for (var click = 0; click < 4; click++)
        {
            _game.Tap("UpgradeButton");
            _game.Host.Run(0.15);
        }

        // Three of the four taps lead from level 2 to 5, which is the highest, and the last has
        // nothing left to buy.
        Assert.Equal(5, shelf.Model.Level);
        _game.Click("NextCellButton");
        ClickQuickly(PlaceOfPart("BuildButton"), 12);
        // Twelve clicks in 2.4 seconds raise the empty place to level 5: a second click is held
        // back, but steady clicking is not.
        Assert.Equal(5, Zones.Find("P00_CELL_03")!.Hierarchy.Children[2].Model.Level);

        var workers = _game.Get<WorkersSystem>();
        var cooks = workers.GetWorkersHiredCount(PeopleType.Chef);
        _game.Press(Key.Escape);
        _game.Click("EmployeesButton");
        DoubleClick("PRISON_00_CHEF_HireButton");
        Assert.Equal(cooks + 1, workers.GetWorkersHiredCount(PeopleType.Chef));

        // On a slow computer, a click takes two frames however quick it is.
        _game.Host.Run(0.5);
        _game.Tap("PRISON_00_CHEF_HireButton");
        _game.Tap("PRISON_00_CHEF_HireButton");
        for (var frame = 0; frame < 6; frame++)
        {
            _game.Host.RunFrame(0.2f);
        }

        // One cook came with the double click above, and the two taps on slow frames bring a
        // single one more.
        Assert.Equal(cooks + 2, workers.GetWorkersHiredCount(PeopleType.Chef));
    }

    /// <summary>
    /// Runs once with the mouse and once with finger 0, since both have to be guarded in the same
    /// way.
    /// </summary>
    [Theory]
    [InlineData(PlayerInput.Mouse)]
    [InlineData(0)]
    public void Whoever_clicks_on_and_on_pays_no_gems_for_what_comes_under_his_hand(int hand)
    {
        var (cell, gems, button) = LeaveSite();
        // The cell is moved to where the button to finish will appear. Dividing by the size of the
        // screen turns the place into the range from 0 to 1 that LookAt takes.
        LookAt(cell, button / _game.Get<Cameras>().Main!.View.Screen);
        for (var click = 0; click < 4; click++)
        {
            // The clicks alternate between the button's place and 15 to its right, as a hand does
            // not rest exactly. The first one opens the panel, and the later ones fall on the gem
            // button.
            _game.Get<PlayerInput>().Click(button + new Vector2(click % 2 * 15, 0), hand);
            _game.Host.Run(0.65);
        }

        Assert.Equal((true, gems), (_game.Get<BuildMenu>().IsVisible, Currency.Gems));

        // Whoever still does after two seconds means it.
        ClickQuickly(button, 2, 0.65, hand);
        Assert.Equal((true, gems - 1), (cell.IsBuilt, Currency.Gems));
    }

    [Fact]
    public void Whoever_hurries_to_where_a_gem_button_comes_is_heard_once_he_can_see_it()
    {
        var (cell, gems, button) = LeaveSite();
        // The cell lies away from the button this time, so the hand has to travel there and the
        // click is no mere repetition.
        LookAt(cell, new Vector2(0.3f, 0.5f));
        _game.Get<PlayerInput>().Click(PlaceOf(cell.View!.Object.WorldPosition));
        // After 0.3 seconds the panel has only just come. The click on the button is ignored then,
        // and the next one pays.
        _game.Host.Run(0.3);
        _game.Click(button);
        Assert.Equal((true, gems), (_game.Get<BuildMenu>().IsVisible, Currency.Gems));
        _game.Click(button);
        Assert.Equal((true, gems - 1), (cell.IsBuilt, Currency.Gems));
    }

    [Fact]
    public void A_single_click_pays_no_gems_for_what_has_just_come_under_a_resting_hand()
    {
        var (cell, gems, button) = LeaveSite();
        // The pointer is brought to the place long before the panel is shown. Five seconds of rest
        // must not count as having aimed at the button.
        _game.Get<PlayerInput>().Move(button);
        _game.Host.Run(5);
        _game.Get<PrisonUISystem>().ShowZone(cell);
        _game.Host.Run(0.5);
        _game.Click(button);
        // Half a second after the panel has appeared, a single click still pays nothing.
        Assert.Equal((false, gems), (cell.IsBuilt, Currency.Gems));
    }

    [Fact]
    public void A_double_click_touches_nothing_that_comes_under_it()
    {
        DoubleClick("StatsButton", 0.28);
        Assert.Equal("Statistics", _game.Read("TitleLabel"));
        // The first click closes the menu. The second falls on the prison behind it and must not
        // open a room there.
        DoubleClick("BackButton", 0.28);
        Assert.False(_game.Get<PrisonUISystem>().HasAnyMenuActive);

        _game.Click("PrestigeButton");
        _game.Click("InfoButton");
        // The information lies above another menu, so the first click uncovers that one, and the
        // second must not close it too.
        DoubleClick("BackButton", 0.28);
        Assert.True(_game.Get<PrisonUISystem>().HasAnyMenuActive);
        _game.Press(Key.Escape);

        Open("P00_CELL_02");
        _game.Host.Run(0.5);
        // The first click turns the panel to the neighbouring cell. The second, which would
        // otherwise count as a click beside the panel, must leave it open.
        DoubleClick(PlaceOf(Zones.Find("P00_CELL_03")!.View!.Object.WorldPosition));
        Assert.Equal((true, "Cell 103"), (_game.Get<ZoneMenu>().IsVisible, _game.Read("TitleLabel")));
    }

    [Fact]
    public void A_second_of_quick_clicks_does_what_one_does_and_whoever_clicks_on_is_heard()
    {
        var (ui, zone) = (_game.Get<PrisonUISystem>(), Zones.Find("P00_CELL_02")!);
        var (changes, sign) = (0, PlaceOf(Zones.Find("P00_CELL_05")!.View!.BuildIndicatorPivot.WorldPosition));
        ui.MenuOpened += _ => changes++;
        ui.MenuClosed += _ => changes++;
        // The three places are worked out before the first click. They stay right because closing
        // a room brings the view back to where it was.
        foreach (var spot in new[] { sign, PlaceOf(zone.View!.Object.WorldPosition), PlaceOfPart("StatsButton") })
        {
            ClickQuickly(spot, 6);
            // Six clicks last 1.2 seconds, and exactly one menu may have opened or closed in that
            // time.
            Assert.Equal((true, 1), (ui.HasAnyMenuActive, changes));
            _game.Press(Key.Escape);
            // Escape has raised the count as well, so it starts again for the next place.
            changes = 0;
        }

        // Here the button that builds comes where the sign was.
        var cell = Zones.Find("P00_CELL_05")!;
        LookAt(cell, new Vector2(0.83f, 0.12f));
        sign = PlaceOf(cell.View!.BuildIndicatorPivot.WorldPosition);
        ClickQuickly(sign, 6);
        // The first half makes sure that the test is about what it claims: BuyButton really lies
        // under the place that was clicked. The second half says that none of the clicks bought
        // anything.
        Assert.Equal(("BuyButton", false), (_game.Get<PointerDispatch>().FindPressed(sign)?.Name, cell.Build.IsBuilding));
        _game.Press(Key.Escape);

        // The first click beside a menu only closes it.
        LookAt(zone, new Vector2(0.1f, 0.5f));
        _game.Click("StatsButton");
        // Nine clicks go on for 1.8 seconds. The first closes the statistics, and a later one has
        // to be heard as a click on the cell.
        ClickQuickly(PlaceOf(zone.View!.Object.WorldPosition), 9);
        _game.Host.Run(0.5);
        Assert.True(_game.Get<ZoneMenu>().IsVisible);
    }

    [Fact]
    public void A_closed_room_leads_back_to_what_the_player_looked_at()
    {
        _game.Host.Run(1);
        var camera = _game.Get<PrisonLevelsCameraService>();
        // Noted once the view has come to rest, as the mark to which each closed room must return.
        var (focus, zoom) = (camera.Focus, camera.ZoomFactor);
        foreach (var room in new[] { "P00_CELL_02", "P00_CELL_05" })
        {
            Open(room);
            _game.Host.Run(1);
            // Without a real move away, the return checked below would prove nothing.
            Assert.True(Vector3.Distance(focus, camera.Focus) > 3);
            _game.Press(Key.Escape);
            _game.Host.Run(1);
            Assert.Equal(0, Vector3.Distance(focus, camera.Focus), 0.05f);
            Assert.Equal(zoom, camera.ZoomFactor, 0.01f);
        }

        // Whoever moves the view himself stays there.
        Open("P00_CELL_05");
        var input = _game.Get<PlayerInput>();
        // Drags the view by 200 to the left while the panel is open. The long waits let it come to
        // rest before the place is noted.
        input.Press(new Vector2(1000, 500));
        input.Move(new Vector2(800, 500));
        _game.Host.Run(1);
        input.Release();
        _game.Host.Run(3);
        var moved = camera.Focus;
        _game.Press(Key.Escape);
        _game.Host.Run(1);
        // Closing must not move the view at all now, and the drag must have led away from the old
        // place.
        Assert.Equal((0, true), (Vector3.Distance(moved, camera.Focus), Vector3.Distance(focus, moved) > 1));

        Open("P00_CELL_02");
        _game.Host.Run(1);
        _game.Click("EnergyAddButton");
        _game.Host.Run(1);
        Assert.Equal("Power station", _game.Read("TitleLabel"));
        var cell = Zones.Find("P00_CELL_05")!;
        _game.Get<PrisonUISystem>().ShowZone(cell).Forget();
        _game.Host.Run(1);
        Assert.True(_game.Get<BuildMenu>().IsVisible);
        // After the way through two other rooms, the plot is shown with the zoom from before the
        // first one was opened.
        Assert.Equal(zoom, camera.ZoomFactor, 0.01f);

        // Whoever pays for a new room wants to see it.
        _game.Click("BuyButton");
        _game.Host.Run(1);
        _game.Click("FinishButton");
        _game.Host.Run(1);
        // The view goes to the room's own zoom point and stays there, instead of returning as it
        // does after a mere look.
        Assert.Equal(0, Vector3.Distance(cell.View!.ZoomPoint!.Position, camera.Focus), 0.05f);
    }

    [Fact]
    public void Whoever_goes_back_while_the_view_still_moves_comes_no_nearer()
    {
        Open("P00_CELL_02");
        _game.Host.Run(1);
        _game.Tap("NextCellButton");
        // A tenth of a second leaves the view on its way to the next cell when Escape is pressed.
        _game.Host.Run(0.1);
        _game.Get<PlayerInput>().Press(Key.Escape);
        var camera = _game.Get<PrisonLevelsCameraService>();
        // The zoom from before each frame is kept and compared with the one after it. A larger
        // factor means farther away, so over sixty frames it may stay or grow, but must not shrink
        // once.
        for (var (frame, zoom) = (0, camera.ZoomFactor); frame < 60; frame++, zoom = camera.ZoomFactor)
        {
            _game.Host.RunFrame(HeadlessHost.FrameTime);
            Assert.True(camera.ZoomFactor >= zoom);
        }

        Assert.False(_game.Get<ZoneMenu>().IsVisible);
    }

    [Fact]
    public void A_piece_is_bought_for_its_price_and_figures_follow()
    {
        var cell = Open("P00_CELL_02");
        var zoom = _game.Get<PrisonLevelsCameraService>().ZoomFactor;
        _game.Click("P00_BOOKSHELF_ZoneButton");
        Assert.Equal("100", Price("BuildButton"));
        var money = Currency.Money;
        _game.Click("BuildButton");
        // The first level costs 100, and the button then asks 200 for the second.
        Assert.Equal((1, money - 100, "200"), (cell.Hierarchy.Children[2].Model.Level, Currency.Money, Price("UpgradeButton")));

        // What the room earns follows whoever moves in, and what has doubled it in the menu above.
        var prisoners = _game.Get<PrisonersSystem>();
        // The income line is empty of this effect until somebody lives here: one prisoner brings
        // 6.00, and the doubled income makes it 12.00 without the panel being opened again.
        prisoners.PutIntoCell(prisoners.Create(Danger.Low)!, (CellController)cell);
        Assert.StartsWith("6.00", ReadIncome(), StringComparison.Ordinal);
        _game.Click("VideoX2Button");
        _game.Get<ProfitsService>().EnableMultiplier("VIDEO_X2");
        _game.Press(Key.Escape);
        Assert.StartsWith("12.00", ReadIncome(), StringComparison.Ordinal);

        Currency.SetMoney(199.75);
        _game.Click("UpgradeButton");
        // 199.75 is less than the price of 200. The label cuts it to 199, since rounding up would
        // show money that cannot be spent.
        Assert.Equal((1, "199"), (cell.Hierarchy.Children[2].Model.Level, _game.Read("MoneyLabel")));
        Currency.SetMoney(99.999);
        // Smaller sums keep two digits, which are cut as well: 99.999 reads 99.99, not 100.
        Assert.Equal("99.99", _game.Read("MoneyLabel"));

        Currency.SetMoney(1e9);
        // Four purchases lead from level 1 to 5, after which the mark of the highest level stands
        // in place of the button.
        for (var level = 1; level < 5; level++)
        {
            _game.Click("UpgradeButton");
        }

        Assert.Equal(5, cell.Hierarchy.Children[2].Model.Level);
        Assert.Null(_game.Host.Scenes.FindByName("UpgradeButton"));
        Assert.NotNull(_game.Host.Scenes.FindByName("HighestLevelMark"));

        _game.Click("NextCellButton");
        Assert.Equal("Cell 103", _game.Read("TitleLabel"));

        // Past the last cell there is no arrow, but whoever clicks on opens nothing behind it.
        var arrow = PlaceOfPart("NextCellButton");
        _game.Click(arrow);
        _game.Click(arrow);
        Assert.Equal("Cell 104", _game.Read("TitleLabel"));
        var next = Zones.Find("P00_CELL_05")!.Build;
        // The next cell is built behind the open panel, so the arrow must come back without the
        // room being chosen anew.
        next.LevelUp();
        next.FinishBuildingProcess();
        _game.Click(arrow);
        Assert.Equal("Cell 105", _game.Read("TitleLabel"));
        _game.Press(Key.Escape);
        // Closing the room moves the view farther out than it was inside.
        Assert.True(_game.Get<PrisonLevelsCameraService>().ZoomFactor > zoom);

        string ReadIncome() => _game.Host.Scenes.FindByName("ResourceStats")!.GetBelow<StatDisplayer>()!.Object.GetBelow<Label>()!.Text;
    }

    [Fact]
    public void From_cell_to_cell_the_panel_stays_with_what_the_player_has_chosen()
    {
        Currency.SetMoney(1e6);
        Open("P00_CELL_01");
        _game.Click("P00_LAMP_ZoneButton");
        foreach (var cell in new[] { "Cell 101", "Cell 102", "Cell 103" })
        {
            Assert.Equal((cell, "Lamp"), (_game.Read("TitleLabel"), _game.Read("NameLabel")));
            // The lamp is built in three cells in turn, and the last click on the arrow leads on
            // to cell 104, where none has been built.
            _game.Click("BuildButton");
            _game.Click("NextCellButton");
        }

        // An empty place is worth more than one that is built.
        _game.Click("PreviousCellButton");
        // The lamp of cell 103 is already built, so the panel prefers the bookshelf, which is
        // still missing there.
        Assert.Equal("Bookshelf", _game.Read("NameLabel"));
        _game.Click("BuildButton");
        _game.Click("PreviousCellButton");
        _game.Click("BuildButton");
        _game.Click("P00_LAMP_ZoneButton");
        _game.Click("NextCellButton");
        // The bookshelf has been built here in the meantime. It no longer draws the panel away,
        // and the chosen lamp stays.
        Assert.Equal(("Cell 103", "Lamp"), (_game.Read("TitleLabel"), _game.Read("NameLabel")));
    }

    [Fact]
    public void Nothing_is_built_without_power()
    {
        foreach (var engine in Zones.FindByTemplate("P00_ENGINE"))
        {
            // The level is set directly in the model, so the supply has to be reckoned again by
            // Refresh before the lack of power shows.
            engine.Model.Level = 0;
        }

        _game.Get<EnergyService>().Refresh();
        Currency.SetMoney(1e6);
        Open("P00_CELL_02");
        _game.Click("P00_LAMP_ZoneButton");
        _game.Click("BuildButton");
        // The refusal comes before the payment, so not even a part of the price is missing.
        Assert.Equal(1e6, Currency.Money);
        Assert.StartsWith("Not enough power", _game.Read("AlertMessage"), StringComparison.Ordinal);
        Assert.False(Zones.Find("P00_CELL_05")!.Build.TryBuyLevel());
        // An engine can be bought without power, otherwise a prison without any could not get out
        // of that state.
        Assert.True(Zones.Find("P00_ENGINE_01")!.Build.TryBuyLevel());
    }

    [Fact]
    public void A_tap_opens_what_can_be_done_there()
    {
        (string Id, string Menu)[] taps =
        [
            ("P00_SECTOR_01", ""), ("P00_MODULE_01", ""), ("P00_RECEPTION_01", ""), ("P00_BED_01", ""), ("P00_CELL_06", ""), ("P00_CELL_07", ""),
            ("P00_CELL_05", "BuildMenu"), ("P00_SECTOR_02", "BuildMenu"), ("P00_KITCHEN_01", "ZoneMenu"),
        ];
        // An empty name stands for a place where no panel may open.
        foreach (var (id, menu) in taps)
        {
            Open(id);
            // The id appears on both sides, so it cannot fail itself but names the place in the
            // message when the menu differs.
            Assert.Equal((id, menu), (id, _game.Get<BuildMenu>().IsVisible ? "BuildMenu" : _game.Get<ZoneMenu>().IsVisible ? "ZoneMenu" : ""));
            // Escape is pressed only where a panel has opened, as it would otherwise act on
            // something else than a panel.
            if (menu.Length > 0)
            {
                _game.Press(Key.Escape);
            }
        }
    }

    [Fact]
    public void Beside_an_open_room_a_click_chooses_a_piece_turns_to_another_room_or_closes()
    {
        Currency.SetMoney(1e6);
        var (menu, cell) = (_game.Get<ZoneMenu>(), Open("P00_CELL_02"));
        Assert.Equal("Bookshelf", _game.Read("NameLabel"));
        // These pieces belong to the open cell, so a click on them in the prison chooses them in
        // the panel instead of closing it.
        ClickPiece("P00_TOILET_02");
        Assert.Equal("Toilet", _game.Read("NameLabel"));
        ClickPiece("P00_LAMP_02");
        Assert.Equal("Lamp", _game.Read("NameLabel"));

        _game.ClickWorld(Zones.Find("P00_CELL_03")!.View!.Object.WorldPosition + new Vector3(0, 0, -1));
        Assert.Equal((true, "Cell 103"), (menu.IsVisible, _game.Read("TitleLabel")));
        // This point lies just outside the entry and belongs to no room, so the click closes the
        // panel.
        _game.ClickWorld(cell.View!.EntryPoint!.WorldPosition + new Vector3(0, 0, -1));
        Assert.False(menu.IsVisible);

        Open("P00_CELL_05");
        _game.ClickWorld(cell.View!.Object.WorldPosition);
        // A click on a built room takes the player from the panel of a plot straight to that room.
        Assert.Equal((true, "Cell 102"), (menu.IsVisible, _game.Read("TitleLabel")));

        void ClickPiece(string id) => _game.ClickWorld(Zones.Find(id)!.View!.Object.WorldPosition);
    }

    [Fact]
    public void A_swipe_turns_to_the_cell_beside()
    {
        Open("P00_CELL_02");
        var input = _game.Get<PlayerInput>();
        (Vector2 Way, string Cell)[] swipes = [(new(0, 150), "Cell 102"), (new(-100, 10), "Cell 103"), (new(100, 10), "Cell 102")];
        // The swipes build on one another. A move of 150 along the height changes nothing, 100 to
        // the left leads to cell 103, and 100 to the right leads back to 102. The slight slant of
        // 10 does not matter.
        foreach (var (way, cell) in swipes)
        {
            input.Press(new Vector2(300, 250));
            input.Move(new Vector2(300, 250) + way);
            _game.Host.Run(0.2);
            input.Release();
            _game.Host.Run(0.5);
            Assert.Equal((way, cell), (way, _game.Read("TitleLabel")));
        }
    }

    [Fact]
    public void Lines_tell_what_is_and_what_the_next_level_changes()
    {
        // The expected texts carry their colours, so a gain shown in the colour of a loss fails
        // too.
        const string Green = "<color=#00C144>", Red = "<color=#FF5A5A>", Amber = "<color=#FFB428>", Water = "<color=#4CDBFF>", End = "</color>";
        var stats = _game.Get<ZoneStatsGenerator>();
        var bed = Zones.Find("P00_BED_01")!;
        Assert.Equal(["1.00" + Green + " +1.00" + End, "24" + Green + " +4" + End], Texts(stats.GenerateNecessitiesStats(bed)));
        bed.Model.Level = 5;
        // At the highest level there is no next one, so the coloured addition is missing and the
        // bare value remains.
        Assert.Equal(["16.00", "46"], Texts(stats.GenerateNecessitiesStats(bed)));

        var (lamp, prisoners) = (Zones.Find("P00_LAMP_01")!, _game.Get<PrisonersSystem>());
        // An empty cell gives the lamp two lines. With two inmates a third joins them, as the list
        // below shows.
        Assert.Equal(2, stats.GenerateResourcesStats(lamp).Count);
        for (var inmate = 0; inmate < 2; inmate++)
        {
            prisoners.PutIntoCell(prisoners.Create(Danger.Low)!, (CellController)lamp.Hierarchy.ParentZone!);
        }

        Assert.Equal(["0.00" + Green + " +1.00" + End, "2", "1"], Texts(stats.GenerateNecessitiesStats(lamp)));
        // What the next level adds to the income is green, and what it adds to the use of power is
        // red, although both carry a plus.
        Assert.Equal(
            ["38.00" + Green + " +2.00" + End, Amber + "1" + End + Red + " +1" + End, Water + "1" + End],
            Texts(stats.GenerateResourcesStats(lamp)));
        Assert.Equal(["1"], Texts(stats.GenerateBuildCostsStats(lamp)));

        Assert.Equal(Amber + "26" + End + Green + " +10" + End, Texts(stats.GenerateNecessitiesStats(Zones.Find("P00_ENGINE_01")!))[^1]);
        // For a time, less is better, so the minus is green here.
        Assert.Equal("5.0s" + Green + " -0.5" + End, Texts(stats.GenerateNecessitiesStats(Zones.Find("P00_STOVE_01")!))[0]);
        Zones.Find("P00_FRIDGE_01")!.Model.Level = 1;
        // The fridge shortens the work of the stove from 5.0 to 4.8 seconds, so a piece's line
        // depends on its neighbours as well.
        Assert.Equal("4.8s" + Green + " -0.5" + End, Texts(stats.GenerateNecessitiesStats(Zones.Find("P00_STOVE_01")!))[0]);

        var quarters = Zones.Find("P00_QUARTER_01")!;
        Assert.Equal(["100", "0", "15", "15"], Texts(stats.GenerateGuardsStats(quarters)));
        quarters.Hierarchy.Children[0].Model.Level = 5;
        // The first piece of the quarters at level 5 turns the second line from a plain 0 into a
        // green 5.
        Assert.Equal(Green + "5" + End, Texts(stats.GenerateGuardsStats(quarters))[1]);
    }

    [Fact]
    public void The_panel_of_a_plot_goes_when_a_list_leads_to_another_room()
    {
        Open("P00_CELL_05");
        // The statistics lie above the panel of the plot, so the step to another room has two
        // menus to clear away.
        _game.Click("StatsButton");
        _game.Get<PrisonUISystem>().ShowZone(Zones.Find("P00_CELL_02")!).Forget();
        _game.Host.Run(1);
        Assert.Equal((false, "Cell 102"), (_game.Get<BuildMenu>().IsVisible, _game.Read("TitleLabel")));
    }

    /// <summary>
    /// Runs with the cell still under construction, and with the work finished while the other menu
    /// lies above its panel.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_panel_follows_the_player_to_another_prison(bool isFinished)
    {
        var cell = Open("P00_CELL_05");
        _game.Click("BuyButton");
        // Forty reformed prisoners are registered so that the button to the next prison can be
        // used.
        _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.High, 40);
        _game.Click("PrestigeButton");
        if (isFinished)
        {
            cell.Build.FinishBuildingProcess();
        }

        _game.Tap("PRISON_01_GoToButton");
        _game.WaitForRestart();
        Assert.Equal(("PRISON_01", false), (_game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Id, _game.Get<PrisonUISystem>().HasAnyMenuActive));
    }

    [Fact]
    public void What_moves_finds_its_place_also_when_the_window_takes_another_shape_meanwhile()
    {
        var (screen, main, visitor) = (_game.Get<Screen>(), _game.Get<PrisonMainMenu>(), _game.Get<BoosterSystem>().Find("VIP_01")!);
        var (width, height) = (screen.Width, screen.Height);
        // A full second lets the panel and the button come to rest, and these places are the
        // measure for the end.
        Show(1);
        var places = Places();
        // Both parts are put away first, so that they have to move in again under the other shape.
        main.HideBoosterButton();
        _game.Press(Key.Escape);

        screen.Resize(height, width);
        _game.Host.Run(0.5);
        // A tenth of a second leaves both parts on their way when the window changes back. An end
        // point reckoned for the old shape would leave them in the wrong place.
        Show(0.1f);
        screen.Resize(width, height);
        _game.Host.Run(1);
        Assert.Equal(places, Places());

        void Show(float seconds)
        {
            _game.Get<SelectService>().Select(Zones.Find("P00_CELL_02")!.View!);
            main.ShowBoosterButton(visitor);
            _game.Host.Run(seconds);
        }

        (Vector2 Panel, Vector2 Button) Places() => (PlaceOf(_game.Get<ZoneMenu>().Object.Find("Content")!), PlaceOf(main.Object.Find("VipBoosterButton")!));

        // Inside this test the function hides the method of the same name, which takes a point of
        // the world. Rounding keeps tiny fractions from failing the comparison.
        static Vector2 PlaceOf(SceneObject part) => Vector2.Round(part.Get<Rectangle>()!.MiddleOnScreen);
    }

    [Fact]
    public void The_kitchen_serves_what_the_player_chooses_while_nobody_cooks()
    {
        const string Green = "<color=#00C144>", Red = "<color=#FF5A5A>", End = "</color>";
        var (food, stats) = (_game.Get<FoodService>(), _game.Get<ConsumableStatsGenerator>());
        _game.Get<TimeService>().SetGameTime(1230);
        var kitchen = Open("P00_KITCHEN_01");
        _game.Click("OtherTabButton");
        var page = _game.Host.Scenes.FindByName("KitchenContent")!;
        // Noted while the page rests, to be compared after it has been interrupted on its way.
        var place = page.Get<Rectangle>()!.AnchoredPosition;
        _game.Click("StartButton");
        Assert.Equal(ConsumableType.FoodMid, food.FoodSelected);
        Assert.Equal([Red + "-6" + End, "5", "5", Green + "66" + End], Texts(stats.GetTotalStats(kitchen)));

        Currency.SetMoney(1);
        // With 1 in money this click must not change the choice. The comparison further down would
        // show it.
        _game.Click("StartButton");
        Currency.SetMoney(1000);
        _game.Get<TimeService>().SetGameTime(1530);
        _game.Host.Run(0.5);
        _game.Click("StartButton");
        // At 1530 the kitchen is at work, so the choice made at 1230 stands and the player is told
        // why.
        Assert.Equal((ConsumableType.FoodMid, "The kitchen is open. Choose again when it closes."), (food.FoodSelected, _game.Read("AlertMessage")));

        _game.Press(Key.Escape);
        Assert.Equal((true, "Stove"), (_game.Get<ZoneMenu>().IsVisible, _game.Read("NameLabel")));

        // It has not come to rest when it is closed and opened again.
        _game.Tap("OtherTabButton");
        _game.Host.Run(0.1);
        // The button is called directly, as the page is still moving after a tenth of a second and
        // a click at a place might miss it.
        page.Find("BackButton")!.Get<Button>()!.Click();
        _game.Host.Run(0.05);
        _game.Click("OtherTabButton");
        // The page must come to rest where it did the first time, and must not be switched off by
        // the end of the closing that was interrupted.
        Assert.Equal((true, place), (page.Active, page.Get<Rectangle>()!.AnchoredPosition));
        _game.Press(Key.Escape);
        // The first press leaves the page of the kitchen and the second the panel itself.
        // LeaveButton, below, does both in one step.
        _game.Press(Key.Escape);
        Assert.False(_game.Get<ZoneMenu>().IsVisible);

        Open("P00_KITCHEN_01");
        _game.Click("OtherTabButton");
        _game.Click("LeaveButton");
        Assert.False(_game.Get<ZoneMenu>().IsVisible);
    }

    [Fact]
    public void The_laundry_names_no_price_as_nobody_pays_for_clothes()
    {
        var clothes = _game.Get<PrisonGameStaticModel>().Consumables;
        // The entry is replaced by a copy with a price of 3, so that there is something the lines
        // could wrongly show. Two lines without it must remain.
        clothes["PRISON_00_CLOTH"] = clothes["PRISON_00_CLOTH"] with { MoneyCost = 3 };
        Assert.Equal(["20", "5"], Texts(_game.Get<ConsumableStatsGenerator>().GetTotalStats(Zones.Find("P00_LAUNDRY_01")!)));
    }

    private static string[] Texts(IEnumerable<StatLine> lines) => [.. lines.Select(line => line.Text)];

    private ZoneController Open(string id)
    {
        var zone = Zones.Find(id)!;
        // Selecting through the service works wherever the view stands, as no point on the screen
        // has to be hit. The half second lets a panel come into place, and rooms without one
        // simply open nothing.
        _game.Get<SelectService>().Select(zone.View!);
        _game.Host.Run(0.5);
        return zone;
    }

    /// <summary>Begins a cell, closes its panel, and remembers where "Finish now" was.</summary>
    private (ZoneController Cell, int Gems, Vector2 FinishButton) LeaveSite()
    {
        var cell = Open("P00_CELL_05");
        _game.Click("BuyButton");
        // The place has to be read before Escape takes the panel away.
        var button = PlaceOfPart("FinishButton");
        _game.Press(Key.Escape);
        // The gems are counted after the purchase, so callers compare with what was there before
        // any attempt to finish the work.
        return (cell, Currency.Gems, button);
    }

    /// <summary>Moves the prison until the room is at that place of the screen, which reaches from 0 to 1.</summary>
    private void LookAt(ZoneController room, Vector2 center)
    {
        var camera = _game.Get<PrisonLevelsCameraService>();
        // The place on the screen is set before the move, which then brings the room there.
        camera.Center = center;
        camera.MoveCamera(room.View!.Object.WorldPosition, 0.5f, 0);
        _game.Host.Run(0.5);
    }

    private void DoubleClick(string button, double seconds = 0.2) =>
        DoubleClick(_game.Host.Scenes.FindByName(button)!.Get<Rectangle>()!.MiddleOnScreen, seconds);

    private void DoubleClick(Vector2 point, double seconds = 0.2)
    {
        _game.Get<PlayerInput>().Click(point);
        // The seconds lie between the two clicks, so they decide whether the pair counts as one
        // double click.
        _game.Host.Run(seconds);
        _game.Click(point);
    }

    private void ClickQuickly(Vector2 point, int times, double pace = 0.2, int hand = PlayerInput.Mouse)
    {
        for (var click = 0; click < times; click++)
        {
            _game.Get<PlayerInput>().Click(point, hand);
            // The pause follows the last click too, so the whole takes times multiplied by pace:
            // twelve clicks at 0.2 last 2.4 seconds.
            _game.Host.Run(pace);
        }
    }

    private Vector2 PlaceOfPart(string name) => _game.Host.Scenes.FindByName(name)!.Get<Rectangle>()!.MiddleOnScreen;

    private Vector2 PlaceOf(Vector3 place)
    {
        // The result holds for the view as it is now. Once the camera moves, the same room lies at
        // another point.
        var point = _game.Get<Cameras>().Main!.View.ToScreen(place);
        return new Vector2(point.X, point.Y);
    }

    private string Price(string button) => _game.Host.Scenes.FindByName(button)!.Find("Price/Amount")!.Get<Label>()!.Text;
}
