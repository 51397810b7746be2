using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.World.CameraBounds;

/// <summary>A click on somebody makes the camera go along with him until the player drags it away. Any other click brings its place to the middle.</summary>
public sealed class FocusOnClick : Component, IUpdated
{
    private const float Seconds = 0.5f;

    /// <summary>How many metres a click may miss somebody by.</summary>
    private const float Reach = 1.5f;

    private CameraBounds3d _camera = null!;
    private SceneObject? _followed;

    /// <summary>The parent of everybody.</summary>
    [Field]
    private readonly SceneObject _people = null!;

    [Inject]
    private readonly Gestures _gestures = null!;

    public void Update(float seconds)
    {
        if (_followed is { IsDestroyed: false, ActiveInHierarchy: true })
        {
            _camera.MoveTween(_followed.WorldPosition, Seconds, applyAxisLimitation: true);
        }
    }

    protected override void OnCreate() => _camera = Object.Get<CameraBounds3d>()!;

    protected override void OnActivate()
    {
        _gestures.Tapped += Focus;
        _gestures.SwipeStarted += LetGo;
    }

    protected override void OnDeactivate()
    {
        _gestures.Tapped -= Focus;
        _gestures.SwipeStarted -= LetGo;
    }

    private void Focus(Vector2 screen)
    {
        var ray = _camera.CurrentCamera.View.RayThroughScreen(screen);
        _followed = _people.Children
            .Where(person => person.Active && DistanceFrom(person) < Reach)
            .MinBy(DistanceFrom);
        if (_followed is null && ray.AtHeight(0) is { } place)
        {
            _camera.MoveTween(place, Seconds, applyAxisLimitation: true);
        }

        float DistanceFrom(SceneObject person) =>
            Vector3.Cross(ray.Direction, person.WorldPosition + Vector3.UnitY - ray.Origin).Length();
    }

    private void LetGo(Swipe swipe) => _followed = null;
}
