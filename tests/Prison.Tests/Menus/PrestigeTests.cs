/*
 * Follows the player along the chain of prisons: what the next one requires, the journey there,
 * the closing of the one left behind, and the points per prison. Tests register reformed prisoners
 * directly on a level and then read the cards and the points panel. FindCard and Texts count the
 * active cards from 0, so card 0 is PRISON_00 and card 1 is PRISON_01. The points follow from the
 * expected figures: 1 for a low danger, 100 for a middle one and 200 for a high one.
 */
using System.Globalization;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Prestige;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>The chain of prisons, as the player sees it.</summary>
public sealed class PrestigeTests : IDisposable
{
    private readonly PlayedGame _game = new();

    private PrisonLevelController First => _game.Get<PrisonLevelsSystem>().Find("PRISON_00")!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_next_prison_tells_what_it_asks_for_and_opens_once()
    {
        First.RegisterReformedPrisoners(Danger.Low, 39);
        _game.Click("PrestigeButton");
        Assert.Equal(("39", "at least 40 from", "Valley Prison"), (_game.Read("TotalReformeds"), _game.Read("RequirementsLabel"), _game.Read("RequirementsPrisonLabel")));
        // There is no button to go where the player already is.
        Assert.Null(_game.Host.Scenes.FindByName("PRISON_00_GoToButton"));
        // With 39 of 40 points, the click must not start a journey, so the next prison is still
        // the present one.
        _game.Click("PRISON_01_GoToButton");
        Assert.Equal("PRISON_00", _game.Get<PrisonLevelsSystem>().NextPrisonLevelId);

        _game.Get<Preferences>().Set(nameof(ETutorial.Evolution), 0);
        // Four prisoners of high danger bring 800 points, and with the 39 that makes 839. The open
        // menu must show it without being opened again.
        First.RegisterReformedPrisoners(Danger.High, 4);
        _game.Host.Run(1);
        Assert.Equal("839", _game.Read("TotalReformeds"));
        Assert.DoesNotContain("at least 40 from", Texts(1));
        _game.Tap("PRISON_01_GoToButton");
        // The second tap comes while the first is already taking effect, and must not start
        // another journey.
        _game.Tap("PRISON_01_GoToButton");
        _game.Host.Run(1);
        Assert.False(_game.Get<TutorialService>().IsAnyTutorialRunning, "The deputy tells of what the player has found already");
        // Escape on the way must neither turn back nor leave a menu open on arrival.
        _game.Press(Key.Escape);
        _game.WaitForRestart();
        Assert.Equal("PRISON_01", _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel?.Id);
        Assert.False(_game.Get<PrisonUISystem>().HasAnyMenuActive, "Nobody goes back on the way");
    }

    [Fact]
    public void A_prison_left_alone_closes_after_its_time_until_the_player_comes_back()
    {
        _game.Travel("PRISON_01");
        _game.Click("PrestigeButton");
        Assert.Contains("You are here", Texts(1));
        // The time left runs down from an hour: after 30 seconds 59 whole minutes remain, and
        // after 90 seconds 58.
        _game.Host.Run(30);
        Assert.Equal(59, ReadMinutesLeft());
        _game.Host.Run(60);
        Assert.Equal(58, ReadMinutesLeft());

        _game.Close();
        // The game is opened as if 3600 seconds had passed, so the rest of the hour ran out while
        // it was closed.
        _game.Open(3600);
        _game.Click("PrestigeButton");
        Assert.Contains("Closed", Texts(0));
        _game.Click("PRISON_00_GoToButton");
        _game.WaitForRestart();
        _game.Click("PrestigeButton");
        Assert.Contains("You are here", Texts(0));
        Assert.DoesNotContain("Closed", Texts(0));

        // From a text such as "59m 30s", the part before the first "m" gives 59. Single fails if
        // no text or more than one on the card looks like a time.
        int ReadMinutesLeft() => int.Parse(Texts(0).Single(text => text.Contains("m ", StringComparison.Ordinal)).Split('m')[0], CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Points_are_told_for_one_prison_or_for_all_and_only_their_panel_closes()
    {
        First.RegisterReformedPrisoners(Danger.High, 4);
        _game.Get<PrisonLevelsSystem>().Find("PRISON_01")!.RegisterReformedPrisoners(Danger.Mid, 1);
        _game.Click("PrestigeButton");
        // The figures are for low, middle and high danger, then their sum. The menu's own button
        // counts both prisons, 800 and 100; that on the first card leaves out the 100 of
        // PRISON_01.
        foreach (var (button, points) in new[] { ("Content/InfoButton", "0 100 800 900"), ("Content/ScrollRect/Cards/Prisons/UnlockedPrisonLevelWidget/InfoButton", "0 0 800 800") })
        {
            // Found by its path, because both buttons have the same name.
            _game.Get<PrestigeMenu>().Object.Find(button)!.Get<Button>()!.Click();
            _game.Host.Run(0.5);
            var tabs = _game.Get<PrisonersReformedContent>().Object.Find("Content/Tabs")!.Children;
            Assert.Equal(points, string.Join(' ', tabs.Select(tab => tab.Children[^1].Get<Label>()!.Text)));
            _game.Press(Key.Escape);
            Assert.Equal((true, false), (_game.Get<PrestigeMenu>().IsVisible, _game.Get<PrisonersReformedContent>().IsVisible));
        }

        // Whoever goes home while the panel is open counts there, too.
        _game.Click("InfoButton");
        First.RegisterReformedPrisoners(Danger.High, 1);
        // Gives the open panel a little over a second to take up the new 200 points.
        _game.Host.Run(1.1);
        Assert.Equal("1,100", _game.Get<PrisonersReformedContent>().Object.Find("Content/Tabs")!.Children[^1].Children[^1].Get<Label>()!.Text);
        _game.Press(Key.Escape);
        Assert.Equal("1,100", _game.Read("TotalReformeds"));

        // Months of play bring millions, and each figure stays on its own ground.
        First.RegisterReformedPrisoners(Danger.High, 100_000);
        _game.Click("InfoButton");
        Assert.All(
            _game.Get<PrisonersReformedContent>().Object.Find("Content/Tabs")!.Children,
            tab => Assert.True(tab.Children[^1].Get<Label>()!.Written.Width < tab.Get<Rectangle>()!.Size.X));
    }

    [Fact]
    public void The_list_begins_at_the_prison_that_the_player_is_in()
    {
        _game.Travel("PRISON_01");
        var view = _game.Get<PrestigeMenu>().Object.Find("Content/ScrollRect")!.Get<Rectangle>()!;
        // A view this low cannot show the cards all at once, so the list has to scroll. It is set
        // before the menu opens, as the place is chosen then.
        view.SizeDelta = view.SizeDelta with { Y = 200 };
        _game.Click("PrestigeButton");
        Assert.Equal(view.Area.Center.Y, FindCard(1).Get<Rectangle>()!.SeenFrom(view).Center.Y, 1f);
    }

    /// <summary>
    /// Inactive cards are skipped, so the number is the place among those shown. A number beyond
    /// them throws.
    /// </summary>
    private SceneObject FindCard(int prison) =>
        _game.Get<PrestigeMenu>().Object.Find("Content/ScrollRect/Cards/Prisons")!.Children.Where(card => card.Active).ElementAt(prison);

    /// <summary>All that the card of a prison says.</summary>
    private string[] Texts(int prison) => [.. FindCard(prison).GetAllBelow<Label>().Select(label => label.Text)];
}
