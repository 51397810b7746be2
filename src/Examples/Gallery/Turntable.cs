/*
 * Fits one thing into a rectangle of the screen and lets the player turn and zoom it. Look sets
 * what is seen; the pointer methods only change the turn, the tilt and the wanted zoom, and Update
 * carries these on and has Aim place the camera. Aim also notes the turn it has shown, from which
 * the next Update reckons how fast a drag goes.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Gallery;

/// <summary>A part of the screen in which the camera shows one thing from all sides: dragging turns it, the wheel brings it nearer.</summary>
public sealed class Turntable : InterfacePart, IDrag, IWheel, IUpdated
{
    private const float DegreesPerPixel = 0.35f;
    private const float UsualTilt = 28f;
    private const float LowestTilt = 6f;
    private const float HighestTilt = 85f;
    private const float Friction = 3f;
    private const float ZoomPerNotch = 1.15f;
    private const float NearestZoom = 5f;
    private const float FarthestZoom = 0.4f;
    private const float Swiftness = 10f;
    private const float Margin = 1f;

    private Vector3 _middle;
    private float _radius = 1f;
    private float _height = 1f;
    private float _turn;
    private float _shownTurn;
    private float _tilt = UsualTilt;
    private float _speed;
    private float _zoom = 1f;
    private float _wantedZoom = 1f;
    private bool _isHeld;

    [Field]
    private readonly Camera _camera = null!;

    [Inject]
    private readonly Screen _screen = null!;

    /// <summary>Puts a thing into the middle, as large as there is room for it however it is turned.</summary>
    /// <param name="place">The box around it.</param>
    /// <param name="turn">From where it is seen: 0 from the south, 90 from the west.</param>
    public void Look(Box place, float turn)
    {
        _middle = place.Middle;
        (_radius, _height) = (new Vector2(place.Size.X, place.Size.Z).Length() / 2f, place.Size.Y);
        (_turn, _tilt, _speed) = (turn, UsualTilt, 0f);
        (_zoom, _wantedZoom) = (0.9f, 1f);
        Aim();
    }

    public void OnDragPossible(PointerEvent pointer) => _speed = 0f;

    public void OnDragStart(PointerEvent pointer) => _isHeld = true;

    public void OnDrag(PointerEvent pointer)
    {
        _turn += pointer.Delta.X * DegreesPerPixel;
        _tilt = Math.Clamp(_tilt - (pointer.Delta.Y * DegreesPerPixel), LowestTilt, HighestTilt);
    }

    public void OnDragEnd(PointerEvent pointer) => _isHeld = false;

    /// <summary>
    /// Notches multiply: two of them give 1.15 * 1.15 = 1.32 times the zoom. Only the wish is
    /// changed here; Update brings the shown zoom after it.
    /// </summary>
    public void OnWheel(PointerEvent pointer) =>
        _wantedZoom = Math.Clamp(_wantedZoom * MathF.Pow(ZoomPerNotch, pointer.Wheel.Y), FarthestZoom, NearestZoom);

    public void Update(float seconds)
    {
        if (_isHeld)
        {
            // Measured afresh in each update: 20 pixels in 0.02 seconds are 7 degrees, so 350
            // degrees a second. A pointer that rests before it lets go leaves 0, and nothing
            // coasts.
            _speed = (_turn - _shownTurn) / seconds;
        }
        else
        {
            _turn += _speed * seconds;
            _speed *= MathF.Exp(-Friction * seconds);
        }

        // Capped at 1, so that a frame longer than 0.1 seconds lands on the wanted zoom instead of
        // beyond it.
        _zoom += (_wantedZoom - _zoom) * MathF.Min(1f, Swiftness * seconds);
        Aim();
    }

    protected override void OnStart() => Aim();

    private void Aim()
    {
        _shownTurn = _turn;

        // Everything is measured where the view is one metre deep.
        var unit = 2f * MathF.Tan(_camera.FieldOfView * MathF.PI / 360f) / _screen.Height;
        var (corner, middle) = (Rectangle.OnScreen(new Vector2(Rectangle.Area.Right, Rectangle.Area.Top)), Rectangle.MiddleOnScreen);
        var room = (corner - middle) * unit / Margin;
        var aside = (middle - (_screen.Size / 2f)) * unit;

        var (sin, cos) = MathF.SinCos(_tilt * MathF.PI / 180f);
        var seenHeight = (_height / 2f * cos) + (_radius * sin);
        // Whichever of width and height needs more distance decides. The radius stands for the
        // width, so the size holds at every turn; the first term steps back from the near edge,
        // which looks larger than the middle.
        var distance = ((_radius * cos) + MathF.Max(_radius / room.X, seenHeight / room.Y)) / _zoom;
        var turn = Angles.ToRotation(new Vector3(_tilt, _turn, 0f));
        _camera.Object.WorldRotation = turn;
        // Steps back and sideways, so that the thing appears in the rectangle's middle though the
        // camera looks through the screen's.
        _camera.Object.WorldPosition = _middle - Vector3.Transform(new Vector3(aside, 1f) * distance, turn);
        (_camera.Near, _camera.Far) = (distance / 30f, (distance * 4f) + 200f);
    }
}
