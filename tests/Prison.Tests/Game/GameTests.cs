/*
 * Plays the game and checks its clock, saves, travel and inmates across closing, killing and
 * reopening. The usual path is to change the state through the services, note what matters, close
 * and open the game, and compare; Describe turns the state into text for this. Services are
 * fetched again after a reopening, so that the checks see the game that was loaded and not the one
 * before. Tests of damaged saves edit the files between Close and Open, and those that expect
 * complaints check them and then clear them.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Employees;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Vehicles;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

public sealed class GameTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_prison_earns_every_hour()
    {
        var (money, profits) = (_game.Get<CurrencyService>().Money, _game.Get<ProfitsService>().Profits);
        Assert.Equal(_game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.StaticModel.InitialMoney, money);
        Assert.NotEqual(0, profits);

        // After one bus and before the next, so that nobody comes.
        _game.Get<TimeService>().SetGameTime(1100);
        // From 11:00, 22.5 hours lead to 9:30 on the next day and past 22 full hours; each of
        // these pays once, the half hour nothing.
        _game.PlayHours(22.5f);
        Assert.Equal((money + (22 * profits), 930), (_game.Get<CurrencyService>().Money, _game.Get<TimeService>().GameTime));
    }

    [Fact]
    public void A_closed_game_opens_as_it_was()
    {
        var zone = _game.Get<ZonesSystem>().Find(ZonesBuildIndicatorService.CanBeBuilt)[0];
        zone.Build.LevelUp();

        // Nobody builds on while the game opens.
        _game.Get<WorkersSystem>().Fire(PeopleType.Builder);
        // Lets the work go on for half an hour and then stops it, so that the zone is saved half
        // built.
        zone.Build.SetSpeedLevel(1);
        _game.PlayHours(0.5f);
        zone.Build.SetSpeedLevel(0);
        _game.Get<ManagerSystem>().Hire("director");
        _game.Get<FoodService>().SelectFood(ConsumableType.FoodHigh);
        _game.Get<CurrencyService>().AddMoney(1234.5);
        _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, 1);
        var left = Describe();
        _game.Close();

        _game.Open();
        Assert.Equal(left, Describe());
        Assert.Equal((true, 2.5f), (_game.Get<ZonesSystem>().Find(zone.Id)!.Build.IsBuilding, _game.Get<ProfitsService>().TotalMultiplier));

        // What is never written looks the same before and after.
        Assert.Equal((ConsumableType.FoodHigh, 1u), (_game.Get<FoodService>().FoodSelected, _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.ReformedPrisonersByType[Danger.Low]));
    }

    [Fact]
    public void A_damaged_save_is_replaced_by_the_copy_on_the_server()
    {
        _game.Get<CurrencyService>().SetMoney(4321);

        // The first copy is a few seconds old, and the next one not yet due.
        _game.Get<Preferences>().Set("LAST_SERVER_SAVE_TIME", 0);
        // Losing the focus makes the game save, and the second that follows lets the copy reach
        // the server.
        _game.Host.SetFocus(false);
        _game.Host.Run(1);
        _game.Close();
        // The text breaks off in the middle of a name. With the older save deleted too, only the
        // server's copy is left.
        File.WriteAllText(_game.SaveFile, """{"time": 5, "prisons": {"pri""");
        File.Delete(_game.SaveFile + ".old");
        _game.Open();
        Assert.Equal(4321, _game.Get<CurrencyService>().Money);
        Assert.Contains("It is kept as save.bytes.broken", Assert.Single(_game.Complaints), StringComparison.Ordinal);
        _game.Complaints.Clear();
    }

    [Fact]
    public void Half_a_save_is_none()
    {
        _game.Get<SaveService>().Save();
        _game.Close();
        var save = File.ReadAllText(_game.SaveFile);
        File.WriteAllText(_game.SaveFile + ".old", save);
        // Cuts the text right after the first closing brace behind "zones": what is there reads
        // well, but the outer objects never end. The complete copy lies beside it as .old.
        File.WriteAllText(_game.SaveFile, save[..(save.IndexOf('}', save.IndexOf("\"zones\"", StringComparison.Ordinal)) + 1)]);
        _game.Open();
        Assert.Contains("the one before takes its place", Assert.Single(_game.Complaints), StringComparison.Ordinal);
        _game.Complaints.Clear();
    }

    [Fact]
    public void A_game_killed_after_ten_idle_minutes_has_lost_one_at_most()
    {
        _game.Host.Run(600);
        var time = _game.Get<TimeService>().RealTime;
        // Nothing is saved on the way out, so the last save made while idling has to do, and it
        // may be 60 seconds old at most.
        _game.Kill();
        _game.Open();
        Assert.InRange(time - _game.Get<SaveService>().CurrentSaveModel!.Time, 0, 60);
    }

    [Fact]
    public void A_purchase_right_before_the_game_begins_anew_costs_neither_staff_nor_the_place()
    {
        _game.Travel("PRISON_01");
        var staff = _game.Get<WorkersSystem>().GetAllWorkersHiredCount();
        Assert.True(_game.Get<CurrencyService>().TrySpendMoney(1));
        // Time in the background makes the game start anew, here straight after the purchase.
        _game.Host.StayMinimised(60);
        _game.WaitForRestart();
        Assert.Equal(("PRISON_01", staff), (_game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Id, _game.Get<WorkersSystem>().GetAllWorkersHiredCount()));
    }

    [Fact]
    public void Nothing_in_a_damaged_save_counts_as_nothing_and_without_a_prison_the_one_before_is_taken()
    {
        _game.Get<CurrencyService>().SetMoney(4321);
        _game.Get<SaveService>().Save();
        _game.Close();
        var save = File.ReadAllText(_game.SaveFile);
        // The empty list of prisoners becomes [null], which is valid only because nobody is
        // imprisoned yet. The visited prisons already hold an entry, so there a comma follows.
        File.WriteAllText(_game.SaveFile, save.Replace("\"prisoners\":[", "\"prisoners\":[null", StringComparison.Ordinal).Replace("\"visitedPrisonLevelIds\":[", "\"visitedPrisonLevelIds\":[null,", StringComparison.Ordinal));
        _game.Open();
        Assert.Equal(4321, _game.Get<CurrencyService>().Money);
        Assert.Empty(_game.Complaints);

        _game.Close();
        File.WriteAllText(_game.SaveFile + ".old", save);
        // This is sound JSON but holds no prison, so the copy kept as .old must be taken instead.
        File.WriteAllText(_game.SaveFile, """{"time": 5, "prisons": {"prisons": null}}""");
        _game.Open();
        Assert.Equal(4321, _game.Get<CurrencyService>().Money);
        Assert.Contains("it holds no prison", Assert.Single(_game.Complaints), StringComparison.Ordinal);
        _game.Complaints.Clear();
    }

    [Fact]
    public void A_prison_that_can_not_be_loaded_is_told_on_the_screen()
    {
        // The prison is taken out of the loaded data only, and the file stays whole. Entering it
        // must then end in a popup and a complaint.
        _game.Get<PrisonGameStaticModel>().PrisonLevels.Remove("PRISON_00");
        _game.Get<PrisonLevelsSystem>().EnterPrison("PRISON_00");
        _game.Host.Run(3);
        Assert.True(_game.Host.Scenes.Find<BrokenDataPopup>()!.IsVisible);
        Assert.Contains("game-data.json: \"prisonLevels\" has no \"PRISON_00\"", _game.Complaints);
        _game.Complaints.Clear();
    }

    [Fact]
    public void A_full_disk_is_told_on_the_screen_as_long_as_it_is_full()
    {
        // A folder with the name of the file that is written first makes the save fail, as a full
        // disk would.
        Directory.CreateDirectory(_game.SaveFile + ".new");
        _game.Get<SaveService>().Save();
        Assert.NotNull(_game.Host.Scenes.FindByName("SaveAlert"));
        Assert.Single(_game.Complaints);

        // Who travels meanwhile finds his prison as he left it.
        _game.Get<CurrencyService>().SetMoney(4321);
        _game.Travel("PRISON_01");
        _game.Travel("PRISON_00");
        Assert.Equal(4321, _game.Get<CurrencyService>().Money);
        _game.Complaints.Clear();

        Directory.Delete(_game.SaveFile + ".new");
        // The first save that succeeds takes the alert away.
        _game.Get<SaveService>().Save();
        Assert.Null(_game.Host.Scenes.FindByName("SaveAlert"));
    }

    [Fact]
    public void A_menu_that_was_open_when_the_game_began_anew_listens_no_more()
    {
        _game.Click("EmployeesButton");
        // Must be held from before the restart, since a later Get could return the menu of the new
        // game.
        var menu = _game.Get<EmployeesMenu>();
        Assert.True(menu.IsSubscribedToEvents);
        _game.Host.StayMinimised(60);
        _game.WaitForRestart();
        Assert.False(menu.IsSubscribedToEvents);
    }

    [Fact]
    public void Time_away_pays_for_an_hour_at_most()
    {
        _game.PlayHours(0.2f);
        var (money, profits) = (_game.Get<CurrencyService>().Money, _game.Get<ProfitsService>().Profits);
        _game.Close();
        _game.Open(60);
        // A minute away is worth four hours of the game, which makes an hour 240 hours, or ten
        // days. Three decimals are compared, as sums of fractions aren't exact.
        Assert.Equal(money + (4 * profits), _game.Get<CurrencyService>().Money, 3);

        // Minimised, or on a computer that sleeps, the game starts anew as well.
        _game.Host.StayMinimised(60);
        _game.WaitForRestart();
        Assert.Equal(money + (8 * profits), _game.Get<CurrencyService>().Money, 3);

        // An hour is ten days, and the prison was closed for the rest of the time.
        var time = _game.Get<TimeService>().GameTime;
        _game.Close();
        _game.Open(100_000);
        // Ten whole days bring the clock back to the same time of day; the margin of ten is for
        // what passes while the game opens.
        Assert.InRange(_game.Get<TimeService>().GameTime, time, time + 10);
    }

    [Fact]
    public void Time_away_pays_also_while_the_deputy_has_news()
    {
        _game.Get<Preferences>().Set(nameof(ETutorial.Evolution), 0);
        var levels = _game.Get<PrisonLevelsSystem>();
        // Brings the next prison within reach, which sets off the tutorial. The assertion below
        // makes sure that it is running when the game closes.
        levels.LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, levels.Find("PRISON_01")!.Model.StaticModel.TotalPrisonersRequired);
        _game.Host.Run(1);
        Assert.True(_game.Get<TutorialService>().IsAnyTutorialRunning);
        var money = _game.Get<CurrencyService>().Money;
        _game.Close();
        _game.Open(3600);
        _game.Host.Run(2);
        Assert.True(_game.Get<CurrencyService>().Money > money);
    }

    /// <summary>
    /// The clock ends at 22:59, 23:59, 6:29 and 7:29. Starting a minute before the full hour makes
    /// it run through the change instead of being set beyond it.
    /// </summary>
    [Theory]
    [InlineData(2059, 2f, false)]
    [InlineData(2159, 2f, false)]
    [InlineData(559, 0.5f, false)]
    [InlineData(659, 0.5f, true)]
    public void Cells_are_locked_from_evening_to_morning(int from, float hours, bool isOpen)
    {
        _game.Get<TimeService>().SetGameTime(from);
        _game.PlayHours(hours);
        Assert.All(
            _game.Get<ZonesSystem>().ZonesInScene.Where(zone => zone is CellController { IsBuilt: true }),
            cell => Assert.Equal(isOpen, ((ZoneCellView)cell.View!).DoorView!.IsOpen));
    }

    [Fact]
    public void Inmates_are_found_in_their_cells_and_leave_when_their_time_is_over()
    {
        var prisoners = _game.Get<PrisonersSystem>();
        // Copied to an array before anyone moves in, because a cell that fills up would no longer
        // match the filter.
        var cells = _game.Get<ZonesSystem>().ZonesInScene.OfType<CellController>().Where(cell => cell.HasFreeSpot).ToArray();
        foreach (var cell in cells)
        {
            var prisoner = prisoners.Create(cell.DangerType)!;
            prisoners.PutIntoCell(prisoner, cell);
            Assert.Equal(cell, prisoner.Cell);
            prisoner.PrisonerModel.DaysInPrison = 1;
        }

        _game.PlayHours(0.1f);
        var (left, profits) = (Describe(), _game.Get<ProfitsService>().Profits);
        _game.Close();
        _game.Open();
        Assert.Equal((left, profits), (Describe(), _game.Get<ProfitsService>().Profits));
        // A tenth of an hour and a reopening must not count as a day.
        Assert.All(_game.Get<PrisonersSystem>().Prisoners, static prisoner => Assert.Equal(1, prisoner.PrisonerModel.DaysInPrison));

        _game.Close();
        _game.Open(3600);
        // An hour away is ten days, enough for those placed here to serve their time. Others may
        // have left as well, hence at least as many as there were cells.
        var reformed = _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.Model.ReformedPrisonersByType[Danger.Low];
        Assert.True(reformed >= cells.Length, $"{reformed} of {cells.Length} have left");
    }

    /// <summary>An update may have changed it. Elsewhere nobody would feed him.</summary>
    [Fact]
    public void Whoever_lives_in_a_wing_is_as_dangerous_as_it_is_meant_for()
    {
        _game.Get<EntranceService>().PutBusloadIntoCells();
        _game.Close();
        // Changes the danger written in the save, so that it no longer fits the wing; on loading,
        // the wing must win.
        File.WriteAllText(_game.SaveFile, File.ReadAllText(_game.SaveFile).Replace("\"dangerType\":0", "\"dangerType\":1", StringComparison.Ordinal));
        _game.Open();
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(_game.Get<PrisonersSystem>().Prisoners);
        Assert.All(_game.Get<PrisonersSystem>().Prisoners, static prisoner => Assert.Equal(Danger.Low, prisoner.Danger));
    }

    [Fact]
    public void Each_prison_is_found_as_it_was_left()
    {
        _game.PlayHours(3.5f);
        var left = Describe();
        Travel("PRISON_01");
        var second = _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!;
        // The second prison starts with its own money, not with what the first one had.
        Assert.Equal((second.Model.StaticModel.InitialMoney, true), (_game.Get<CurrencyService>().Money, second.View is not null));
        Assert.All(_game.Get<ZonesSystem>().ZonesInScene, zone => Assert.StartsWith("P01", zone.Id, StringComparison.Ordinal));
        _game.Host.Run(0.1);
        Assert.Equal(8, _game.Get<TimeService>().Hour);

        Travel("PRISON_00");
        Assert.Equal(left, Describe());
    }

    /// <summary>A purchase can end, and be saved, at any moment of the travel.</summary>
    private void Travel(string prisonId)
    {
        _game.Get<PrisonLevelsSystem>().EnterPrison(prisonId);
        _game.WaitUntil(
            () =>
            {
                // Runs with each look, so a travel that is only half done gets saved too.
                _game.Get<SaveService>().Save();
                // Both are asked for, so the wait ends neither in the old prison nor before play
                // has begun in the new one.
                return _game.Get<GameSystem>().IsPlaying && _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel?.Id == prisonId;
            },
            17);
    }

    /// <summary>The loaded prison and what belongs to all, as a save holds it. The clock goes on while the game opens.</summary>
    private string Describe()
    {
        // Without a previous save the model holds only the loaded prison, which Single relies on,
        // and a time of 0 keeps the moment out of the text.
        var save = _game.Get<SaveModelGenerator>().GenerateSaveModel(previous: null, time: 0);
        var prison = save.Prisons.Prisons.Values.Single();
        prison.GameTime = 0;
        // As text, two states can be compared in one step, and a failure shows the place where
        // they differ.
        return _game.Get<JsonSystem>().SerializeObject((prison, save.Profits, save.Managers));
    }
}
