using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.World.CameraBounds;

/// <summary>Lets pinches and the wheel change how far a camera stands off. What lies under them stays there.</summary>
public sealed class CameraBounds3dZoom : Component, IUpdated
{
    private const float FollowRate = 15f;
    private const float NearEnough = 0.0005f;

    private CameraBounds3d? _cameraBounds3d;
    private float _originalDistance;
    private float _originalOrthoSize;
    private float _wantedZoom;
    private Vector2 _pinchPlace;
    private bool _isListening;
    private Tween? _zooming;

    [Inject]
    private readonly Gestures _gestures = null!;

    /// <summary>Pixels of a pinch that change the zoom by 1.</summary>
    [Field]
    public float ReducePinchFactor { get; set; } = 7500f;

    /// <summary>The farthest zoom.</summary>
    [Field]
    public float MaximumZoom { get; set; } = 1.2f;

    /// <summary>The nearest zoom.</summary>
    [Field]
    public float MinimumZoom { get; set; } = 0.8f;

    /// <summary>How many times its first distance the camera stands off.</summary>
    public float CurrentZoom { get; private set; } = 1f;

    /// <summary>0 is nearest, 1 farthest.</summary>
    public float ZoomFactor => CanZoom ? (CurrentZoom - MinimumZoom) / (MaximumZoom - MinimumZoom) : 0f;

    private bool CanZoom => MaximumZoom != MinimumZoom;

    /// <summary>Zooms to a factor from 0, nearest, to 1.</summary>
    public void ApplyZoom(float zoom) => ApplyZoomFactor(float.Lerp(MinimumZoom, MaximumZoom, Math.Clamp(zoom, 0f, 1f)));

    /// <summary>Zooms smoothly, once the delay is over. The next zoom takes its place, also before it has begun, and so does the player's.</summary>
    public void ApplyZoomTween(float zoom, float duration, float delay = 0f)
    {
        _zooming?.Kill();
        _zooming = new Sequence().Interval(delay).Append(
            Tween.To(this, static zoomed => zoomed.ZoomFactor, static (zoomed, now) => zoomed.ApplyZoom(now), zoom, duration));
    }

    /// <summary>Sets the distance as a multiple of the first one.</summary>
    public void ApplyZoomFactor(float zoomFactor)
    {
        _wantedZoom = zoomFactor;
        SetZoom(zoomFactor);
    }

    public void EnableZoom()
    {
        if (!_isListening)
        {
            _isListening = true;
            _gestures.Pinched += Pinch;
        }
    }

    public void DisableZoom()
    {
        if (_isListening)
        {
            _isListening = false;
            _gestures.Pinched -= Pinch;
        }
    }

    /// <summary>Follows the last pinch smoothly.</summary>
    public void Update(float seconds)
    {
        if (_wantedZoom == CurrentZoom)
        {
            return;
        }

        var next = float.Lerp(CurrentZoom, _wantedZoom, Math.Clamp(FollowRate * seconds, 0f, 1f));
        var before = _cameraBounds3d!.GetProjectedViewportPoint(_pinchPlace);
        SetZoom(MathF.Abs(next - _wantedZoom) < NearEnough ? _wantedZoom : next);
        _cameraBounds3d.Shift(before - _cameraBounds3d.GetProjectedViewportPoint(_pinchPlace));
    }

    protected override void OnCreate()
    {
        _cameraBounds3d = Object.Get<CameraBounds3d>()!;
        (_originalDistance, _originalOrthoSize) = (_cameraBounds3d.Distance, _cameraBounds3d.CurrentCamera.OrthographicSize);
        _wantedZoom = CurrentZoom;
    }

    protected override void OnActivate() => EnableZoom();

    protected override void OnDeactivate() => DisableZoom();

    private void SetZoom(float zoom)
    {
        CurrentZoom = zoom;
        var camera = _cameraBounds3d!.CurrentCamera;
        if (camera.Orthographic)
        {
            camera.OrthographicSize = _originalOrthoSize * zoom;
            _cameraBounds3d.RepositionCamera();
        }
        else
        {
            _cameraBounds3d.SetNewDistance(_originalDistance * zoom);
        }
    }

    private void Pinch(float way)
    {
        if (CanZoom)
        {
            _zooming?.Kill();
            _pinchPlace = _gestures.PinchPlace / _cameraBounds3d!.CurrentCamera.View.Screen;
            _wantedZoom = Math.Clamp(_wantedZoom - (way / ReducePinchFactor), MinimumZoom, MaximumZoom);
        }
    }
}
