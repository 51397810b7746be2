using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Analytics;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Selection;

namespace Gatehouse.Prison.Economy;

/// <summary>A booster who waits in the prison now and then, with money or gems for whoever watches a video.</summary>
public sealed class VipBoosterController
{
    /// <summary>Whoever has watched longer gets the gift, whatever became of the video.</summary>
    private const float MinVideoSeconds = 14;

    private readonly BoosterStaticModel _staticModel;
    private readonly BoosterView _view;
    private readonly BoosterSystem _boosters;

    private float _secondsUntilSpawn;
    private bool _isMoneyDrawn;
    private float _hoursOfIncome;

    /// <summary>What the prison earned in an hour when the last booster left; none before the first.</summary>
    private double? _income;

    private double _money;
    private int _gems;

    /// <summary>None while no video is shown.</summary>
    private float? _watchedSeconds;

    public VipBoosterController(BoosterStaticModel staticModel, BoosterView view, BoosterSystem boosters)
    {
        (_staticModel, _view, _boosters) = (staticModel, view, boosters);
        ScheduleVisit();
        _secondsUntilSpawn = staticModel.InitialSpawnDelay;
    }

    public BoosterView View => _view;

    public bool IsReadyToBeClaimed { get; private set; }

    public bool IsMoneyReward => _gems == 0;

    public double RewardAmount => IsMoneyReward ? _money : _gems;

    private string Context => IsMoneyReward ? "BOOSTER MONEY VIP" : "BOOSTER GEMS VIP";

    public void Tick(float deltaTime, bool canAppear)
    {
        _secondsUntilSpawn -= deltaTime;
        _watchedSeconds += deltaTime;
        if (canAppear && _secondsUntilSpawn <= 0 && _boosters.Videos.IsVideoAvailable)
        {
            _secondsUntilSpawn = float.PositiveInfinity;
            Spawn().Forget();
        }
    }

    /// <summary>Lets the player earn the gift by a video. Without it the booster goes.</summary>
    public async Task ShowVideo()
    {
        if (_watchedSeconds is not null)
        {
            return;
        }

        _watchedSeconds = 0;
        var isEarned = await _boosters.NoAds.EarnReward(Context, _view) || _watchedSeconds > MinVideoSeconds;
        _watchedSeconds = null;
        if (isEarned)
        {
            Boost();
        }
        else
        {
            Dismiss();
        }
    }

    public void Dismiss() => Leave("Dismissed");

    private void Boost()
    {
        Pay(_money, _gems).Forget();
        Leave("Video Watched");
    }

    private void ScheduleVisit()
    {
        (IsReadyToBeClaimed, _gems) = (false, 0);
        var tier = CalculateRandomTier();
        _secondsUntilSpawn = _boosters.Chance.Between(_staticModel.MinSpawnDelay[tier], _staticModel.MaxSpawnDelay[tier]);
        _hoursOfIncome = _boosters.Chance.Between(_staticModel.MinAmount[tier], _staticModel.MaxAmount[tier]);
        _isMoneyDrawn = _boosters.Chance.Happens(_staticModel.CashProbability / 100);
    }

    private int CalculateRandomTier()
    {
        var left = _boosters.Chance.Between(0, 100);
        var tier = Array.FindIndex(_staticModel.Probabilities, probability => (left -= probability) <= 0);
        return tier < 0 ? _staticModel.Probabilities.Length - 1 : tier;
    }

    /// <summary>What he brings is certain before anybody sees him.</summary>
    private async Task Spawn()
    {
        _money = Math.Round(_hoursOfIncome * (_income ?? _boosters.Calculator.CalculateIncomePerHour()));
        _gems = _isMoneyDrawn ? 0 : await AskForGems(claim: false);

        // Until the answer came, the player may have left the prison.
        if (_boosters.Find(_staticModel.Id) == this)
        {
            IsReadyToBeClaimed = true;
            _view.ShowClaimable(true);
            _boosters.OnAppeared(this);
        }
    }

    private void Leave(string reason)
    {
        _boosters.Analytics.SendEvent(new DesignEvent(reason, Categories: ["BOOSTERS", Context]));
        _view.ShowClaimable(false);
        _boosters.OnLeft(this);
        _income = _boosters.Calculator.CalculateIncomePerHour();
        ScheduleVisit();
    }

    /// <summary>Money stands in for gems that the server doesn't grant.</summary>
    private async Task Pay(double money, int gems)
    {
        if (gems > 0 && await AskForGems(claim: true) is > 0 and var granted)
        {
            _boosters.OnGemsEarned(granted);
        }
        else
        {
            _boosters.OnMoneyEarned(money);
        }
    }

    private async Task<int> AskForGems(bool claim)
    {
        var call = await _boosters.Server.Send(new CallCalculateVipGems { Claim = claim }, _view);
        return call.IsOk ? call.PrizeGems : 0;
    }
}
