/*
 * Plays the game by clicks, keys and passing time, and compares what the header, popups, alerts
 * and timetable show with the services behind them. xUnit creates the class anew for each test, so
 * each has a fresh game, which Dispose ends. Time passes when a test lets it: Host.Run and
 * PlayHours give fades, popups and money in flight the time they need before they are read. Tasks
 * returned by popups are therefore kept and not awaited while open, since the test itself must go
 * on to answer them.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Popups;
using Gatehouse.Prison.Menus.Schedule;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>What the player always sees.</summary>
public sealed class PlayScreenTests : IDisposable
{
    private readonly PlayedGame _game = new();

    private PrisonUISystem Ui => _game.Get<PrisonUISystem>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_riot_is_told_with_its_time_until_it_ends()
    {
        var (riots, alert) = (_game.Get<RiotService>(), _game.Get<PrisonMainMenu>().Object.Find("RiotAlert")!);
        // The two parts disappear in different ways: the area is switched off, while the edge
        // stays and loses its colour. Hence one is asked for Active and the other for its alpha.
        var (area, edge) = (alert.Find("Area")!, alert.Find("Top")!.Get<Image>()!);
        Assert.Equal((false, 0), (area.Active, edge.Color.A));

        riots.StartRiot();
        _game.Host.Run(1.5);
        Assert.Equal((true, "1m 59s"), (area.Active, area.Find("TimeLeft")!.Get<Label>()!.Text));
        Assert.NotEqual(0, edge.Color.A);

        riots.FinishRiot();
        // Alpha must be exactly 0 again, so the edge gets half a second to fade.
        _game.Host.Run(0.5);
        Assert.Equal((false, 0), (area.Active, edge.Color.A));
    }

    [Fact]
    public void Every_figure_of_the_header_is_true()
    {
        // Times are written as hours and minutes in one number, so 1130 is 11:30. Another 0.55
        // hours are 33 minutes, which leads to 12:03, just after the meal has begun.
        _game.Get<TimeService>().SetGameTime(1130);
        _game.PlayHours(0.55f);
        Assert.Equal(("Income", "icon_activity_eat"), (_game.Read("Label"), Picture("ActivityIcon")));

        // Cooks and janitors begin and end their hours meanwhile: the picture must not blink.
        _game.Get<PrisonHeader>().SetNewActivity(Activities.Eat);
        // Read without running the game in between, so even one transparent frame after the
        // repeated activity would be noticed.
        Assert.Equal(byte.MaxValue, _game.Host.Scenes.FindByName("ActivityIcon")!.Get<Image>()!.Color.A);

        // The expected texts come from the same formatters as the game uses. This checks that the
        // header shows the right figure, not how it is written.
        Assert.Equal(_game.Get<CurrencyService>().Money.ToShortUnitWithUnits(), _game.Read("MoneyLabel"));
        Assert.Equal(_game.Get<CurrencyService>().Gems.ToCommaSeparated(), _game.Read("GemsLabel"));
        Assert.Equal(UnifiedTime.ToReadable24HoursFormat(_game.Get<TimeService>().GameTime), _game.Read("TimeLabel"));

        var (beds, energy) = (_game.Read("PrisonersLabel"), _game.Read("EnergyLabel"));
        Assert.StartsWith("0/", beds, StringComparison.Ordinal);
        var prisoners = _game.Get<PrisonersSystem>();
        prisoners.PutIntoCell(prisoners.Create(Danger.Low)!, prisoners.FindFreeCell(Danger.Low)!);
        // The first character is the number of inmates, so "0/12" would have to become "1/12" with
        // the number of beds unchanged.
        Assert.Equal("1" + beds[1..], _game.Read("PrisonersLabel"));

        var cell = _game.Get<ZonesSystem>().Find(ZonesBuildIndicatorService.CanBeBuilt).OfType<CellController>().First();
        // The level is raised first, then the work is ended at once, so the test need not wait for
        // the building time.
        cell.Build.LevelUp();
        cell.Build.FinishBuildingProcess();
        // Nobody has moved in since, so a different text means that the number of beds has grown.
        Assert.NotEqual("1" + beds[1..], _game.Read("PrisonersLabel"));
        Assert.NotEqual(energy, _game.Read("EnergyLabel"));

        _game.Host.Run(3);
        Assert.Null(_game.Host.Scenes.FindByName("MoneyAlertWidget"));
    }

    [Fact]
    public void Much_news_at_once_leaves_the_prison_in_view()
    {
        foreach (var amount in Enumerable.Range(101, 8))
        {
            _game.Get<PrisonMainMenu>().ShowBenefitAlert(BenefitType.PrisonerReformed, amount);
            _game.Host.Run(0.1);
        }

        // Eight alerts came within 0.8 seconds. The three latest remain, and 101 to 105 have made
        // way for them.
        Assert.Equal(["+106", "+107", "+108"], Lines());
        _game.Host.Run(3);
        Assert.Empty(Lines());

        // What comes in on a journey is no news any more where it ends.
        _game.Get<PrisonLevelsSystem>().EnterPrison("PRISON_01");
        // Two seconds lie within the journey: the alert is still shown here, and must be gone once
        // the next prison has started.
        _game.Host.Run(2);
        _game.Get<PrisonMainMenu>().ShowBenefitAlert(BenefitType.Money, 449);
        Assert.NotEmpty(Lines());
        _game.WaitForRestart();
        Assert.Empty(Lines());

        // Asks for the main menu at each call, so that after a journey the menu then in use is
        // read. Lines out of use stay among the children and are inactive.
        IEnumerable<string> Lines() => _game.Get<PrisonMainMenu>().Object.Find("BenefitsAlerts")!.Children
            .Where(static line => line.Active)
            .Select(static line => line.Find("Background/AmountLabel")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_dot_calls_for_staff_while_nobody_works_in_a_room()
    {
        var (workers, menu) = (_game.Get<WorkersSystem>(), _game.Get<PrisonMainMenu>().Object);
        // The filter is applied as the loop goes on, so a kind is judged after the earlier
        // hirings. The dot must stay until the last such room has somebody.
        foreach (var kind in workers.Kinds.Where(kind => kind is { HiredWorkers.Count: 0, HomeZone.IsBuilt: true }))
        {
            Assert.True(HasDot());
            workers.Hire(kind.Type);
        }

        Assert.False(HasDot());
        // One guard was hired above, so this leaves the guards' room empty again.
        workers.Fire(PeopleType.Guard);
        Assert.True(HasDot());

        bool HasDot() => menu.Find("BottomBar/EmployeesButton/Alert")!.Active;
    }

    [Fact]
    public void Offers_stand_beside_the_prison_for_as_long_as_they_are_of_use()
    {
        Assert.Equal((true, false), Offers());
        _game.Get<Preferences>().Set("VideoAdSystem_watchedVideos_All", 10);
        // The count was written straight into the preferences, so the menu is told to look again.
        _game.Get<PrisonMainMenu>().Refresh();
        Assert.Equal((true, true), Offers());

        _game.Get<ManagerSystem>().Hire("bookkeeper");
        _game.Get<ManagerSystem>().Hire("no_ads");
        // The button is still there to be clicked right after the hiring. It has to be gone once
        // the offer has been opened and left.
        _game.Click("StartPackButton");
        _game.Press(Key.Escape);
        Assert.Equal((false, false), Offers());

        (bool StartPack, bool NoAds) Offers() =>
            (_game.Host.Scenes.FindByName("StartPackButton") is not null, _game.Host.Scenes.FindByName("NoAdsButton") is not null);
    }

    [Fact]
    public void The_back_key_asks_before_it_ends_the_game()
    {
        _game.Press(Key.Escape);
        Assert.Equal("Leave the game", _game.Read("TitleLabel"));
        // This Escape closes the question, and the next one opens it again for the Cancel button.
        // The key therefore answers like Cancel and does not quit.
        _game.Press(Key.Escape);
        _game.Press(Key.Escape);
        _game.Click("CancelButton");
        Assert.Equal((false, false), (_game.Get<BinaryChoicePopup>().IsVisible, _game.Get<ApplicationLife>().QuitWanted));

        _game.Press(Key.Escape);
        _game.Click("AcceptButton");
        Assert.True(_game.Get<ApplicationLife>().QuitWanted);
    }

    [Fact]
    public void Questions_are_answered_by_keys_as_well()
    {
        // However often Left is pressed here, Enter then refuses: the question closes and the game
        // goes on.
        _game.Press(Key.Escape);
        _game.Press(Key.Left);
        _game.Press(Key.Left);
        _game.Press(Key.Left);
        _game.Press(Key.Enter);
        Assert.Equal((false, false), (_game.Get<BinaryChoicePopup>().IsVisible, _game.Get<ApplicationLife>().QuitWanted));

        // No question is open now, so Enter must do nothing. Had it opened one, the next Escape
        // would close it and the check for visibility would fail.
        _game.Press(Key.Enter);
        _game.Press(Key.Escape);
        _game.Get<FilteredInputModule>().Lock();
        _game.Press(Key.Enter);
        Assert.True(_game.Get<BinaryChoicePopup>().IsVisible);
        _game.Get<FilteredInputModule>().Unlock();
        // Without an arrow key, Enter accepts. The earlier move to the left is not carried over
        // into a new question.
        _game.Press(Key.Enter);
        Assert.True(_game.Get<ApplicationLife>().QuitWanted);
    }

    [Fact]
    public void A_click_beside_a_menu_closes_it_but_answers_no_question()
    {
        // A point near the left edge of the window, outside the menu and the question.
        var beside = new Vector2(5, 300);
        _game.Click("ScheduleButton");
        _game.Click(beside);
        Assert.False(_game.Get<ScheduleMenu>().IsVisible);
        _game.Press(Key.Escape);
        _game.Click(beside);
        Assert.True(_game.Get<BinaryChoicePopup>().IsVisible);
    }

    [Fact]
    public async Task The_world_can_be_tapped_when_the_last_menu_has_closed()
    {
        var tapped = 0;
        _game.Get<SelectService>().ZoneSelected += _ => tapped++;
        var plot = FindPlot();
        // Awaiting the answer here would never end, because the click that gives it comes further
        // down in this same method.
        var answer = Ui.ShowBinaryChoicePopup("UI_REVIEW_TITLE", "UI_REVIEW_DESCRIPTION_1", "UI_BUTTON_SURE", "UI_BUTTON_NO_MUCH");
        _game.Host.Run(0.5);

        // Two requests have failed.
        var message = Task.WhenAll(Ui.ShowErrorPopup(), Ui.ShowErrorPopup());
        _game.Host.Run(0.5);
        // Without their backgrounds, the popups no longer catch the click themselves. What keeps
        // the world from being tapped must then be that a menu is open.
        foreach (var popup in new PrisonMenu[] { _game.Get<BinaryChoicePopup>(), _game.Get<LabelPopup>() })
        {
            popup.Object.Find("Background")!.Active = false;
        }

        _game.Click(plot);
        _game.Press(Key.Escape);
        // One Escape has answered both error messages, and has not reached the question beneath
        // them.
        Assert.Equal((true, false), (message.IsCompleted, answer.IsCompleted));
        _game.Click(plot);
        Assert.Equal(0, tapped);

        _game.Click("CancelButton");
        // Already answered by the click on Cancel, so this await returns at once.
        Assert.False(await answer);
        _game.Click(plot);
        Assert.Equal(1, tapped);
    }

    [Fact]
    public void A_menu_makes_room_for_that_of_a_zone()
    {
        var asked = new List<string>();
        _game.Get<SelectService>().ZoneSelected += zone => asked.Add(zone.Id);
        _game.Click("ScheduleButton");
        var station = _game.Get<ZonesSystem>().FindFirstByZoneType(ZoneType.Generator)!;
        Ui.ShowZone(station).Forget();
        _game.Host.Run(0.5);
        // The zone is announced once even though its menu was opened by a call and not by a tap.
        Assert.Equal([station.Id], asked);
        Assert.False(_game.Get<ScheduleMenu>().IsVisible);
    }

    [Fact]
    public void Nobody_closes_the_popup_that_waits_for_the_server()
    {
        Ui.ShowServerResponsePopup();
        _game.Press(Key.Escape);
        var popup = _game.Get<WaitingServerResponsePopup>();
        Assert.True(popup.IsVisible);
        // The wait of half a second is kept: still visible after 0.4 seconds, gone after 0.9. The
        // task is complete when the popup has closed.
        var hidden = Ui.HideServerResponsePopup(0.5f);
        _game.Host.Run(0.4);
        Assert.True(popup.IsVisible);
        _game.Host.Run(0.5);
        Assert.Equal((false, true), (popup.IsVisible, hidden.IsCompleted));
    }

    [Fact]
    public void The_clock_leads_to_the_timetable()
    {
        _game.Get<TimeService>().SetGameTime(2330);
        _game.Host.Run(0.1);
        _game.Click("ScheduleButton");
        var now = _game.Get<ScheduleMenu>().Object.Find("Content/CurrentActivity")!;
        Assert.Equal(("Sleep", "22:00", "06:00"), (Text("Name"), Text("StartTime"), Text("EndTime")));
        // At 23:30, 1.5 of the 8 hours from 22:00 to 06:00 have passed, so the bar stands at
        // 0.1875.
        Assert.Equal(1.5f / 8, now.Find("CurrentTimeBar")!.Get<Slider>()!.Value, 0.01f);

        // Seven hours later it is 06:30. The menu has stayed open, so its line must change by
        // itself.
        _game.PlayHours(7);
        Assert.Equal("Cell time", Text("Name"));
        _game.Click("BackButton");
        Assert.False(_game.Get<ScheduleMenu>().IsVisible);

        string Text(string name) => now.Find(name)!.Get<Label>()!.Text;
    }

    [Fact]
    public void What_goes_on_through_midnight_is_one_line_of_the_timetable()
    {
        ScheduleTime evening = new(2200, 2400), night = new(0, 600), noon = new(1200, 1230);
        // The evening ends at 2400 and the night begins at 0, which makes one line from 2200 to
        // 600. It comes after noon, as lines are ordered by their start.
        Assert.Equal([noon, new(2200, 600)], Times(evening, night, noon));
        // The same two alone, with the night named first, remain two lines.
        Assert.Equal([night, evening], Times(night, evening));

        var sleep = new ScheduledActivity(new ScheduleEntry(), new(2200, 600));
        // Neither 2200 nor 600 itself counts as within the activity, but 2300 and 100 do, on both
        // sides of midnight.
        Assert.Equal([false, true, true, false, false], new[] { 2200, 2300, 100, 600, 1200 }.Select(sleep.IsOn));
        // At 100, three of eight hours are over, which gives 0.375. After the end, progress stays
        // at 1 and does not begin again.
        Assert.Equal([0, 0.375f, 1, 1], new[] { 2200, 100, 600, 1200 }.Select(sleep.GetProgress));

        static IEnumerable<ScheduleTime> Times(params ScheduleTime[] times) =>
            ScheduledActivity.ListDay([new ScheduleEntry { ScheduleTimes = times }]).Select(line => line.Time);
    }

    [Fact]
    public void Money_that_flies_to_its_counter_is_saved_with_the_prison_that_earned_it()
    {
        var (currency, effects) = (_game.Get<CurrencyService>(), _game.Get<ResourcesEffectsService>());
        currency.SetMoney(100);
        effects.AddMoneyAnimated(20);
        // The amount is credited when it arrives, about a second after the start: not yet at 0.9
        // seconds, but by 1.1.
        _game.Host.Run(0.9);
        Assert.Equal(100, currency.Money);
        _game.Host.Run(0.2);
        Assert.Equal(120, currency.Money);

        effects.AddMoneyAnimated(30);
        _game.Travel("PRISON_01");
        _game.Travel("PRISON_00");
        // The 120 and the 30 still in flight at departure make at least 150. The range above
        // leaves room for other income on the way.
        Assert.InRange(_game.Get<CurrencyService>().Money, 150, 180);
    }

    [Fact]
    public void A_journey_shows_where_it_leads()
    {
        _game.Get<PrisonLevelsSystem>().EnterPrison("PRISON_01");
        _game.Host.Run(0.25);
        Assert.Equal("Harbour Prison", _game.Read("NameLabel"));
        _game.WaitForRestart();
        _game.Host.Run(0.5);
        Assert.False(_game.Get<PrisonLevelLoadingScreen>().IsVisible);
    }

    [Fact]
    public void Tutorials_put_the_screens_away_and_bring_them_back()
    {
        Begin(ETutorial.Entrance);
        Assert.Equal((false, false), (_game.Get<PrisonHeader>().Object.Active, _game.Get<PrisonMainMenu>().IsVisible));
        // Begun without ending the first one, so the screens must come back through the new
        // tutorial.
        Begin(ETutorial.Kitchen);
        Assert.Equal((true, true), (_game.Get<PrisonHeader>().Object.Active, _game.Get<PrisonMainMenu>().IsVisible));

        void Begin(ETutorial tutorial)
        {
            _game.Get<TutorialService>().StartTutorial(tutorial);
            _game.Host.Run(0.5);
        }
    }

    [Fact]
    public void No_tutorial_begins_behind_a_menu_that_would_cover_what_it_points_at()
    {
        _game.Get<Preferences>().Set(nameof(ETutorial.Evolution), 0);
        // Opens the question about leaving, which serves as the menu in the way.
        _game.Press(Key.Escape);
        var levels = _game.Get<PrisonLevelsSystem>();
        // Registers exactly as many as the next prison asks for, which is what the tutorial waits
        // for. It must be held back while the question is open and begin once it has closed, not
        // be lost.
        levels.LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, levels.Find("PRISON_01")!.Model.StaticModel.TotalPrisonersRequired);
        _game.Host.Run(1);
        Assert.False(_game.Get<TutorialService>().IsAnyTutorialRunning);
        _game.Press(Key.Escape);
        _game.Host.Run(1);
        Assert.True(_game.Get<TutorialService>().IsAnyTutorialRunning);
    }

    [Fact]
    public void Staff_is_hired_at_its_price_and_let_go()
    {
        _game.Click("EmployeesButton");
        _game.Click("PRISON_00_CHEF_HireButton");
        Assert.Equal(("3/17", 450), (_game.Read("TotalEmployees"), _game.Get<CurrencyService>().Money));
        _game.Click("FireButton");
        // Answers the question with no, so the number stays at three. The list behind the question
        // remains open for the next click.
        _game.Press(Key.Escape);
        Assert.Equal("3/17", _game.Read("TotalEmployees"));
        foreach (var left in new[] { "2/17", "1/17" })
        {
            // The second time, the button lies just below the answer to the first question.
            _game.Click("FireButton");
            _game.Click("AcceptButton");
            Assert.Equal(left, _game.Read("TotalEmployees"));
        }
    }

    [Fact]
    public void Whoever_clicks_twice_reads_the_question_and_hires_nobody_behind_it()
    {
        _game.Get<Screen>().Resize(540, 960);
        _game.Click("EmployeesButton");

        // At its lower edge, where "Yes" comes.
        ClickTwice(PlaceOf("FireButton") + new Vector2(0, 12));
        // The second click falls on the question 0.2 seconds after it appeared and must not count
        // as a yes. The two workers remain and the question stays open.
        Assert.Equal("2/17", _game.Read("TotalEmployees"));

        // In a wide window, "Hire" lies behind it.
        _game.Get<Screen>().Resize(1280, 720);
        _game.Host.Run(1);
        var money = _game.Get<CurrencyService>().Money;
        // The question has been open for over a second, so the first click is a yes. The second
        // meets what lies behind and must hire nobody: one worker less, the same money.
        ClickTwice(PlaceOf("AcceptButton"));
        Assert.Equal(("1/17", money), (_game.Read("TotalEmployees"), _game.Get<CurrencyService>().Money));

        Vector2 PlaceOf(string button) => _game.Host.Scenes.FindByName(button)!.Get<Rectangle>()!.MiddleOnScreen;

        void ClickTwice(Vector2 place)
        {
            _game.Click(place);
            _game.Host.Run(0.2);
            _game.Click(place);
        }
    }

    [Fact]
    public void A_change_is_written_also_for_a_kind_that_no_designer_has_set_up()
    {
        var pool = _game.Get<InternalPool<DeltaDisplayer>>();
        Assert.Equal(6, pool.Size);
        var displayer = pool.Spawn();
        displayer.Show(DeltaType.Water, 1000, 1);
        Assert.Equal(["1,000", "+1"], Texts());
        // The cast makes a kind that has no set-up of its own. Both texts must still be written,
        // and a change of 0 gets no plus sign.
        displayer.Show((DeltaType)(-1), 10, 0);
        Assert.Equal(["10", "0"], Texts());

        IEnumerable<string> Texts() => displayer.Object.GetAllBelow<Label>(includeInactive: true).Select(label => label.Text);
    }

    [Fact]
    public void A_new_room_brings_new_staff_into_the_list()
    {
        // Opens the list once before the room exists, so that a list filled at the first opening
        // and never again would be found out.
        _game.Click("EmployeesButton");
        _game.Press(Key.Escape);
        var room = _game.Get<ZonesSystem>().Find("P00_MAINTENANCE_01")!;
        room.Build.LevelUp();
        room.Build.FinishBuildingProcess();
        _game.Click("EmployeesButton");
        // The room adds four places, from 17 to 21, and nobody has been hired for them.
        Assert.Equal("2/21", _game.Read("TotalEmployees"));
    }

    private string? Picture(string name) => _game.Host.Scenes.FindByName(name)!.Get<Image>()!.Sprite?.Name;

    /// <summary>An empty lot that no popup covers.</summary>
    private Vector2 FindPlot()
    {
        // The place in the world is projected by the main camera, and its depth is dropped. The
        // zone needs a view even though nothing is built there.
        var place = _game.Get<Cameras>().Main!.View.ToScreen(_game.Get<ZonesSystem>().Find("P00_BATHROOM_01")!.View!.Object.WorldPosition);
        return new Vector2(place.X, place.Y);
    }
}
