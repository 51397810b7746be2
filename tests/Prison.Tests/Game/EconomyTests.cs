/*
 * Plays a game and checks what is earned, spent and bought: money, gems, managers, the bonus for
 * videos and the opening of the next prison. Each test gets its own PlayedGame, fetches the
 * services from it and changes the state through them. Where an answer comes later, as for gems,
 * the host has to run before the result shows.
 */
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

public sealed class EconomyTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Gems_are_gone_when_the_server_says_so_never_twice_and_what_they_bought_is_saved()
    {
        var (currency, heard) = (_game.Get<CurrencyService>(), new List<GemsChangedEvent>());
        _game.Get<MessageBus>().Subscribe<GemsChangedEvent>(heard.Add);
        var gems = currency.Gems;
        Assert.True(currency.TrySpendGems(gems - 10));
        // The first purchase leaves 10 gems to spend, so 11 more are refused, although Gems shows
        // the old sum until the host has run.
        Assert.False(currency.TrySpendGems(11));
        currency.SetMoney(87654);
        Assert.Equal(gems, currency.Gems);

        _game.Host.Run(1);
        Assert.Equal([new GemsChangedEvent(10, gems - 10)], heard);
        Assert.True(currency.CanAffordGems(10));
        // The test asks for no save itself: the purchase must lead to one, and that one holds the
        // money set meanwhile.
        Assert.Contains("87654", File.ReadAllText(_game.SaveFile), StringComparison.Ordinal);
    }

    [Fact]
    public void A_debt_is_not_paid_by_paying()
    {
        var currency = _game.Get<CurrencyService>();
        currency.SetMoney(80);
        currency.SpendMoney(100);
        // Spending 100 of 80 ends at 0 and not at -20, while a debt of -50 stays as it is when 10
        // are spent.
        Assert.Equal(0, currency.Money);
        currency.AddMoney(-50);
        currency.SpendMoney(10);
        Assert.Equal(-50, currency.Money);
    }

    [Fact]
    public void The_income_is_doubled_for_as_long_as_videos_were_watched()
    {
        var (profits, income) = (_game.Get<ProfitsService>(), _game.Get<ProfitsCalculatorService>().CalculateIncomePerHour());
        var (usual, video) = (profits.Profits, profits.Find("VIDEO_X2")!);
        profits.EnableMultiplier(video.Id);
        // The multiplier adds the hourly income once more to the usual profits, for one step of
        // time.
        Assert.Equal((usual + income, video.Template.StepDuration), (profits.Profits, video.RemainingTime));

        video.AddStepTime();
        Assert.Equal(2 * video.Template.StepDuration, video.RemainingTime);
        profits.Tick(video.RemainingTime);
        Assert.Equal(usual, profits.Profits);
    }

    [Fact]
    public void Managers_are_hired_for_all_prisons_and_stand_in_each()
    {
        var managers = _game.Get<ManagerSystem>();
        managers.Hire("finance_expert");
        managers.Hire("prison_officer");
        // Hired a second time, the same manager still counts once: 125 goes with a total
        // multiplier of 1 + 1.25 = 2.25.
        managers.Hire("finance_expert");
        Assert.Equal((125, 8 * 3600), (managers.GetTotalEarningsMultiplier(), _game.Get<AwayService>().CalculateAwayTimeLimit()));
        Assert.Equal((1, false, 2.25f), (managers.NumManagersHired("Profits"), managers.AllManagersHired("Profits"), _game.Get<ProfitsService>().TotalMultiplier));
        Assert.Equal(["finance_expert", "prison_officer"], FindFigures());
        _game.Travel("PRISON_01");
        Assert.Equal(["finance_expert", "prison_officer"], FindFigures());

        // A manager stands in his slot if the animator below it plays the slot's animation.
        // Sorting by key makes the order of the slots irrelevant.
        IEnumerable<string> FindFigures() =>
            from slot in _game.Get<PrisonLevelsSystem>().LoadedPrisonLevel!.View!.ManagerSlots
            where slot.Value.Object.GetBelow<Animator>()?.StateName == slot.Value.AnimationName
            orderby slot.Key
            select slot.Key;
    }

    [Fact]
    public void Those_who_watch_videos_hear_of_a_way_without()
    {
        var (ads, preferences) = (_game.Get<NoAdsService>(), _game.Get<Preferences>());
        // Nine videos bring no offer, ten and fifteen bring it and open the shop, and at fourteen
        // it only stands. Once the manager is hired, even twenty bring nothing.
        Assert.Equal([(false, false), (true, true), (true, false), (true, true)], new[] { 9, 10, 14, 15 }.Select(Offer));
        _game.Get<ManagerSystem>().Hire("no_ads");
        Assert.Equal((false, false), Offer(20));

        (bool Stands, bool OpensShop) Offer(int videos)
        {
            preferences.Set("VideoAdSystem_watchedVideos_All", videos);
            return (ads.ShouldShowOffer, ads.ShouldPromptOffer);
        }
    }

    [Fact]
    public void Reformed_inmates_open_the_next_prison()
    {
        var levels = _game.Get<PrisonLevelsSystem>();
        var next = levels.Find("PRISON_01")!.Model.StaticModel;
        // Both limits must be met, so the larger one decides; one inmate short of it, the prison
        // stays closed.
        var needed = Math.Max(next.PrisonersRequired, next.TotalPrisonersRequired);
        levels.LoadedPrisonLevel!.RegisterReformedPrisoners(Danger.Low, needed - 1);
        Assert.False(levels.IsUnlocked(next.Id));
        levels.LoadedPrisonLevel.RegisterReformedPrisoners(Danger.Low, 1);
        Assert.True(levels.IsUnlocked(next.Id));
    }
}
