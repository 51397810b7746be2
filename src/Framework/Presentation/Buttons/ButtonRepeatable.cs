using Gatehouse.Engine;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Buttons;

/// <summary>A button that clicks at once and goes on while it is held, faster and faster.</summary>
public sealed class ButtonRepeatable : ButtonBase, IPointerEnter, IPointerExit, IUpdated
{
    private const float DippedScale = 0.95f;
    private const double LeastTimeBetweenFeedbacks = 0.07;

    private bool _isPointerInside;
    private double _timeLastClick = double.NegativeInfinity;
    private double _timeLastFeedback = double.NegativeInfinity;
    private float _clickDelay;

    /// <summary>Seconds between the first click and the second.</summary>
    [Field]
    private readonly float _secondClickDelay = 0.5f;

    /// <summary>Seconds between the next ones.</summary>
    [Field]
    private readonly float _startClicksDelay = 0.2f;

    /// <summary>Seconds between clicks when there have been many.</summary>
    [Field]
    private readonly float _finalClicksDelay = 0.05f;

    [Field]
    private readonly int _clicksForFinalDelay = 25;

    [Inject]
    private readonly IClock _clock = null!;

    /// <summary>How often it has clicked since it was pressed.</summary>
    public int ClicksCount { get; private set; }

    public void OnPointerEnter(PointerEvent pointer) => _isPointerInside = true;

    public void OnPointerExit(PointerEvent pointer) => _isPointerInside = false;

    public void Update(float seconds)
    {
        if (IsHeld && !Interactable)
        {
            ReleaseClick(canClick: false);
        }

        if (!IsHeld || !_isPointerInside || _clock.Time < _timeLastClick + _clickDelay)
        {
            return;
        }

        ClicksCount++;
        _timeLastClick = _clock.Time;
        _clickDelay = ClicksCount switch
        {
            1 => _secondClickDelay,
            2 => _startClicksDelay,
            _ => float.Lerp(_startClicksDelay, _finalClicksDelay, Math.Min(1f, (float)ClicksCount / _clicksForFinalDelay)),
        };
        Object.ScaleTo(DippedScale, _clickDelay).With(Ease.Flash, 2f);
        Click();
    }

    protected override void StartClick()
    {
        base.StartClick();
        (ClicksCount, _clickDelay) = (0, _startClicksDelay);
    }

    protected override void ReleaseClick(bool canClick)
    {
        // The last dip would end at the size that it began with.
        Tween.KillAll(Object);
        base.ReleaseClick(canClick: false);
    }

    protected override void ShowClickFeedback()
    {
        if (_clock.Time >= _timeLastFeedback + LeastTimeBetweenFeedbacks)
        {
            _timeLastFeedback = _clock.Time;
            base.ShowClickFeedback();
        }
    }
}
