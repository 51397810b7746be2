using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.World.CameraBounds;

/// <summary>The ways in which a player can move a camera.</summary>
public enum CameraAxis
{
    Both,
    Horizontal,
    Vertical,
}

/// <summary>
/// Moves a camera over the ground: it follows the finger, glides on when that lifts, and never shows anything
/// beyond its bounds. The owner ticks it in each frame.
/// </summary>
public sealed class CameraBounds3d : Component, IUpdated
{
    /// <summary>How fast the camera makes good what it is behind, in shares per second.</summary>
    private const float FollowRate = 15f;

    /// <summary>Metres per second at which a glide is over.</summary>
    private const float SlowestGlide = 0.06f;

    /// <summary>Nobody aims at what goes by faster than this, in parts of the camera's distance per second.</summary>
    private const float FastGlide = 0.1f;

    private static readonly Plane Ground = new(Vector3.UnitY, 0);

    private Movement _status;
    private Vector3 _target;
    private Vector3 _behind;
    private Vector3 _speed;
    private Vector2 _finger;
    private Vector3 _horizontalAxis = Vector3.UnitX;
    private Vector3 _verticalAxis = Vector3.UnitZ;
    private Vector3? _destination;
    private float _secondsLeft;
    private Vector2 _screen;
    private float _tallness = 1f;

    [Inject]
    private readonly Gestures _gestures = null!;

    private enum Movement
    {
        None,
        Follow,
        Inertia,
    }

    [Field]
    public CameraAxis Axis { get; set; }

    /// <summary>How fast a glide ends.</summary>
    [Field]
    public float InertiaReductionForce { get; set; } = 2.5f;

    /// <summary>From the camera to the ground in the middle of the screen. In a tall window it stands farther off, so that things are as large as in a wide one.</summary>
    [Field]
    public float Distance { get; set; } = 7f;

    /// <summary>The corner of the allowed area at the left and near end. Without both corners there are no bounds.</summary>
    [Field]
    public SceneObject? LowerBound { get; set; }

    /// <summary>The corner at the right and far end.</summary>
    [Field]
    public SceneObject? UpperBound { get; set; }

    public Camera CurrentCamera => field ??= Object.Get<Camera>()!;

    public bool IsInitialized { get; private set; }

    /// <summary>The player's swipes move the camera.</summary>
    public bool IsListening { get; private set; }

    /// <summary>It was sent somewhere by <see cref="MoveTween"/>, and no hand has moved it since.</summary>
    public bool IsLed => _destination is not null;

    /// <summary>The ground in the middle of the screen.</summary>
    public Vector3 Focus => GetProjectedViewportPoint(new Vector2(0.5f));

    public void Initialize()
    {
        if (IsInitialized)
        {
            return;
        }

        IsInitialized = true;
        _horizontalAxis = Flat(Vector3.UnitX);
        _verticalAxis = Flat(Vector3.UnitZ);
        SubscribeToEvents();
    }

    public void Dispose()
    {
        IsInitialized = false;
        UnsubscribeToEvents();
    }

    public void SubscribeToEvents()
    {
        if (!IsListening)
        {
            IsListening = true;
            _gestures.Touched += Catch;
            _gestures.SwipeStarted += StartSwipe;
            _gestures.Swiped += Swipe;
            _gestures.SwipeEnded += EndSwipe;
        }
    }

    public void UnsubscribeToEvents()
    {
        if (IsListening)
        {
            IsListening = false;
            _gestures.Touched -= Catch;
            _gestures.SwipeStarted -= StartSwipe;
            _gestures.Swiped -= Swipe;
            _gestures.SwipeEnded -= EndSwipe;
        }
    }

    public void Tick(float deltaTime)
    {
        switch (_status)
        {
            case Movement.Follow:
                Follow(deltaTime);
                break;
            case Movement.Inertia:
                Glide(deltaTime);
                break;
        }
    }

    /// <summary>Brings a point of the ground to the middle of the screen, at once or in some seconds.</summary>
    public void MoveTween(Vector3 target, float timeTransition, bool applyAxisLimitation)
    {
        _status = Movement.None;
        _secondsLeft = timeTransition;
        var way = (target - Focus) with { Y = 0 };
        var destination = Focus + (applyAxisLimitation ? Limit(way) : way);
        _destination = destination;
        if (timeTransition <= 0f)
        {
            LookAt(destination);
        }
    }

    /// <summary>Goes on with <see cref="MoveTween"/>, also while nobody ticks the camera, and when each frame brings a new target.</summary>
    public void Update(float seconds)
    {
        var view = CurrentCamera.View;
        if (_screen != view.Screen)
        {
            (_screen, _tallness) = (view.Screen, view.Tallness);
            RepositionCamera();
        }

        if (_secondsLeft > 0f && _destination is { } destination)
        {
            // Fast at first and slower towards the end.
            var left = MathF.Max(0f, _secondsLeft - seconds);
            LookAt(Vector3.Lerp(destination, Focus, MathF.Pow(left / _secondsLeft, 2f)));
            _secondsLeft = left;
        }
    }

    /// <summary>Moves the camera by so much to the left and back.</summary>
    public void ApplyMovement(Vector2 delta)
    {
        _destination = null;
        _target = Inside(Focus - (_horizontalAxis * delta.X) - (_verticalAxis * delta.Y));
        (_status, _behind) = (Movement.Follow, Focus - _target);
    }

    public void SetNewDistance(float distance)
    {
        Distance = distance;
        RepositionCamera();
    }

    /// <summary>Pushes the camera back inside its bounds when it sees more than before. One that sees less may reach where they kept it from.</summary>
    public void RepositionCamera() => LookAt(_secondsLeft <= 0f && _destination is { } destination ? destination : Focus);

    /// <summary>Moves the camera together with where it is on its way to.</summary>
    public void Shift(Vector3 way)
    {
        _destination = _secondsLeft > 0f ? _destination : null;
        _target += way;
        LookAt(Focus + way);
    }

    /// <summary>The ground at a point of the screen, both from 0 to 1.</summary>
    public Vector3 GetProjectedViewportPoint(Vector2 viewportPoint) =>
        MathExtra.GetPointInPlane(CurrentCamera.View.RayThroughViewport(viewportPoint), Ground);

    protected override void OnDestroy() => Dispose();

    // A hand on the ground stops its glide.
    private void Catch()
    {
        if (_status == Movement.Inertia && _speed.Length() > FastGlide * Distance * _tallness)
        {
            _gestures.WithholdTap();
        }

        _status = Movement.None;
    }

    private void StartSwipe(Swipe swipe)
    {
        (_secondsLeft, _destination) = (0f, null);
        (_status, _target, _finger, _speed) = (Movement.Follow, Focus, swipe.Start, Vector3.Zero);
        Swipe(swipe);
        _behind = Focus - _target;
    }

    // The ground under the finger goes where the finger goes.
    private void Swipe(Swipe swipe)
    {
        if (_status != Movement.Follow || swipe.Fingers > 1)
        {
            return;
        }

        var way = MathExtra.GetPointInPlane(CurrentCamera, swipe.Position, Ground) - MathExtra.GetPointInPlane(CurrentCamera, _finger, Ground);
        _finger = swipe.Position;
        _target = Inside(_target - Limit(way));
    }

    private void EndSwipe(Swipe swipe) => _status = _status == Movement.Follow ? Movement.Inertia : _status;

    /// <summary>Keeps up with the target, and makes good bit by bit what the camera was behind when it set out.</summary>
    private void Follow(float deltaTime)
    {
        var share = ShareOf(FollowRate, deltaTime);
        var before = Focus;
        _behind *= 1f - share;
        LookAt(_target + _behind);
        if (deltaTime > 0f)
        {
            // Smoothed: the last twitch of the hand must not decide how far a throw goes.
            _speed = Vector3.Lerp(_speed, (Focus - before) / deltaTime, share);
        }
    }

    /// <summary>Moves on by itself, ever slower.</summary>
    private void Glide(float deltaTime)
    {
        var room = Inside(Focus + (_speed / InertiaReductionForce)) - Focus;
        LookAt(Focus + (_speed * deltaTime));
        _speed = SlowDown(_horizontalAxis, room, deltaTime) + SlowDown(_verticalAxis, room, deltaTime);
        _status = _speed.Length() < SlowestGlide ? Movement.None : _status;
    }

    /// <summary>The speed along an axis after so many seconds. The less room there is before the bounds, the sooner it ends.</summary>
    private Vector3 SlowDown(Vector3 axis, Vector3 room, float deltaTime)
    {
        var speed = Vector3.Dot(_speed, axis);
        var rate = speed / Vector3.Dot(room, axis);
        return rate > 0f ? axis * speed * (1f - ShareOf(rate, deltaTime)) : Vector3.Zero;
    }

    private static float ShareOf(float rate, float deltaTime) => Math.Clamp(rate * deltaTime, 0f, 1f);

    /// <summary>Places the camera so that it looks at a point of the ground, or at the nearest one that its bounds allow.</summary>
    private void LookAt(Vector3 focus)
    {
        Place(focus);
        Place(Inside(focus));
    }

    private void Place(Vector3 focus) => Object.WorldPosition = focus - (Object.Forward * Distance * _tallness);

    private Vector3 Flat(Vector3 axis) =>
        Vector3.Normalize(Vector3.Transform(axis, Object.WorldRotation) with { Y = 0 });

    private Vector3 Limit(Vector3 way) => Axis switch
    {
        CameraAxis.Horizontal => _horizontalAxis * Vector3.Dot(way, _horizontalAxis),
        CameraAxis.Vertical => _verticalAxis * Vector3.Dot(way, _verticalAxis),
        _ => way,
    };

    private Vector3 Inside(Vector3 focus)
    {
        if (!LowerBound.Exists() || !UpperBound.Exists())
        {
            return focus;
        }

        // The four sides of the view, as they will be when the camera looks there.
        Span<Plane> planes = stackalloc Plane[6];
        CurrentCamera.View.WritePlanes(planes);
        var (lower, upper) = (LowerBound.WorldPosition, UpperBound.WorldPosition);
        var shift = Focus - focus;
        if (Axis != CameraAxis.Horizontal)
        {
            shift -= _verticalAxis * PushBack(_verticalAxis, planes[2], lower + shift, planes[3], upper + shift);
        }

        if (Axis != CameraAxis.Vertical)
        {
            shift -= _horizontalAxis * PushBack(_horizontalAxis, planes[0], lower + shift, planes[1], upper + shift);
        }

        return Focus - shift;
    }

    /// <summary>
    /// How far the view has to move so that neither corner lies inside of its side. One that is too large for that keeps both
    /// in sight, as near to the middle between them as it can: so it grows beyond them without a jump.
    /// </summary>
    private float PushBack(Vector3 axis, Plane lowSide, Vector3 lower, Plane highSide, Vector3 upper)
    {
        var least = Plane.DotCoordinate(lowSide, lower) / Vector3.Dot(lowSide.Normal, axis);
        var most = Plane.DotCoordinate(highSide, upper) / Vector3.Dot(highSide.Normal, axis);
        return least <= most
            ? Math.Clamp(0f, least, most)
            : Math.Clamp(Vector3.Dot(((lower + upper) / 2f) - Focus, axis), most, least);
    }
}
