/*
 * Plays a game through PlayedGame and compares what the lists of statistics, staff and prisoners
 * show with what the services behind them say. The tests change the prison through services such
 * as WorkersSystem or CurrencyService, work the menus with clicks and keys, and read labels by
 * their scene name. Each test has a game of its own. Those that need staff, prisoners or blocks
 * from the start ask for "PRISON_00", and the others put in what they need themselves.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Prisoners;
using Gatehouse.Prison.Menus.Stats;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Tests.Game;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>The player wants to know more about his prison.</summary>
public sealed class ListsTests
{
    [Fact]
    public void The_statistics_add_up_to_what_the_prison_earns()
    {
        using var game = new PlayedGame("PRISON_00");
        var profits = game.Get<ProfitsService>();
        // Switched on before the menu opens, so the parts must add up with a multiplier at work
        // too.
        profits.EnableMultiplier("VIDEO_X2");
        game.Click("StatsButton");
        AssertAddsUp();

        var (workers, prisoners) = (game.Get<WorkersSystem>(), game.Get<PrisonersSystem>());
        var (staff, inmates) = (workers.GetAllWorkersHiredCount(), prisoners.Prisoners.Count);
        // The menu stays open while a guard and a prisoner leave, so its numbers must follow
        // without being opened again.
        workers.Fire(PeopleType.Guard);
        prisoners.Remove(prisoners.Prisoners[0]);
        AssertAddsUp();
        // The numbers after the stroke are the counts from before, so this start must have every
        // place taken: 12/12 would turn into 11/12.
        Assert.Equal(($"{inmates - 1}/{inmates}", $"{staff - 1}/{staff}"), (game.Read("CellPrisoners"), game.Read("EmployeesCount")));

        // These rooms use energy that neither of the two labels counts. Their share is added by
        // hand, so that the three parts together give the whole use.
        ZoneType[] others = [ZoneType.BuilderRoom, ZoneType.Generator, ZoneType.PumpingStation];
        var left = others.SelectMany(game.Get<ZonesSystem>().FindByZoneType).Where(static zone => zone.GroupType == ZoneGroupType.Container).Sum(static room => room.Stats.TotalEnergyCost);
        Assert.Equal(game.Get<EnergyService>().Used, int.Parse(game.Read("CellEnergy")) + int.Parse(game.Read("ServicesEnergy")) + left);

        void AssertAddsUp()
        {
            Assert.Equal("+" + profits.Profits.ToShortUnitWithUnits(), game.Read("AmountLabel"));
            string[] parts = ["StateGrantAmount", "CellBonusAmount", "PrisonersAmount", "SalariesAmount"];
            // The parts are read back from their labels, which show rounded amounts, so the sum
            // may be off by up to 2.
            Assert.Equal(profits.Profits, parts.Sum(game.ReadAmount), 2.0);
        }
    }

    [Fact]
    public void The_list_of_staff_leads_to_whoever_is_missing()
    {
        using var game = new PlayedGame("PRISON_00");
        var workers = game.Get<WorkersSystem>();
        // Firing goes on until no doctor is left, so the one counted at the end can only come from
        // the click.
        while (workers.GetWorkersHiredCount(PeopleType.Doctor) > 0)
        {
            workers.Fire(PeopleType.Doctor);
        }

        game.Click("EmployeesButton");
        game.Host.Run(0.5);
        game.Click("PRISON_00_DOCTOR_HireButton");
        Assert.Equal(1, workers.GetWorkersHiredCount(PeopleType.Doctor));
    }

    /// <summary>
    /// The order matters. The list is opened once before the maintenance room exists, and the
    /// janitor first appears in it while there is no money. When the money comes, his button must
    /// take the same colour as the builder's, which was there from the start.
    /// </summary>
    [Fact]
    public void Whoever_comes_into_the_list_while_the_player_is_poor_is_offered_like_the_others_later()
    {
        using var game = new PlayedGame();
        game.Click("EmployeesButton");
        game.Press(Key.Escape);
        var (money, room) = (game.Get<CurrencyService>(), game.Get<ZonesSystem>().FindFirstByZoneType(ZoneType.Maintenance)!.Build);
        room.LevelUp();
        room.FinishBuildingProcess();
        money.SetMoney(0);
        game.Click("EmployeesButton");
        money.SetMoney(1000);
        Assert.Equal(GroundOf("BUILDER"), GroundOf("JANITOR"));

        Color GroundOf(string kind) => game.Host.Scenes.FindByName($"PRISON_00_{kind}_HireButton")!.Get<Button>()!.GroundColor;
    }

    [Fact]
    public void Arrow_keys_lead_to_the_end_of_a_list()
    {
        using var game = new PlayedGame("PRISON_00");
        var workers = game.Get<WorkersSystem>();
        var doctors = workers.GetWorkersHiredCount(PeopleType.Doctor);
        game.Click("EmployeesButton");
        // Six strokes here and a seventh below lead to the doctor, the last in the list. A new
        // kind of staff in the list would change the number.
        for (var kind = 0; kind < 6; kind++)
        {
            game.Press(Key.Down);
        }

        // Quick strokes ask, and answer nothing yet. The first one counts although the arrow is still down.
        game.Get<PlayerInput>().Press(Key.Down);
        game.Get<PlayerInput>().Press(Key.Enter);
        game.Get<PlayerInput>().Release(Key.Down);
        game.Get<PlayerInput>().Release(Key.Enter);
        game.Host.Run(0.28);
        // The first Enter has only asked. Neither the second nor the third may dismiss anyone; the
        // count falls by one with the fourth.
        Assert.NotNull(game.Host.Scenes.FindByName("BinaryChoicePopup"));
        game.Get<PlayerInput>().Press(Key.Enter);
        game.Get<PlayerInput>().Release(Key.Enter);
        game.Host.Run(0.28);
        game.Press(Key.Enter);
        Assert.Equal(doctors, workers.GetWorkersHiredCount(PeopleType.Doctor));
        game.Press(Key.Enter);
        Assert.Equal(doctors - 1, workers.GetWorkersHiredCount(PeopleType.Doctor));
    }

    [Fact]
    public void The_player_sees_who_has_a_cell()
    {
        using var game = new PlayedGame();
        var (prisoners, sectors) = (game.Get<PrisonersSystem>(), game.Get<SectorService>());
        // Only the first of two prisoners with the same danger gets a cell, so the two must be
        // counted under different tabs.
        prisoners.PutIntoCell(prisoners.Create(Danger.Low)!, prisoners.FindFreeCell(Danger.Low)!);
        prisoners.Create(Danger.Low);
        game.Click("PrisonersButton");
        Assert.Equal(["1", "0", "0", "1"], game.Host.Scenes.FindByName("Tabs")!.Children.Select(tab => tab.Find("Prisoners")!.Get<Label>()!.Text));

        // Emptying one need pulls the common status down, so the slider has to show more than the
        // mood of contented prisoners.
        prisoners.Prisoners[0].Necesities.Find(NecesityType.Fun).SetValue(0);
        prisoners.PutIntoCell(prisoners.Prisoners[1], prisoners.FindFreeCell(Danger.Low)!);
        Assert.Equal($"2/{sectors.GetMaxCapacityByDanger(Danger.Low)}", game.Read("HeldsLabel"));
        game.PlayHours(1.1f);
        // The status is calculated afresh for the comparison, and the slider may differ from it by
        // 0.02.
        Assert.Equal(prisoners.CalculateGlobalStatus(), game.Get<PrisonersMenu>().Object.Find("Content/GlobalStatus")!.Get<Slider>()!.Value, 0.02f);
    }

    [Fact]
    public void Every_list_of_the_statistics_leads_on_and_back()
    {
        using var game = new PlayedGame("PRISON_00");
        var menu = game.Get<StatsMenu>();
        game.Click("StatsButton");
        game.Click("CellsButton");
        game.Click("SeeButton");
        Assert.Equal(("Statistics / Cells", "Block A"), (game.Read("TitleLabel"), game.Read("Name")));
        // Taken by its path below this menu and clicked by position, so a back button elsewhere
        // can't be hit by mistake.
        var back = menu.Object.Find("Content/ModulesContent/BackButton")!.Get<Rectangle>()!;
        game.Click(back.MiddleOnScreen);
        Assert.NotNull(game.Host.Scenes.FindByName("SectorsContent"));
        game.Click("SeeButton");
        // The back button goes up one page, from the block to the list of sectors. Escape skips
        // that list and goes straight to the first page.
        game.Press(Key.Escape);
        Assert.Equal("Statistics", game.Read("TitleLabel"));

        // The click and the key count in the same frame.
        game.Tap("CellsButton");
        game.Host.RunFrames(1);
        game.Press(Key.Escape);
        Assert.Equal(("Statistics", null), (game.Read("TitleLabel"), game.Host.Scenes.FindByName("SectorsContent")));

        game.Click("CellsButton");
        game.Click("SeeButton");
        game.Click("SeeButton");
        // The third step leaves the statistics: that menu hides and the menu of the zone takes its
        // place.
        Assert.Equal((false, true, "Cell 101"), (menu.IsVisible, game.Get<ZoneMenu>().IsVisible, game.Read("TitleLabel")));
        game.Press(Key.Escape);
        game.Click("StatsButton");
        game.Press(Key.Escape);
        // A single Escape closes the menu only from its first page, so it must have opened there
        // and not on the block seen last.
        Assert.False(menu.IsVisible);
    }
}
