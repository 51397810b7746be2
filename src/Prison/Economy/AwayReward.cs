using Gatehouse.Engine.Waiting;
using Gatehouse.Prison.Money;

namespace Gatehouse.Prison.Economy;

/// <summary>What the player gets for the time in which nobody played. He can raise it once.</summary>
public sealed class AwayReward(SimulationResult result, int secondsAway, CurrencyService currency, NoAdsService noAds)
{
    public const int TriplePrice = 100;

    /// <summary>Also those in which the prison was closed.</summary>
    public int SecondsAway => secondsAway;

    /// <summary>The prison has spent more than it earned. Nothing is taken for that.</summary>
    public bool IsLoss => result.MoneyBalance < 0;

    public double Amount { get; private set; } = result.MoneyBalance;

    public bool IsRaised { get; private set; }

    /// <summary>For a video.</summary>
    public async Task<bool> TryDouble(IWaitOwner owner) =>
        !IsRaised && await noAds.EarnReward("WELCOME_VIDEO_X2", owner) && RaiseTo(Amount * 2);

    /// <summary>For gems.</summary>
    public bool TryTriple() => !IsRaised && currency.TrySpendGems(TriplePrice) && RaiseTo(Amount * 3);

    /// <summary>For a video, too.</summary>
    public async Task<bool> TryIgnoreSpendings(IWaitOwner owner) =>
        !IsRaised && await noAds.EarnReward("WELCOME_IGNORE_SPENDINGS", owner) && RaiseTo(result.MoneyGenerated);

    /// <summary>While a video was shown, gems may have raised it.</summary>
    private bool RaiseTo(double amount)
    {
        if (IsRaised)
        {
            return false;
        }

        (Amount, IsRaised) = (amount, true);

        // It is paid for, so it comes with the next save should the game end before the player collects it.
        currency.MoneyPending = Amount;
        return true;
    }
}
