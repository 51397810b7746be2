using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>What the governor's booster brings. Whoever declines sends him home, and whoever just goes back finds him waiting.</summary>
public sealed class VipPopup : PrisonMenu
{
    [Field]
    private readonly SceneObject _moneyIcon = null!;

    [Field]
    private readonly SceneObject _gemsIcon = null!;

    [Field]
    private readonly Label _moneyLabel = null!;

    [Field]
    private readonly VideoButton _videoButton = null!;

    [Field]
    private readonly Button _cancelButton = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    [Inject]
    private readonly ShopMenu _shop = null!;

    private VipBoosterController _booster = null!;

    /// <summary>Does nothing when the booster is on his way out.</summary>
    public void Show(VipBoosterController booster)
    {
        if (!booster.IsReadyToBeClaimed)
        {
            return;
        }

        _booster = booster;
        (_moneyIcon.Active, _gemsIcon.Active) = (booster.IsMoneyReward, !booster.IsMoneyReward);
        _moneyLabel.Text = booster.RewardAmount.ToShortUnitWithUnitsNoDecimals();
        ShowMenu();
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _videoButton.Clicked += () => Accept().Forget();
        _cancelButton.Clicked += () =>
        {
            _booster.Dismiss();
            HideMenu();
        };
    }

    private async Task Accept()
    {
        var isOfferDue = _noAds.ShouldPromptOffer;
        _booster.ShowVideo().Forget();

        // The popup itself is switched off by then, and waits for nothing more.
        await Ui.HideMenu(this).Completion(Ui);
        if (isOfferDue)
        {
            _shop.ShowMenu();
        }
    }
}
