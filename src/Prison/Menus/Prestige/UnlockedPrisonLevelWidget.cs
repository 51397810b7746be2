using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Menus.Prestige;

/// <summary>A prison that the player knows. Left alone, it earns for some time and then closes until he comes back.</summary>
public sealed class UnlockedPrisonLevelWidget : PrisonLevelWidget
{
    [Field]
    private readonly SceneObject _openTab = null!;

    [Field]
    private readonly SceneObject _closedTab = null!;

    [Field]
    private readonly Label _openLabel = null!;

    [Field]
    private readonly SceneObject _hereTextTab = null!;

    [Inject]
    private readonly AwayService _away = null!;

    public bool IsCurrentPrison => PrisonLevel.Id == Levels.CurrentPrisonLevelId;

    public override void SetData(PrisonLevelController level)
    {
        base.SetData(level);
        PrisonersLabel.Text = level.CalculateTotalProgressPoints().ToCommaSeparated();
        _hereTextTab.Active = IsCurrentPrison;
        MainButton.Object.Active = !IsCurrentPrison;

        // The time for which the prison still earns. Where the player is, all of it is left.
        var secondsAway = IsCurrentPrison ? 0 : _away.CalculateOpenSecondsAway(PrisonLevel.Model.TimeStamp);
        var secondsLeft = _away.CalculateAwayTimeLimit() - secondsAway;
        _openLabel.Text = secondsLeft.ToShortReadableTime(maxTimeUnits: 2);
        _openTab.Active = secondsLeft > 0;
        _closedTab.Active = AlertIcon.Active = secondsLeft <= 0;
    }
}
