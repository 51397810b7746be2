using Gatehouse.Engine;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Monetisation.Videos;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Selection;

namespace Gatehouse.Prison.Economy;

/// <summary>Owns the boosters of the loaded prison: visitors who bring something now and then.</summary>
public sealed class BoosterSystem(
    PrisonGameStaticModel gameData,
    ProfitsCalculatorService calculator,
    NoAdsService noAds,
    VideoAdSystem videos,
    WebCallJsonEngine server,
    IAnalyticsProvider analytics,
    Chance chance)
{
    private readonly OrderedDictionary<string, VipBoosterController> _boosters = [];

    /// <summary>Somebody waits for the player.</summary>
    public event Action<VipBoosterController>? Appeared;

    public event Action<VipBoosterController>? Left;

    /// <summary>It is the player's when somebody has added it to the rest.</summary>
    public event Action<double>? MoneyEarned;

    /// <summary>The game server has granted them already.</summary>
    public event Action<int>? GemsEarned;

    internal ProfitsCalculatorService Calculator => calculator;

    internal NoAdsService NoAds => noAds;

    internal VideoAdSystem Videos => videos;

    internal WebCallJsonEngine Server => server;

    internal IAnalyticsProvider Analytics => analytics;

    internal Chance Chance => chance;

    /// <summary>Begins to wait for the boosters who have a place in the level.</summary>
    public void OnPrisonLevelSceneLoaded(PrisonLevelView level)
    {
        foreach (var view in level.Object.GetAllBelow<BoosterView>())
        {
            if (gameData.Boosters.Find(view.Id) is { } booster)
            {
                _boosters[view.Id] = new VipBoosterController(booster, view, this);
            }
        }
    }

    /// <param name="deltaTime">In seconds.</param>
    /// <param name="canAppear">Off, whoever is due waits.</param>
    public void Tick(float deltaTime, bool canAppear)
    {
        foreach (var booster in _boosters.Values)
        {
            booster.Tick(deltaTime, canAppear);
        }
    }

    public VipBoosterController? Find(string id) => _boosters.GetValueOrDefault(id);

    public void Dispose()
    {
        foreach (var booster in _boosters.Values)
        {
            Left?.Invoke(booster);
        }

        _boosters.Clear();
    }

    internal void OnAppeared(VipBoosterController booster) => Appeared?.Invoke(booster);

    internal void OnLeft(VipBoosterController booster) => Left?.Invoke(booster);

    internal void OnMoneyEarned(double amount) => MoneyEarned?.Invoke(amount);

    internal void OnGemsEarned(int amount) => GemsEarned?.Invoke(amount);
}
