/*
 * Checks that a prison survives being left, killed or reopened, and that its money can be
 * accounted for. The first test does something random, enters the same prison again, and compares
 * the loaded save with one generated from the living game. The money test keeps its own books:
 * BeginBooks subscribes to the game's events, the test adds by hand what no event reports, and
 * CheckBooks compares the sum with the player's money. A restart replaces the services, so
 * subscriptions last only until then.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>Plays two prisons, leaves them at any moment, and looks at what comes back.</summary>
public sealed class SaveTests : IDisposable
{
    private const int Moments = 100;
    private const float LongestHours = 0.7f;

    private readonly PlayedGame _game = new();
    /// <summary>
    /// Income is positive and expense negative, so the sum is the money there should be. The event
    /// handlers write to whichever list stands here at the moment.
    /// </summary>
    private List<(string Reason, double Money)> _books = [];

    /// <summary>
    /// Asked anew each time, because travelling replaces the services of the scene.
    /// </summary>
    private Chance Chance => _game.Get<Chance>();

    /// <summary>
    /// While scenes change there may be no GameSystem, and that counts as not playing.
    /// </summary>
    private bool IsPlaying => _game.Host.Scenes.Find<GameSystem>() is { IsPlaying: true };

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whatever_a_save_holds_comes_back_as_it_was()
    {
        for (var moment = 0; moment < Moments; moment++)
        {
            if (Chance.Happens(0.1f))
            {
                _game.Travel(Chance.Pick(["PRISON_00", "PRISON_01"])!);
            }

            DoAnything();
            _game.PlayHours(Chance.Between(0, LongestHours));

            // The prison comes back within the second in which it was left, so nothing happens without the player.
            var second = _game.Get<TimeService>().RealTime;
            _game.WaitUntil(() => _game.Get<TimeService>().RealTime > second, 2);
            // Entering the prison one is already in leaves it and loads it again.
            _game.Get<PrisonLevelsSystem>().EnterPrison(_game.Get<PrisonLevelsSystem>().CurrentPrisonLevelId);
            // The stop must be seen first, or the next wait would be satisfied by the game that is
            // about to close.
            _game.WaitUntil(() => !IsPlaying, 3);
            _game.WaitUntil(() => IsPlaying, 1);
            var saves = _game.Get<SaveService>();
            var saved = saves.CurrentSaveModel!;
            // The generated save takes over the time of the loaded one and the service's review,
            // so the comparison is about the prison itself.
            Assert.Equal(Describe(saved), Describe(_game.Get<SaveModelGenerator>().GenerateSaveModel(saved, saved.Time) with { Review = saves.Review }));
        }
    }

    [Fact]
    public void The_clock_goes_on_from_where_it_was_set_however_soon_the_game_ends()
    {
        _game.Get<TimeService>().SetGameTime(930);
        _game.Get<SaveService>().Save();
        // Kill keeps only what is on the disk, so the time has to come from the save just made.
        _game.Kill();
        _game.Open();
        Assert.InRange(_game.Get<TimeService>().GameTime, 930, 935);
    }

    [Fact]
    public void The_money_adds_up()
    {
        _game.Get<TimeService>().SetGameTime(930);
        _game.Get<CurrencyService>().SetMoney(10_000);
        _game.Get<ManagerSystem>().Hire("finance_expert");
        // Begun after the manager is hired, so his price is already contained in the opening sum.
        BeginBooks();
        var (site, workers) = (_game.Get<ZonesSystem>().Find(ZonesBuildIndicatorService.CanBeBuilt)[0], _game.Get<WorkersSystem>());
        // Prices are noted before the purchase, since buying may change the next price.
        _books.Add(("site", -site.Build.Price));
        _books.Add(("cook", -workers.GetHirePrice(PeopleType.Chef)));
        Assert.True(site.Build.TryBuyLevel() && workers.TryHire(PeopleType.Chef));

        // A bus comes, rations are cooked, and whoever is not in a fight goes home in the morning.
        _game.PlayHours(3);
        // Serves as a loop here: the lambda sets the days and checks nothing.
        Assert.All(_game.Get<PrisonersSystem>().Prisoners, static prisoner => prisoner.PrisonerModel.DaysInPrison = 99);
        _game.PlayHours(23);
        // Distinct keeps the order of first appearance, so this also checks which kind of entry
        // came first.
        Assert.Equal(["before", "site", "cook", "hour", "newcomer", "rations", "reformed"], _books.Select(static entry => entry.Reason).Distinct());
        CheckBooks();

        // Whoever was in a fight or in isolation that morning goes home while the player is away.
        var late = _game.Get<PrisonersSystem>().Prisoners.Where(static prisoner => prisoner is { HasFinishedSentence: true, Cell: not null });
        // Nobody hears the events of a closed game, so these releases are booked in advance.
        // AddRange reads the query at once, while the game is still open.
        _books.AddRange(late.Select(static prisoner => ("reformed", prisoner.Model.Template.FinalMoney)));
        _game.Close();
        _game.Open(60);
        // 60 seconds away at 15 seconds an hour are four hours of profits.
        _books.Add(("away", 4 * _game.Get<ProfitsService>().Profits));
        CheckBooks();

        _game.Travel("PRISON_01");
        // Kept aside because BeginBooks puts a new list in place of this one.
        var first = _books.ToArray();
        BeginBooks();
        _game.PlayHours(4.3f);
        CheckBooks();
        _game.Travel("PRISON_00");
        // The first prison earned while the second was played. Of those 4.3 hours only the four
        // full ones count.
        _books = [.. first, ("away", 4 * _game.Get<ProfitsService>().Profits)];
        CheckBooks();
    }

    /// <summary>Writes down what there is, and what comes and goes until the prison is left.</summary>
    private void BeginBooks()
    {
        var (time, profits) = (_game.Get<TimeService>(), _game.Get<ProfitsService>());
        var (prisoners, stocks) = (_game.Get<PrisonersSystem>(), _game.Get<ConsumablesSystem>());
        _books = [("before", _game.Get<CurrencyService>().Money)];
        time.HourElapsed += BookHour;
        // The turn of the day brings an hour's profits too, so it is booked in the same way.
        time.DayElapsed += BookHour;
        prisoners.EntryMoneyReceived += (prisoner, _) => _books.Add(("newcomer", prisoner.Model.Template.InitialMoney));
        prisoners.Reformed += (prisoner, _) => _books.Add(("reformed", prisoner.Model.Template.FinalMoney));
        _game.Get<ScheduleService>().Ended += activity =>
        {
            if (activity == Activities.Cook)
            {
                // The bill covers all food in stock when cooking ends, at the price of the
                // selected food.
                var rations = stocks.Consumables.Where(static stock => stock.Type.IsFood()).Sum(static stock => stock.Quantity);
                _books.Add(("rations", -rations * _game.Get<FoodService>().FoodSelectedStaticModel!.MoneyCost));
            }
        };

        // An hour that the clock reached by a jump earns nothing.
        void BookHour(int gameTime) => _books.Add(("hour", time.HasJumped ? 0 : profits.Profits));
    }

    private void CheckBooks()
    {
        var (expected, money) = (_books.Sum(static entry => entry.Money), _game.Get<CurrencyService>().Money);
        Assert.True(Math.Abs(expected - money) < 0.001, $"There is {money} in place of {expected}: {string.Join(", ", _books)}");
    }

    private void DoAnything()
    {
        // A zone without a parent qualifies too; only a parent that is not built rules it out.
        var zones = _game.Get<ZonesSystem>().Find(static zone => zone.Build is { CanLevelUp: true, IsBuilding: false } && zone.Hierarchy.ParentZone is not { IsBuilt: false });
        var workers = _game.Get<WorkersSystem>();
        var kind = Chance.Pick(workers.Kinds)!.Type;
        // Numbers from 6 on fall to the default, so building is drawn more often than any other
        // action.
        switch (Chance.Next(0, 8))
        {
            case 0:
                workers.Hire(kind);
                break;
            case 1:
                workers.Fire(kind);
                break;
            case 2:
                _game.Get<FoodService>().SelectFood((ConsumableType)Chance.Next(1, 4));
                break;
            case 3:
                _game.Get<ProfitsService>().Find("VIDEO_X2")!.AddStepTime();
                break;
            case 4:
                _game.Get<ManagerSystem>().Hire(Chance.Pick([.. _game.Get<PrisonGameStaticModel>().Managers.Keys])!);
                break;
            case 5:
                _game.Get<CurrencyService>().SpendMoney(Chance.Between(0, 100));
                break;
            default:
                // Pick may find no zone when nothing can be built, and then this turn does
                // nothing.
                Chance.Pick(zones)?.Build.LevelUp();
                break;
        }
    }

    /// <summary>People get new numbers, and builders have yet to go to work.</summary>
    private string Describe(SaveModel save)
    {
        var text = JObject.Parse(_game.Get<JsonSystem>().SerializeObject(save));
        // The array is needed because removing tokens would disturb a search that is still
        // running.
        foreach (var token in text.SelectTokens("$..prisoners[*].id").Concat(text.SelectTokens("$..speedLevel")).ToArray())
        {
            // The parent is the property, so name and value both go.
            token.Parent!.Remove();
        }

        return text.ToString();
    }
}
