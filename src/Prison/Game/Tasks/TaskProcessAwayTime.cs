using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Settles what the prison did while nobody played. For whoever still learns the game, no time has gone by.</summary>
public sealed class TaskProcessAwayTime : GameTask
{
    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly AwayService _away = null!;

    [Inject]
    private readonly SimulationService _simulation = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly TutorialService _tutorials = null!;

    public override void DoStart()
    {
        if (_tutorials.FindTutorialToStart() == ETutorial.Unknown
            && _saves.CurrentSaveModel is { } saved && _levels.LoadedPrisonLevel is { Model.TimeStamp: > 0 and var timeStamp })
        {
            var seconds = _away.CalculateOpenSecondsAway(timeStamp);
            var balance = _simulation.Simulate(seconds).MoneyBalance;
            _currency.AddMoney(Math.Max(balance, 0));
            _currency.SpendMoney(-balance);

            // All prisons share the multipliers: what ran while another one was played has been counted there.
            _profits.Tick(Math.Min(seconds, _away.CalculateSecondsAway(saved.Time)));
        }

        // From now on only builders who are there count.
        foreach (var zone in _zones.ZonesInScene)
        {
            zone.Build.SetSpeedLevel(0);
        }

        _profits.RefreshProfits();
        Complete();
    }
}
