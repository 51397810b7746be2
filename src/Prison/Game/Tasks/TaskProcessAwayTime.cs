/*
 * Simulates the time the loaded prison went on working without the player, then pays out the
 * result. Process first simulates and advances the shared multipliers, then wakes the builders and
 * refreshes profits, energy and water, and at last settles the money, through the welcome menu or
 * silently. The task completes only after that, so it stays open while the menu is awaited.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Rewards;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Settles what the prison did while nobody played. For whoever still learns the game, no time has gone by.</summary>
public sealed class TaskProcessAwayTime : GameTask
{
    /// <summary>Shorter absences are settled without a word.</summary>
    private const int MinSecondsForMenu = 120;

    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly AwayService _away = null!;

    [Inject]
    private readonly SimulationService _simulation = null!;

    [Inject]
    private readonly WorkerBuilderSubSystem _builders = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly TutorialService _tutorials = null!;

    [Inject]
    private readonly WelcomeBackMenu _welcomeBackMenu = null!;

    [Inject]
    private readonly EnergyService _energy = null!;

    [Inject]
    private readonly WaterService _water = null!;

    [Inject]
    private readonly ResourcesEffectsService _effects = null!;

    public override void DoStart() => Process().Forget();

    private async Task Process()
    {
        // The empty result and the zeros stand for no absence, so the steps after the condition
        // run the same way for a learner, a new player or a prison never saved.
        var result = new SimulationResult();
        var (secondsAway, openSeconds) = (0, 0);
        if (!_tutorials.IsPlayerLearning
            && _saves.CurrentSaveModel is { } saved && _levels.LoadedPrisonLevel is { Model.TimeStamp: > 0 and var timeStamp })
        {
            (secondsAway, openSeconds) = (_away.CalculateSecondsAway(timeStamp), _away.CalculateOpenSecondsAway(timeStamp));
            // Only the open seconds are simulated; secondsAway is the whole absence and goes to
            // the reward alone.
            result = _simulation.Simulate(openSeconds);

            // All prisons share the multipliers: what ran while another one was played has been counted there.
            _profits.Tick(Math.Min(openSeconds, _away.CalculateSecondsAway(saved.Time)));
        }

        // From here on everything runs with or without an absence, and after the simulation, so
        // that it starts from the state the simulation left.
        _builders.ResumeWork();
        _profits.RefreshProfits();
        _energy.Refresh();
        _water.Refresh();
        // The open time decides, not the whole absence: 120 open seconds are settled silently, 121
        // bring up the menu.
        if (openSeconds > MinSecondsForMenu)
        {
            await Welcome(new AwayReward(result, secondsAway, _currency, _noAds));
        }
        else
        {
            // A balance of -30 adds 0 here and spends 30 in the next line.
            _currency.AddMoney(Math.Max(result.MoneyBalance, 0));
            _currency.SpendMoney(-result.MoneyBalance);
        }

        Complete();
    }

    private async Task Welcome(AwayReward reward)
    {
        await _welcomeBackMenu.Show(reward);
        // Reached once the menu's task has ended. The reward's amount is read only afterwards, and
        // nothing is animated for zero or less.
        _currency.MoneyPending = 0;
        if (reward.Amount > 0)
        {
            _effects.AddMoneyAnimated(reward.Amount);
        }
    }
}
