using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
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
public sealed class MenuTextTests
{
    private static readonly string[] Buttons =
        ["StatsButton", "EmployeesButton", "PrestigeButton", "ShopButton", "SettingsButton", "VideoX2Button", "ScheduleButton", "PrisonersButton"];

    [Theory]
    [InlineData(1280, 720, null)]
    [InlineData(720, 1280, "PRISON_01")]
    public void No_text_covers_another(int width, int height, string? builtPrison)
    {
        using var game = new PlayedGame(builtPrison);
        game.Get<Screen>().Resize(width, height);
        game.Host.Run(0.5);
        var ui = game.Get<PrisonUISystem>();
        foreach (var button in Buttons)
        {
            var menu = ui.FindMenu(game.Host.Scenes.FindByName(button)!.Get<MenuButton>()!.Opens)!;
            game.Click(button);
            Read(menu);
        }

        foreach (var zone in game.Get<ZonesSystem>().ZonesInScene.DistinctBy(static zone => (zone.Model.Template, zone.IsBuilt)).ToArray())
        {
            ui.ShowZone(zone);
            game.Host.Run(0.5);
            if (ui.Object.GetAllBelow<PrisonMenu>().FirstOrDefault(static menu => menu is { IsVisible: true, Object.Name: "ZoneMenu" or "BuildMenu" }) is { } menu)
            {
                Read(menu);
            }
        }

        void Read(PrisonMenu menu)
        {
            Assert.True(menu.IsVisible);
            var labels = menu.Object.GetAllBelow<Label>().Where(static label => label.Text.Length > 0 && label.Object.Get<EmptyNote>() is null).ToArray();
            foreach (var label in labels.Where(static label => label.Object.Get<FitContent>() is null))
            {
                // A text may be larger than the place that it was given.
                label.Object.Add(new FitContent { Height = true, Width = !label.Wrap });
            }

            game.Host.Run(0.1);
            var texts = labels.Select(label => (label.Text, Area: AreaOf(label, menu.Object.Get<Rectangle>()!))).ToArray();
            Assert.Empty(
                from one in texts
                from other in texts
                where one != other && one.Area.Common(other.Area) is { Width: > 0f, Height: > 0f }
                select $"{menu.Object.Name}: \"{one.Text}\" and \"{other.Text}\"");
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
        button.Get<BuyButton>()!.SetPrice(game.Get<PrisonGameStaticModel>().Zones.Values.SelectMany(static zone => zone.MoneyCost).Max());
        button.Find("Caption")!.Add(new FitContent { Width = true });
        game.Host.Run(0.1);
        Assert.True(Place("Caption").Right < Place("Price").Left);

        Area Place(string part) => button.Find(part)!.Get<Rectangle>()!.SeenFrom(button.Get<Rectangle>()!);
    }

    [Fact]
    public void The_highest_income_fits_beside_the_inmates()
    {
        using var game = new PlayedGame("PRISON_01");
        var profits = game.Get<ProfitsService>();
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
        game.Get<Screen>().Resize((int)MathF.Ceiling(Canvases.WideWidth / 2), 720);
        var profits = game.Get<ProfitsService>();
        profits.Multipliers.ToList().ForEach(multiplier => profits.EnableMultiplier(multiplier.Id));
        var header = game.Get<PrisonHeader>().Object;
        header.Find("Money/GemsTab/GemsLabel")!.Get<Label>()!.Text = "99,999";
        game.Host.Run(0.1);
        Assert.True(Place("Money/GemsTab").Right < Place("Prison/ScheduleTab").Left);

        Area Place(string part) => header.Find(part)!.Get<Rectangle>()!.SeenFrom(header.Get<Rectangle>()!);
    }

    /// <summary>What a list shows ends where the list does.</summary>
    private static Area AreaOf(Label label, Rectangle menu)
    {
        var area = label.Rectangle.SeenFrom(menu);
        return label.Object.GetAbove<ScrollView>() is { } list ? area.Common(list.Rectangle.SeenFrom(menu)) : area;
    }
}
