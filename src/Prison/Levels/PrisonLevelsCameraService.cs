using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.World.CameraBounds;

namespace Gatehouse.Prison.Levels;

/// <summary>Moves the camera over the loaded prison, for the player and for whoever wants to show him something.</summary>
public sealed class PrisonLevelsCameraService(CameraBounds3d camera, CameraBounds3dZoom zoom)
{
    private const float ZoomDuration = 0.2f;
    private const float FollowDuration = 0.5f;

    /// <summary>What is shown stands so far above the middle, as a part of the upper half of the screen.</summary>
    private const float Lift = 0.15f;

    private SceneObject? _target;
    private bool _isFollowing;

    /// <summary>Where on the screen things are shown, from the lower left corner to (1, 1). None is the usual place: a little above the middle.</summary>
    public Vector2? Center { get; set; }

    /// <summary>The ground in the middle of the screen.</summary>
    public Vector3 Focus => camera.Focus;

    /// <summary>The view stands where it was moved to: the player has not touched it since.</summary>
    public bool IsLed => camera.IsLed;

    /// <summary>From 0, nearest, to 1.</summary>
    public float ZoomFactor
    {
        get => zoom.ZoomFactor;
        set => zoom.ApplyZoom(value);
    }

    public void Initialize()
    {
        UnlockCameraFromSceneElement();
        camera.Initialize();
    }

    public void Dispose()
    {
        UnlockCameraFromSceneElement();
        camera.Dispose();
    }

    /// <summary>Begins to show the prison. Drawing the empty ground before would only delay it.</summary>
    public void SetupForPrison(PrisonLevelView view)
    {
        (camera.LowerBound, camera.UpperBound) = (view.CameraBoundLower, view.CameraBoundUpper);
        camera.Object.Get<Camera>()!.Enabled = true;
    }

    public void Tick(float deltaTime)
    {
        camera.Tick(deltaTime);
        if (_isFollowing && _target.Exists())
        {
            camera.MoveTween(_target.WorldPosition, FollowDuration, applyAxisLimitation: true);
        }
    }

    public void SetZoomAnimated(float zoomFactor, float duration) => zoom.ApplyZoomTween(zoomFactor, duration);

    /// <summary>The player can neither move nor zoom.</summary>
    public void LockCamera()
    {
        camera.UnsubscribeToEvents();
        zoom.DisableZoom();
    }

    public void UnlockCamera()
    {
        camera.SubscribeToEvents();
        zoom.EnableZoom();
        UnlockCameraFromSceneElement();
    }

    /// <summary>Shows something and goes along with it.</summary>
    public void LockCameraOnElement(SceneObject element, float zoomFactor)
    {
        (_target, _isFollowing) = (element, false);
        MoveCamera(element.WorldPosition, zoomFactor, FollowDuration).Call(() => _isFollowing = _target == element);
    }

    public void UnlockCameraFromSceneElement() => (_target, _isFollowing) = (null, false);

    public void FocusOnPointInstantly(Vector3 point) =>
        camera.MoveTween(point + OffsetAt(zoom.CurrentZoom), 0f, applyAxisLimitation: true);

    /// <summary>Shows a point of the ground. The zoom follows the move, together with whatever is added to the sequence.</summary>
    public Sequence MoveCamera(Vector3 focusPoint, float zoomFactor, float duration)
    {
        var place = focusPoint + OffsetAt(float.Lerp(zoom.MinimumZoom, zoom.MaximumZoom, zoomFactor));
        camera.MoveTween(place, duration, applyAxisLimitation: true);
        zoom.ApplyZoomTween(zoomFactor, ZoomDuration, delay: duration);
        return new Sequence().For(camera).Interval(duration);
    }

    private Vector3 OffsetAt(float distance) =>
        (Center is { } center ? WayFrom(center) : WayFrom(new Vector2(0.5f, 1f)) * Lift) * distance / zoom.CurrentZoom;

    /// <summary>From the ground at a point of the screen to the ground in its middle.</summary>
    private Vector3 WayFrom(Vector2 viewportPoint) => camera.Focus - camera.GetProjectedViewportPoint(viewportPoint);
}
