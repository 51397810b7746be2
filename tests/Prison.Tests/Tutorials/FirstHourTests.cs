/*
 * Plays the tutorials by doing what they show. Follow asks FindPlaceToTap where the hand, the
 * arrow or the deputy's speech wants a tap, clicks there, and goes on until a given condition
 * holds. FindState names the tutorial and its step, and Follow fails when that name stays the same
 * for too long. The tests use this loop to reach a certain step, or disturb it by resizing the
 * window, leaving the game, reading slowly or clicking out of turn.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.People;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.Tutorials.Pointers;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Tutorials;

/// <summary>Somebody plays for the first time, and does what he is shown.</summary>
public sealed class FirstHourTests : IDisposable
{
    /// <summary>
    /// Follow counts half a second for each round, however long the round really took, so this
    /// allows 120 rounds without a new state.
    /// </summary>
    private const float MostSecondsWithoutNews = 60;

    /// <summary>The arrow over the prison hangs so high above what it means.</summary>
    private static readonly Vector3 BelowTheArrow = new(0, -2, 0);

    private readonly PlayedGame _game = new(hasTutorials: true);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Whoever_follows_the_deputy_can_run_a_prison(int width, int height)
    {
        // Resized before the first step, so the whole course is played once in a wide window and
        // once in a tall one.
        _game.Get<Screen>().Resize(width, height);
        Follow(IsOver);

        var zones = _game.Get<ZonesSystem>();
        Assert.True(zones.Find("P00_BOOKSHELF_01")!.IsBuilt);
        Assert.True(zones.Find("P00_CELL_05")!.Build.IsBuilding);
        Assert.Equal(1, _game.Get<PeopleSystem>().Count(PeopleType.Chef));

        // An hour later, so many have gone home as better people.
        var levels = _game.Get<PrisonLevelsSystem>();
        levels.LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, levels.Find("PRISON_01")!.Model.StaticModel.TotalPrisonersRequired);
        // Reaching the number only makes the next prison available. The tutorials must lead the
        // player to choose it, and after the restart the levels are looked up afresh.
        Follow(() => levels.PrisonLevelIdToLoad == "PRISON_01");
        _game.WaitForRestart();
        Follow(IsOver);
        Assert.Equal("PRISON_01", _game.Get<PrisonLevelsSystem>().CurrentPrisonLevelId);
    }

    [Fact]
    public void The_deputy_keeps_pointing_to_the_right_place_while_the_window_changes()
    {
        var screen = _game.Get<Screen>();
        var last = "";
        Follow(() =>
        {
            // Follow calls this condition before it looks for the place to tap, so the place is
            // worked out for the window as just turned. Width and height change places once for
            // each new state.
            if (FindState() is var state && state != last)
            {
                last = state;
                screen.Resize(screen.Height, screen.Width);
            }

            return IsOver();
        });
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_goes_on_when_he_comes_back()
    {
        var seen = new HashSet<string>();
        Follow(() =>
        {
            // Add is true only for a state not seen before. Without that, coming back into the
            // same state would close the game again and again.
            if (_game.Get<TutorialService>().IsAnyTutorialRunning && seen.Add(FindState()))
            {
                _game.Close();
                _game.Open(3600);
            }

            return IsOver();
        });
        Assert.Contains("ReleaseTutorial.Farewell", seen);
        Assert.Equal(1, _game.Get<PeopleSystem>().Count(PeopleType.Guard));
        // However many absences of 3600 there were, the clock has not gone past 910 by the end of
        // the lessons.
        Assert.InRange(_game.Get<TimeService>().GameTime, 900, 910);
    }

    [Fact]
    public void Whoever_clicks_without_a_pause_opens_nothing_between_the_lessons()
    {
        for (var clicks = 0; !IsOver(); clicks++)
        {
            Assert.True(clicks < 2000, $"Nothing new comes after {FindState()}");
            // Where nothing is shown he goes for the shop button, and where that is missing for
            // the middle of the screen. So each gap between two lessons is tried with the click
            // that would open the shop.
            _game.Get<PlayerInput>().Click(FindPlaceToTap() ?? Find("ShopButton")?.Get<Rectangle>()!.MiddleOnScreen ?? _game.Get<Screen>().Size / 2);
            _game.Host.Run(0.1);
            Assert.False(_game.Get<ShopMenu>().IsVisible);
        }
    }

    [Fact]
    public void Whoever_clicks_on_and_on_at_a_cell_opens_it_once_the_deputy_asks_for_that()
    {
        Follow(() => FindState() == "CellTutorial.Needs");
        for (var clicks = 0; !_game.Get<ZoneMenu>().IsVisible; clicks++)
        {
            // A hundred clicks with 0.2 seconds after each give the menu about 20 seconds to open.
            Assert.True(clicks < 100, $"Nothing new comes after {FindState()}");
            _game.Get<PlayerInput>().Click(ZoneOnScreen("P00_CELL_01"));
            _game.Host.Run(0.2);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_clicks_what_the_deputy_asks_for_while_he_still_speaks_is_heard(bool clicksAgain)
    {
        // The four steps stand in the order in which the tutorials reach them, since each call
        // follows on from where the last one ended.
        Answer("CellTutorial.TapTheCell", "ZoneMenu", () => ZoneOnScreen("P00_CELL_01"));
        Answer("KitchenTutorial.WeNeedACook", "EmployeesMenu", () => Find("EmployeesButton")!.Get<Rectangle>()!.MiddleOnScreen);
        Answer("BuildTutorial.TapThePlot", "BuildMenu", () => ZoneOnScreen("P00_CELL_05"));
        Answer("ReleaseTutorial.MorePrisons", "PrestigeMenu", () => Find("PrestigeButton")!.Get<Rectangle>()!.MiddleOnScreen);

        void Answer(string state, string menu, Func<Vector2> place)
        {
            Follow(() => FindState() == state);
            _game.Host.Run(5);
            // The place is worked out only now, when the step is reached, and is kept for the
            // later clicks, so all of them hit the same spot.
            var (input, spot) = (_game.Get<PlayerInput>(), place());
            input.Click(spot);
            _game.Host.Run(0.35);
            // The second tap is held for 0.3 seconds and the third comes when the menu is already
            // open. Neither may shut it again.
            if (clicksAgain)
            {
                input.Press(spot);
                _game.Host.Run(0.3);
                input.Release();
                _game.Host.Run(0.7);
                Assert.True(_game.Get<PrisonUISystem>().FindMenu(menu)!.IsVisible, menu);
                input.Click(spot);
            }

            _game.Host.Run(1.5);
            Assert.True(_game.Get<PrisonUISystem>().FindMenu(menu)!.IsVisible, menu);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void However_slowly_somebody_reads_all_his_men_live_through_the_first_night(float secondsToRead)
    {
        Follow(IsOver, secondsToRead);
        // The array keeps the eight men of this moment, so that whoever drops out of the list
        // during the next 20 hours is still checked.
        var men = _game.Get<PrisonersSystem>().Prisoners.ToArray();
        Assert.Equal(8, men.Length);
        _game.PlayHours(20);

        // A fight costs safety and health, and may break somebody however fast the player reads.
        Assert.DoesNotContain(men, static man => man.Necesities is { IsAngry: true, AngryFactor: not (NecesityType.Security or NecesityType.Health) });
    }

    [Fact]
    public void The_governor_comes_once_the_deputy_has_told_of_him()
    {
        var governor = _game.Get<BoosterSystem>().Find("VIP_01")!;
        // Ten seconds of reading before each tap give the governor time to turn up too early, if
        // he could.
        Follow(() => FindState() == "ReleaseTutorial.TheGovernor", secondsToRead: 10);
        Assert.False(governor.IsReadyToBeClaimed);
        Follow(IsOver);
        _game.WaitUntil(() => governor.IsReadyToBeClaimed, 5);
    }

    [Fact]
    public void Whoever_brings_his_prison_to_a_new_computer_knows_the_game_already()
    {
        Follow(IsOver);
        _game.Close();
        // Deleted after the game is closed, and together with the older copy, so that no
        // preferences are left to read. What the player knows must then come from his saved
        // prison.
        File.Delete(_game.FileOf(Preferences.FileName));
        File.Delete(_game.FileOf(Preferences.FileName + ".old"));
        _game.Open(3600);
        Assert.True(IsOver());
        Assert.False(_game.Get<TutorialService>().IsPlayerLearning);
    }

    /// <summary>
    /// The service is looked up at each call, because tests close and reopen the game while they
    /// follow. Unknown stands for no tutorial left to start.
    /// </summary>
    private bool IsOver() => !_game.Get<TutorialService>().IsAnyTutorialRunning && _game.Get<TutorialService>().FindTutorialToStart() == ETutorial.Unknown;

    /// <summary>Taps wherever he is shown to. Something new must come of it soon, or else what he taps is covered, or not what is meant.</summary>
    private void Follow(Func<bool> isOver, float secondsToRead = 0)
    {
        // The empty text equals no result of FindState, which gives at least a dot, so the first
        // round counts as news.
        var (state, seconds) = ("", 0f);
        for (; !isOver(); seconds += 0.5f)
        {
            if (FindState() is var now && now != state)
            {
                (state, seconds) = (now, 0f);
            }

            Assert.True(seconds < MostSecondsWithoutNews, $"Nothing new comes after {state}");
            // The place is looked up again after the reading, because the pointer may have moved
            // or gone by then.
            if (FindPlaceToTap() is not null)
            {
                _game.Host.Run(secondsToRead);
            }

            if (FindPlaceToTap() is { } place)
            {
                _game.Click(place);
            }
            else
            {
                _game.Host.Run(0.5);
            }
        }
    }

    private string FindState()
    {
        // Takes the first machine that is enabled and gives a name such as "CellTutorial.Needs".
        // With none enabled the result is just ".".
        var machine = Find("Tutorials")!.GetAllBelow<StateMachine>().FirstOrDefault(static machine => machine.Enabled);
        return $"{machine?.Machine}.{machine?.State?.Name}";
    }

    private Vector2? FindPlaceToTap()
    {
        // The order matters: while the background button is there it is tapped first, whatever
        // else is pointed at. Then comes the hand on the screen, then the arrow in the world, and
        // null means there is nothing to tap.
        if (Find("TutorialBackgroundButton") is not null)
        {
            return _game.Get<Screen>().Size / 2;
        }

        if (Find("Pointer")?.Get<Rectangle>() is { } hand)
        {
            // The width divided by the root of two is half the diagonal of a square: a hand 100
            // wide is tapped about 71 left of its origin, measured in its own frame.
            return hand.OnScreen(new Vector2(-hand.Size.X / MathF.Sqrt(2), 0));
        }

        return Find(nameof(TutorialWorldPointer)) is { } arrow ? OnScreen(arrow.WorldPosition + BelowTheArrow) : null;
    }

    private Vector2 ZoneOnScreen(string id) => OnScreen(_game.Get<ZonesSystem>().Find(id)!.View!.Object.WorldPosition);

    private Vector2 OnScreen(Vector3 place)
    {
        var point = _game.Get<Cameras>().Main!.View.ToScreen(place);
        return new Vector2(point.X, point.Y);
    }

    private SceneObject? Find(string name) => _game.Host.Scenes.FindByName(name);
}
