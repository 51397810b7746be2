/*
 * Shows the progress of one zone's build job, on a view that is used again for other zones. BindTo
 * ties it to a zone and undoes what the last use left behind. Update then reads the zone's build
 * state until Hide lets go of the zone and shrinks the view, after which the caller's action runs.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Floats over a building site and tells how far it is. It is grey while nobody works there.</summary>
public sealed class ZoneBuildJobView : Component, IUpdated
{
    private const float HideTime = 0.2f;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Label _remainingTimeLabel = null!;

    [Field]
    private readonly Slider _progressSlider = null!;

    [Field]
    private readonly Color _activeFrontColor = Color.White;

    [Field]
    private readonly Color _activeBackColor = Color.White;

    [Field]
    private readonly Color _inactiveFrontColor = Color.White;

    [Field]
    private readonly Color _inactiveBackColor = Color.White;

    private ZoneController? _zone;
    /// <summary>
    /// The whole seconds last written to the label. BindTo sets -1, which no remaining time gives,
    /// so the first Update writes the text. Going from 12.9 to 12.1 keeps 12 and writes nothing;
    /// 11.9 writes 11.
    /// </summary>
    private int _shownSeconds;

    private Graphic Front => field ??= _progressSlider.Object.Children[0].Get<Graphic>()!;

    private Graphic Back => field ??= _progressSlider.Object.Get<Graphic>()!;

    public void BindTo(ZoneController zone, string name)
    {
        (_zone, _shownSeconds) = (zone, -1);
        Tween.KillAll(Object);
        // Hide left the scale at zero, so without this a view used again would stay invisible.
        Object.Scale = Vector3.One;
        _nameLabel.Text = name;
        Object.Get<WorldMarker>()!.Target = zone.View?.BuildIndicatorPivot;
    }

    public void Update(float seconds)
    {
        if (_zone?.Build is not { IsBuilding: true } build)
        {
            return;
        }

        _progressSlider.Value = build.Progress;
        (Front.Color, Back.Color) = build.SpeedLevel > 0 ? (_activeFrontColor, _activeBackColor) : (_inactiveFrontColor, _inactiveBackColor);
        if ((int)build.RemainingTime is var left && left != _shownSeconds)
        {
            _shownSeconds = left;
            _remainingTimeLabel.Text = left.ToShortReadableTime();
        }
    }

    /// <summary>Shrinks to nothing, then does what comes after that.</summary>
    public void Hide(Action then)
    {
        // Without a zone Update returns early, so the full bar stays as it is while the view
        // shrinks.
        _zone = null;
        _progressSlider.Value = 1f;
        Object.ScaleTo(0f, HideTime).Then(then);
    }
}
