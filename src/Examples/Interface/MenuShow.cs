/*
 * Runs a small menu in which building costs money and brings a worker. OnStart wires the buttons
 * and hires three workers; each finished build hires one more, copied from a hidden template.
 * Tweens do what takes time, and the progress bar doubles as the sign that a build is under way.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Interface;

/// <summary>Brings the example of a menu to life: a button that builds, a list that grows, a panel that comes and goes.</summary>
public sealed class MenuShow : Component
{
    private const float BuildTime = 2.5f;
    private const float Price = 1200f;

    [Field]
    private readonly Rectangle _panel = null!;

    [Field]
    private readonly Button _closeButton = null!;

    [Field]
    private readonly Button _openButton = null!;

    [Field]
    private readonly Button _buildButton = null!;

    [Field]
    private readonly Slider _progress = null!;

    [Field]
    private readonly Label _money = null!;

    [Field]
    private readonly SceneObject _list = null!;

    [Field]
    private readonly SceneObject _worker = null!;

    private float _amount = 12345f;

    [Inject]
    private readonly SceneService _scenes = null!;

    protected override void OnStart()
    {
        _worker.Active = false;
        _buildButton.Clicked += Build;
        _closeButton.Clicked += () => ShowPanel(false);
        _openButton.Clicked += () => ShowPanel(true);
        for (var i = 0; i < 3; i++)
        {
            Hire();
        }
    }

    private void Build()
    {
        if (_amount < Price || _progress.Value > 0f)
        {
            return;
        }

        // The goal is fixed at the start: 12345 runs down to 11145 in half a second, well within
        // the build time, so the money rests before the next build begins.
        Tween.To(this, show => show._amount, (show, now) => show.ShowMoney(now), _amount - Price, 0.5f);
        _progress.ValueTo(1f, BuildTime).With(Ease.Linear).Then(() =>
        {
            // Back at 0, the bar lets Build through again.
            _progress.Value = 0f;
            Hire();
        });
    }

    private void ShowMoney(float amount)
    {
        _amount = amount;
        _money.Text = amount.ToString("N0");
    }

    private void Hire()
    {
        _scenes.Instantiate(_worker, _list).Active = true;
    }

    private void ShowPanel(bool isShown)
    {
        var group = _panel.Object.Get<AlphaGroup>()!;
        // Earlier tweens are ended first, or closing soon after opening would leave two of them
        // pulling at the same values.
        Tween.KillAll(group);
        Tween.KillAll(_panel.Object);
        group.Touch = isShown;
        group.FadeTo(isShown ? 1f : 0f, 0.2f);
        _panel.Object.ScaleTo(isShown ? 1f : 0.9f, 0.2f).With(isShown ? Ease.OutBack : Ease.OutQuad);
    }
}
