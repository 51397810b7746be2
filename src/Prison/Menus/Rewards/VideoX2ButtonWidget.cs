using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>Tells for how long the income is still doubled, or that it can be.</summary>
public sealed class VideoX2ButtonWidget : Component, IUpdated
{
    [Field]
    private readonly Label _videoBonusTimeLabel = null!;

    /// <summary>Stands in the place of the time while there is none.</summary>
    [Field]
    private readonly SceneObject _videoBonusDesactive = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    private int _shownTime;

    public void Update(float seconds)
    {
        var time = _profits.VideoMultiplier is { IsActive: true, RemainingTime: var left } ? left : 0;
        if (time != _shownTime)
        {
            _shownTime = time;
            (_videoBonusTimeLabel.Object.Active, _videoBonusDesactive.Active) = (time > 0, time == 0);
            _videoBonusTimeLabel.Text = time.ToShortReadableTime(maxTimeUnits: 2);
        }
    }
}
