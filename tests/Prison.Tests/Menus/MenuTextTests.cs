/*
 * Opens menus in a played game, makes their texts longer or their figures larger, and measures
 * what is then drawn. The first test collects its complaints in one list and asserts at the end,
 * so a single run names the collisions of many menus. Translate lengthens a text, while Covers and
 * PlaceOf judge overlap on the canvas; the other tests compare heights or edges within one button,
 * line or header. A changed text is laid out while the host runs, so a short run stands between
 * the change and the measuring.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Stats;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>What a menu says can be read.</summary>
public sealed partial class MenuTextTests
{
    /// <summary>There is a little of it around letters and in pictures.</summary>
    private const float Air = 4f;

    private static readonly string[] Buttons =
        ["StatsButton", "EmployeesButton", "PrestigeButton", "ShopButton", "SettingsButton", "VideoX2Button", "ScheduleButton", "PrisonersButton"];

    [Theory]
    [InlineData(1280, 720, null)]
    [InlineData(720, 1280, "PRISON_01")]
    public void Every_text_has_its_room_also_in_longer_languages(int width, int height, string? builtPrison)
    {
        using var game = new PlayedGame(builtPrison);
        game.Get<Screen>().Resize(width, height);
        game.Host.Run(0.5);
        var ui = game.Get<PrisonUISystem>();
        var mistakes = new List<string>();
        foreach (var button in Buttons)
        {
            // Found through what the button opens, and before the click, so that the same menu can
            // be asked afterwards whether it is visible.
            var menu = ui.FindMenu(game.Host.Scenes.FindByName(button)!.Get<MenuButton>()!.Opens)!;
            game.Click(button);
            Assert.True(menu.IsVisible);
            Read(menu.Object);
        }

        // One zone stands for those that share a template and are alike built or unbuilt. The
        // array fixes the choice before the loop runs the game on. A zone that opens neither of
        // the two menus is passed over.
        foreach (var zone in game.Get<ZonesSystem>().ZonesInScene.DistinctBy(static zone => (zone.Model.Template, zone.IsBuilt)).ToArray())
        {
            ui.ShowZone(zone);
            game.Host.Run(0.5);
            if (ui.Object.GetAllBelow<PrisonMenu>().FirstOrDefault(static menu => menu is { IsVisible: true, Object.Name: "ZoneMenu" or "BuildMenu" }) is { } menu)
            {
                Read(menu.Object);
            }
        }

        game.Get<PrisonMainMenu>().ShowBenefitAlert(BenefitType.PrisonerReformed, 1234567);
        game.Host.Run(0.5);
        Read(game.Host.Scenes.FindByName("BenefitsAlerts")!);
        Mistakes.AssertNone(mistakes);

        // Leaves the menu as it was: the texts are put back and Escape closes it, so that the next
        // button can be reached.
        void Read(SceneObject menu)
        {
            var parts = menu.GetAllBelow<Graphic>().Where(static part => part.Object.Get<EmptyNote>() is null).ToArray();
            // The tuple keeps the first wording, which the loop below overwrites. It must be an
            // array: a query read later would yield the lengthened texts, and the complaints and
            // the restoring would use those.
            var texts = parts.OfType<Label>().Where(static label => label.Text.Length > 0).Select(static label => (Label: label, label.Text)).ToArray();
            foreach (var (label, text) in texts)
            {
                // Doubles the first two words outside of marks: "<b>Hire</b> staff now" becomes
                // "<b>HireHire</b> staffstaff now".
                label.Text = Translate(text);
            }

            game.Host.Run(0.1);
            mistakes.AddRange(
                from text in texts
                from part in parts
                where part != text.Label && Covers(part, text.Label)
                select $"{menu.Name}: {part.Object.Path} covers \"{text.Text}\"");
            mistakes.AddRange(
                from text in texts
                where text.Label.Written.Width > text.Label.Rectangle.Size.X + Air
                select $"{menu.Name}: there is no room for \"{text.Text}\"");
            foreach (var (label, text) in texts)
            {
                label.Text = text;
            }

            game.Press(Key.Escape);
        }
    }

    [Fact]
    public void The_dearest_improvement_fits_on_its_button()
    {
        using var game = new PlayedGame();
        game.Get<PrisonUISystem>().ShowZone(game.Get<ZonesSystem>().Find("P00_CELL_01")!);
        game.Host.Run(0.5);
        game.Click("P00_BED_ZoneButton");
        var button = game.Host.Scenes.FindByName("UpgradeButton")!;
        // The highest money cost of any zone is put on this one button, so no zone needs to be
        // brought to that level.
        button.Get<BuyButton>()!.SetPrice(game.Get<PrisonGameStaticModel>().Zones.Values.SelectMany(static zone => zone.MoneyCost).Max());
        game.Host.Run(0.1);
        // Equal heights mean that the amount still stands on one line like the caption; a wrapped
        // one would be higher.
        Assert.Equal(LineOf("Price/Amount"), LineOf("Caption"));

        float LineOf(string part) => button.Find(part)!.Get<Label>()!.Written.Height;
    }

    [Fact]
    public void The_highest_income_fits_beside_the_inmates()
    {
        using var game = new PlayedGame("PRISON_01");
        var profits = game.Get<ProfitsService>();
        // With the multipliers all on, income is at its widest. ToList also takes a copy, so
        // enabling them cannot disturb the walk.
        profits.Multipliers.ToList().ForEach(multiplier => profits.EnableMultiplier(multiplier.Id));
        game.Click("StatsButton");
        game.Click("CellsButton");
        Check();
        game.Get<StatsMenu>().ShowModules(game.Get<ZonesSystem>().Find("P01_SECTOR_02")!);
        game.Host.Run(0.5);
        Check();

        void Check()
        {
            var lines = game.Get<StatsMenu>().Object.GetAllBelow<SectorInfoWidget>();
            Assert.NotEmpty(lines);
            foreach (var line in lines)
            {
                // Shrinks both parts to the width of their content. Otherwise the check below
                // would compare the edges of their boxes and not of what is written.
                line.Object.Find("Prisoners")!.Add(new FitContent { Width = true });
                line.Object.Find("Income")!.Add(new FitContent { Width = true });
            }

            game.Host.Run(0.1);
            Assert.All(lines, line => Assert.True(Place(line, "Prisoners").Right < Place(line, "Income").Left));
        }

        static Area Place(SectorInfoWidget line, string part) => line.Object.Find(part)!.Get<Rectangle>()!.SeenFrom(line.Object.Get<Rectangle>()!);
    }

    [Fact]
    public void The_figures_of_a_rich_player_fit_in_the_shortest_row()
    {
        using var game = new PlayedGame("PRISON_01");
        // Half the wide width, rounded up so that the window does not fall below it by a fraction.
        game.Get<Screen>().Resize((int)MathF.Ceiling(Canvases.WideWidth / 2), 720);
        var profits = game.Get<ProfitsService>();
        profits.Multipliers.ToList().ForEach(multiplier => profits.EnableMultiplier(multiplier.Id));
        var header = game.Get<PrisonHeader>().Object;
        header.Find("Money/GemsTab/GemsLabel")!.Get<Label>()!.Text = "99,999";
        game.Host.Run(0.1);
        Assert.True(Place("Money/GemsTab").Right < Place("Prison/ScheduleTab").Left);

        Area Place(string part) => header.Find(part)!.Get<Rectangle>()!.SeenFrom(header.Get<Rectangle>()!);
    }

    /// <summary>In other languages, short texts may be twice as long; long ones grow less.</summary>
    private static string Translate(string text) => Word().Replace(text, "$0$0", 2);

    /// <summary>The part lies on the text, or is a ground that ends in the middle of it.</summary>
    private static bool Covers(Graphic part, Label text)
    {
        // Both sides of the overlap must exceed Air. Another label is then at fault at once, a
        // picture just when it leaves part of the text uncovered. For a text of 100 by 20, a
        // ground beneath all of it shares 100 by 20, distance 0, and passes; one that ends halfway
        // shares 50 by 20, distance 50, and is reported.
        var place = PlaceOf(text);
        var common = place.Common(PlaceOf(part));
        return common is { Width: > Air, Height: > Air } && (part is Label || Vector2.Distance(common.Size, place.Size) > Air);
    }

    /// <summary>Where a part is seen on the canvas. What a list shows ends where the list does.</summary>
    private static Area PlaceOf(Graphic part)
    {
        // A label counts with its written extent, which may be smaller or larger than its
        // rectangle.
        var area = (part as Label)?.Written ?? part.Rectangle.Area;
        var place = Area.Between(part.Rectangle.OnCanvas(new(area.Left, area.Bottom)), part.Rectangle.OnCanvas(new(area.Right, area.Top)));
        // The search begins at the parent, so a list is not cut by itself. The call for the list's
        // own ground cuts it in turn by a list further up, and ends where there is none.
        return part.Object.Parent?.GetAbove<ScrollView>()?.Object.Get<Graphic>() is { } list ? place.Common(PlaceOf(list)) : place;
    }

    /// <summary>What stands between the marks of a text.</summary>
    [GeneratedRegex(@"(?<!<[^>]*)\p{L}+")]
    private static partial Regex Word();
}
