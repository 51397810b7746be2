using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Rewards;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows when the player pays, or gets something beside the income.</summary>
public sealed class EconomyEvents(
    BoosterSystem boosters,
    NoAdsService noAds,
    CurrencyService currency,
    PrisonLevelsSystem levels,
    SaveService saves,
    TimeService time,
    SelectService selection,
    ResourcesEffectsService effects,
    PrisonMainMenu mainMenu,
    VipPopup vipPopup) : IInitializable
{
    public void Initialize()
    {
        currency.Paid += KeepWhatIsPaidFor;
        noAds.RewardEarned += KeepWhatIsPaidFor;
        saves.Tried += mainMenu.ShowWhetherSaved;
        boosters.Appeared += mainMenu.ShowBoosterButton;
        boosters.Left += _ => mainMenu.HideBoosterButton();
        boosters.MoneyEarned += effects.AddMoneyAnimated;
        boosters.GemsEarned += effects.AddGemsAnimated;
        selection.BoosterSelected += OnBoosterSelected;
    }

    /// <summary>Gems and videos also raise the reward for the time away, before the prison is played on.</summary>
    private void KeepWhatIsPaidFor()
    {
        // Whoever has left the prison since then has saved it on his way. Nobody is in it any more.
        if (levels.PrisonLevels.Count > 0)
        {
            saves.PlayedUntil ??= time.RealTime;
            saves.Save();
        }
    }

    private void OnBoosterSelected(string id)
    {
        if (boosters.Find(id) is { } booster)
        {
            vipPopup.Show(booster);
        }
    }
}
