/*
 * Plays a real game through PlayedGame and checks what the player is paid by visitors, by videos,
 * after time away and for gems. A test usually clicks parts of the screen by name, lets the host
 * run for some seconds, and then compares services or labels with values noted beforehand. Two
 * helpers bring the game to a starting point: WaitForVisitor runs it until a visitor can be
 * claimed, and ComeBack closes and starts it again until the welcome menu can be used. Balances
 * must therefore be noted before the click that changes them, and Video seconds must run before
 * the reward of a video can be expected.
 */
using System.Globalization;
using System.Numerics;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Rewards;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.Tests.Game;
using Xunit;

namespace Gatehouse.Prison.Tests.Menus;

/// <summary>What the player gets for videos, or without them.</summary>
public sealed class RewardsTests : IDisposable
{
    /// <summary>Seconds until a video has been seen and its reward has arrived.</summary>
    private const float Video = 7;

    /// <summary>
    /// Tests write this count to steer what follows a video: 0 keeps the shop's offer away, while
    /// 10 brings it after the next one.
    /// </summary>
    private const string VideosSeen = "VideoAdSystem_watchedVideos_All";

    /// <summary>
    /// xUnit creates the class anew for each test, so no test meets the money, managers or bonuses
    /// of another.
    /// </summary>
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_visitor_pays_what_he_has_promised()
    {
        var (currency, earned) = (_game.Get<CurrencyService>(), new List<double>());
        // The subscription comes before the first visitor, so that the list holds his payment
        // whatever else is earned meanwhile.
        _game.Get<MessageBus>().Subscribe<MoneyChangedEvent>(change => earned.Add(change.Delta));
        var hasPaid = new HashSet<string>();
        // A visitor brings either money or gems. The loop goes on until both kinds have paid, so
        // the number of rounds is open, and a kind that comes twice adds nothing to the set.
        while (hasPaid.Count < 2)
        {
            // Many videos would bring an offer, which covers the next visitor.
            _game.Get<Preferences>().Set(VideosSeen, 0);
            var visitor = WaitForVisitor();
            var (isMoney, gems) = (visitor.IsMoneyReward, currency.Gems);
            _game.Click("VipBoosterButton");
            // The promise is read from the popup before the video starts, because it is what the
            // payment is measured against.
            var gift = double.Parse(_game.Get<VipPopup>().Object.Find("Content/Reward/MoneyLabel")!.Get<Label>()!.Text, CultureInfo.InvariantCulture);
            _game.Click("VideoButton");
            _game.Host.Run(Video);
            // A money visitor must leave the gems alone and his gift must be among the changes of
            // money. A gem visitor who promises 5 must raise the gems by 5, and no change of money
            // may equal 5. Changes are compared instead of the balance, which other income may
            // move during the video.
            Assert.Equal((isMoney, gems + (isMoney ? 0 : gift)), (earned.Contains(gift), currency.Gems));
            hasPaid.Add(isMoney ? "money" : "gems");
        }
    }

    [Fact]
    public void Two_answers_at_once_are_one()
    {
        var (visitor, input) = (WaitForVisitor(), _game.Get<PlayerInput>());
        _game.Click("VipBoosterButton");
        string[] answers = ["VideoButton", "CancelButton"];
        // Each answer is pressed by a finger of its own, and both are down before either is lifted
        // and before a frame runs.
        for (var finger = 0; finger < answers.Length; finger++)
        {
            input.Press(_game.Host.Scenes.FindByName(answers[finger])!.Get<Rectangle>()!.MiddleOnScreen, finger);
        }

        input.Release(0);
        input.Release(1);
        _game.Host.Run(1);
        // Cancelling would have sent the visitor home at once, and one second is too short for the
        // video to have paid. That he can still be claimed shows that the first answer counted and
        // the second did not.
        Assert.True(visitor.IsReadyToBeClaimed);
    }

    [Fact]
    public void Nobody_loses_his_reward_by_a_click_beside_the_menu_while_the_video_comes()
    {
        _game.Click("VideoX2Button");
        _game.Tap("PlayVideoButton");
        // The click falls into the corner, beside the menu, while the answer of the video is still
        // to come. The bonus must arrive all the same.
        _game.Get<PlayerInput>().Click(Vector2.One, 0);
        _game.Host.Run(Video);
        Assert.True(_game.Get<ProfitsService>().VideoMultiplier!.IsActive);
    }

    [Fact]
    public void A_visitor_who_is_sent_home_comes_again()
    {
        var visitor = WaitForVisitor();
        // The visitor has to be within the view before a click at his place in the world can reach
        // him.
        _game.Get<PrisonLevelsCameraService>().FocusOnPointInstantly(visitor.View.Object.WorldPosition);
        _game.Host.Run(0.1);
        _game.ClickWorld(visitor.View.Object.WorldPosition + Vector3.UnitY);
        _game.Press(Key.Escape);
        // Escape puts the question off: the popup goes, but the visitor still waits. CancelButton
        // below is the answer that sends him away and takes his button along.
        Assert.Equal((true, false), (visitor.IsReadyToBeClaimed, _game.Get<VipPopup>().IsVisible));
        _game.Click("VipBoosterButton");
        _game.Click("CancelButton");
        Assert.Equal((false, null), (visitor.IsReadyToBeClaimed, _game.Host.Scenes.FindByName("VipBoosterButton")));
        // The wait is itself the check here: another visitor has to be ready within the time that
        // the helper allows.
        WaitForVisitor();
    }

    [Fact]
    public void A_button_that_names_a_page_of_the_shop_opens_it_there()
    {
        _game.Click("GemsAddButton");
        _game.Host.Run(0.5);
        Assert.True(IsInSight("GemsPage"));

        // It lies above the shop as well.
        _game.Click("TimeTabButton");
        _game.Host.Run(0.5);
        // The shop is already open, on another tab, so the button has to turn the page and cannot
        // rely on the opening of the menu.
        _game.Click("GemsAddButton");
        _game.Host.Run(0.5);
        Assert.True(IsInSight("GemsPage"));
        _game.Press(Key.Escape);
        _game.Click("VideoX2Button");
        _game.Click("GetBonusButton");
        _game.Host.Run(0.5);
        Assert.True(IsInSight("IncomePage"));
        // The shop was opened from the menu of the doubled income, so two presses are made to
        // leave both.
        _game.Press(Key.Escape);
        _game.Press(Key.Escape);
        _game.Click("ShopButton");
        // Opened by a button that names no page, the shop starts with the offers, although the
        // income page was the last one shown.
        Assert.True(IsInSight("OffersPage"));

        // A page counts as seen when the middle of its title lies within the rectangle of the
        // scroller.
        bool IsInSight(string page) =>
            _game.Host.Scenes.FindByName("Scroller")!.Get<Rectangle>()!.Contains(_game.Host.Scenes.FindByName(page)!.Find("Title")!.Get<Rectangle>()!.MiddleOnScreen);
    }

    [Fact]
    public void Each_video_doubles_the_income_for_ten_more_minutes()
    {
        var profits = _game.Get<ProfitsService>();
        var (bonus, usual) = (profits.Find("VIDEO_X2")!, profits.Profits);
        _game.Click("VideoX2Button");
        Watch();
        // A video gives 600 seconds, of which a few have run off by the time Watch returns.
        Assert.InRange(bonus.RemainingTime, 590, 600);
        // The bonus adds the income of one hour once more, which is what doubling means for this
        // sum.
        Assert.Equal(usual + _game.Get<ProfitsCalculatorService>().CalculateIncomePerHour(), profits.Profits);
        Watch();
        Assert.InRange(bonus.RemainingTime, 1180, 1200);
        // Between 1180 and 1199 seconds are left, which is 19 minutes and some seconds.
        Assert.StartsWith("19m", _game.Read("TimeLeftLabel"), StringComparison.Ordinal);

        // There is room for the ten minutes only after them.
        bonus.Load(elapsedTime: 590, isActive: true);
        _game.Host.Run(0.5);
        Watch();
        // The bonus holds 3600 seconds at most. With 590 gone, 3010 were left, and about 3002
        // remain after the half second and the video. Another 600 would have passed the limit, so
        // this video added nothing.
        Assert.InRange(bonus.RemainingTime, 3000, 3005);
        _game.Host.Run(3);
        Watch();
        // Three seconds later about 2999 are left, so 600 more fit under 3600. The video's own
        // seven seconds bring the result to about 3592.
        Assert.InRange(bonus.RemainingTime, 3580, 3600);

        // The bonus is emptied first, so that the next figure comes from a single click.
        bonus.Load(elapsedTime: 0, isActive: false);
        _game.Get<ManagerSystem>().Hire("no_ads");
        _game.Host.Run(0.5);
        _game.Click("PlayVideoButton");
        // With no_ads hired, one click gives 1200 seconds, twice what a video gives, and the time
        // of a video need not be run.
        Assert.Equal(1200, bonus.RemainingTime);
        _game.Get<ManagerSystem>().Hire("director");
        _game.Press(Key.Escape);
        _game.Get<PrisonMainMenu>().Refresh();
        Assert.Null(_game.Host.Scenes.FindByName("VideoX2Button"));
        Assert.Equal("+150%", _game.Read("BonusLabel"));

        void Watch()
        {
            _game.Click("PlayVideoButton");
            _game.Host.Run(Video);
        }
    }

    [Fact]
    public void Whoever_comes_back_is_paid_what_he_reads()
    {
        var money = ComeBack();
        var reward = ReadReward();
        _game.Click("MultiplyX2");
        _game.Host.Run(Video);
        // The reward is read from a label, which may leave out digits, and doubling doubles that
        // error. Hence the tolerance.
        Assert.Equal(2 * reward, ReadReward(), 2.0);
        Assert.Null(_game.Host.Scenes.FindByName("MultiplyX3"));

        _game.Click("CollectButton");
        _game.Host.Run(2);
        Assert.True(_game.Get<GameSystem>().IsPlaying);
        // The variable still holds the reward before doubling, so the balance must grow by twice
        // its value, and once.
        Assert.Equal(money + (2 * reward), _game.Get<CurrencyService>().Money, 2.0);
    }

    [Fact]
    public void Whoever_presses_a_key_while_the_game_loads_still_reads_what_he_has_earned()
    {
        _game.PlayHours(0.1f);
        _game.Close();
        _game.Start(1000);
        // Unlike ComeBack, this does not wait for the loading screen to go, so Escape may come
        // while the game still loads. It must not close the menu unread.
        _game.WaitUntil(() => _game.Host.Scenes.Find<WelcomeBackMenu>() is { IsVisible: true, IsTransitioning: false }, 17);
        _game.Press(Key.Escape);
        Assert.True(_game.Get<WelcomeBackMenu>().IsVisible);
    }

    [Fact]
    public void A_reward_that_gems_have_tripled_is_not_lost_when_the_game_ends()
    {
        var money = ComeBack();
        _game.Click("LongerButton");
        _game.Click("OffersTabButton");
        _game.Click("PurchaseButton");
        _game.Click("BuyNowButton");
        _game.Host.Run(1);
        // This closes the shop and returns to the welcome menu, where the limit already follows
        // the manager who has just been hired.
        _game.Press(Key.Escape);
        Assert.Equal("Limit: 2h", _game.Read("LimitLabel"));

        // Reward and gems are read after the purchase, since both may have changed with it.
        var (reward, gems) = (ReadReward(), _game.Get<CurrencyService>().Gems);
        _game.Click("MultiplyX3");
        Assert.Equal("Tripled!", _game.Host.Scenes.FindByName("ChoiceTab")!.Find("Caption")!.Get<Label>()!.Text);
        // CollectButton has not been clicked. The tripled reward, the 100 gems paid and the hired
        // manager must be there after the restart nevertheless.
        _game.Kill();
        _game.Open();
        Assert.Equal(gems - 100, _game.Get<CurrencyService>().Gems);
        Assert.Equal(money + (3 * reward), _game.Get<CurrencyService>().Money, 3.0);
        Assert.True(_game.Get<ManagerSystem>().IsHired("bookkeeper"));
    }

    [Fact]
    public void What_videos_have_earned_is_not_lost_when_the_game_ends()
    {
        _game.Click("VideoX2Button");
        _game.Click("PlayVideoButton");
        _game.Host.Run(Video);
        // The game ends without being closed, so the bonus has to be stored by the time the video
        // has paid.
        _game.Kill();
        _game.Open();
        Assert.True(_game.Get<ProfitsService>().Find("VIDEO_X2")!.IsActive);

        var money = ComeBack();
        var reward = ReadReward();
        _game.Click("MultiplyX2");
        _game.Host.Run(Video);
        _game.Kill();
        _game.Open();
        Assert.Equal(money + (2 * reward), _game.Get<CurrencyService>().Money, 3.0);
    }

    [Fact]
    public void Gems_are_bought_as_often_as_they_are_paid_also_before_the_prison_is_played()
    {
        ComeBack();
        var gems = _game.Get<CurrencyService>().Gems;
        for (var times = 1; times <= 2; times++)
        {
            // The purchase waits for the click on BuyNowButton below. Awaiting it here would keep
            // the test from ever reaching that click.
            _ = _game.Get<ShopService>().Buy(_game.Get<PrisonGameStaticModel>().InApps["gems_01"]);
            _game.Host.Run(0.5);
            _game.Click("BuyNowButton");
            Assert.Equal(gems + (100 * times), _game.Get<CurrencyService>().Gems);
        }
    }

    [Fact]
    public void A_visitor_who_has_paid_does_not_pay_again_on_his_way_out()
    {
        var visitor = WaitForVisitor();
        _game.Click("VipBoosterButton");
        _game.Click("VideoButton");
        // The wait ends as soon as he has paid, when his button may still be on its way out. A tap
        // on it then must not open the popup again.
        _game.WaitUntil(() => !visitor.IsReadyToBeClaimed, Video);
        _game.Tap("VipBoosterButton");
        _game.Host.Run(0.5);
        Assert.False(_game.Get<VipPopup>().IsVisible);
    }

    [Fact]
    public void A_visitor_who_was_due_in_the_prison_that_is_left_stays_there()
    {
        var (boosters, data) = (_game.Get<BoosterSystem>(), _game.Get<PrisonGameStaticModel>().Boosters["VIP_01"]);
        var view = boosters.Find(data.Id)!.View;
        boosters.Dispose();
        // The controller belongs to a system that has been disposed. A tick of 1000 is far beyond
        // the 430 that WaitForVisitor allows, so he is due, but he must not put his button into
        // the running game.
        new VipBoosterController(data with { CashProbability = 0 }, view, boosters).Tick(1000, canAppear: true);
        _game.Host.Run(1);
        Assert.Null(_game.Host.Scenes.FindByName("VipBoosterButton"));
    }

    [Fact]
    public void Behind_every_fifth_video_waits_the_offer_that_spares_them()
    {
        WaitForVisitor();
        // The count is set after the visitor has come and before his video, so that this one video
        // is followed by the shop.
        _game.Get<Preferences>().Set(VideosSeen, 10);
        _game.Click("VipBoosterButton");
        _game.Click("VideoButton");
        _game.Host.Run(Video);
        Assert.True(_game.Get<ShopMenu>().IsVisible);
    }

    [Fact]
    public void Whoever_hires_a_manager_in_the_shop_needs_no_more_videos()
    {
        _game.Click("VideoX2Button");
        _game.Click("GetBonusButton");
        Assert.True(_game.Get<ShopMenu>().IsVisible);
        _game.Get<ManagerSystem>().Hire("bookkeeper");
        _game.Press(Key.Escape);
        // One press closes the shop and also the menu below it, which has nothing left to offer
        // once the manager is hired.
        Assert.Equal((false, false), (_game.Get<ShopMenu>().IsVisible, _game.Get<VideoX2Menu>().IsVisible));
    }

    [Fact]
    public async Task Bills_are_forgotten_once()
    {
        _game.Get<ManagerSystem>().Hire("no_ads");
        var result = new SimulationResult { MoneyGenerated = 10, MoneySpent = 30 };
        var reward = new AwayReward(result, 500, _game.Get<CurrencyService>(), _game.Get<NoAdsService>());
        // 10 earned less 30 spent is a loss of 20. Ignoring the spendings leaves the 10.
        Assert.Equal((true, -20), (reward.IsLoss, reward.Amount));
        Assert.True(await reward.TryIgnoreSpendings(_game.Get<Scene>()));
        // A reward can be raised once. After the spendings are forgiven, both doubling and
        // tripling are refused and the amount stays.
        Assert.Equal((false, false), (await reward.TryDouble(_game.Get<Scene>()), reward.TryTriple()));
        Assert.Equal(10, reward.Amount);
    }

    [Fact]
    public async Task Gems_that_are_quicker_than_a_video_raise_the_reward_alone()
    {
        _ = _game.Get<ShopService>().Buy(_game.Get<PrisonGameStaticModel>().InApps["gems_01"]);
        _game.Host.Run(0.5);
        _game.Click("BuyNowButton");
        var reward = new AwayReward(new SimulationResult { MoneyGenerated = 10 }, 500, _game.Get<CurrencyService>(), _game.Get<NoAdsService>());
        // The task is kept and not awaited, so that the gems can act while the video runs.
        var video = reward.TryDouble(_game.Get<Scene>());
        Assert.True(reward.TryTriple());
        // The video moves on with the frames of the host, so they must run before its answer is
        // awaited.
        _game.Host.Run(Video);
        // The gems make 30 of 10. The video then reports failure and does not make 60 of it.
        Assert.Equal((false, 30), (await video, reward.Amount));
    }

    private double ReadReward() => _game.ReadAmount("Balance");

    /// <returns>The money that there was.</returns>
    private double ComeBack()
    {
        _game.PlayHours(0.1f);
        var money = _game.Get<CurrencyService>().Money;
        _game.Close();
        _game.Start(1000);
        // The menu must be visible and the loading screen gone, or the clicks that follow might
        // not reach the menu.
        _game.WaitUntil(() => _game.Host.Scenes.Find<WelcomeBackMenu>() is { IsVisible: true } && _game.Host.Scenes.Find<LoadingScreen>() is null, 17);
        return money;
    }

    private VipBoosterController WaitForVisitor()
    {
        var visitor = _game.Get<BoosterSystem>().Find("VIP_01")!;
        _game.WaitUntil(() => visitor.IsReadyToBeClaimed, 430);
        // The visitor can be claimed slightly before his button has settled, and callers click it
        // next.
        _game.Host.Run(0.5);
        return visitor;
    }
}
