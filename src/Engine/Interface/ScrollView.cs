using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// Shows as much of its content, the first part in it, as fits. The player drags it or turns the wheel, and it glides on.
/// Switched off, it still cuts the content but no longer moves.
/// </summary>
public sealed class ScrollView : InterfacePart, IDrag, IWheel, IUpdated
{
    private const float UnitsPerNotch = 180f;
    private const float WheelSpeed = 14f;
    private const float Friction = 4f;
    private const float SlowestGlide = 20f;
    private const float LastMoments = 1f / 30f;

    /// <summary>Nobody aims at what moves faster than this.</summary>
    private const float FastGlide = 200f;

    private Vector2 _speed;
    private Vector2 _wheelWay;
    private Vector2 _lastMove;
    private Vector2 _grip;
    private bool _isHeld;
    private int _seenVersion = -1;

    [Field]
    public bool Horizontal { get; set; }

    [Field]
    public bool Vertical { get; set; } = true;

    /// <summary>A press can only mean to stop it.</summary>
    public bool IsGliding => _speed.Length() > FastGlide;

    public Rectangle? Content => Object.Children.Count > 0 ? Rectangle.Of(Object.Children[0]) : null;

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition
    {
        get => Math.Clamp(Position(1), 0f, 1f);
        set => SetPosition(1, value);
    }

    /// <summary>0 at the left, 1 at the right.</summary>
    public float HorizontalPosition
    {
        get => Math.Clamp(Position(0), 0f, 1f);
        set => SetPosition(0, value);
    }

    public void OnDragPossible(PointerEvent pointer) => Stop();

    public void OnDragStart(PointerEvent pointer)
    {
        (_isHeld, _lastMove) = (true, Vector2.Zero);
        _grip = Rectangle.FromScreen(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer)
    {
        var now = Rectangle.FromScreen(pointer.Position);
        _lastMove += Move(now - _grip);
        _grip = now;
    }

    public void OnDragEnd(PointerEvent pointer) => _isHeld = false;

    public void OnWheel(PointerEvent pointer)
    {
        Tween.KillAll(this);
        var notches = Vertical ? new Vector2(-pointer.Wheel.X, -pointer.Wheel.Y) : new Vector2(pointer.Wheel.Y - pointer.Wheel.X, 0f);
        _wheelWay += notches * UnitsPerNotch;
        _speed = Vector2.Zero;
    }

    public void Update(float seconds)
    {
        if (_isHeld)
        {
            // The speed with which the finger leaves is that of its last moments.
            _speed = seconds > 0f ? Vector2.Lerp(_speed, _lastMove / seconds, MathF.Min(1f, seconds / LastMoments)) : _speed;
            _lastMove = Vector2.Zero;
            return;
        }

        if (_wheelWay != Vector2.Zero)
        {
            var step = _wheelWay * MathF.Min(1f, seconds * WheelSpeed);
            _wheelWay = _wheelWay.LengthSquared() < 1f ? Vector2.Zero : _wheelWay - step;
            Move(step);
        }

        if (_speed != Vector2.Zero)
        {
            var way = Move(_speed * seconds);
            _speed *= MathF.Exp(-Friction * seconds);
            _speed = way == Vector2.Zero || _speed.Length() < SlowestGlide ? Vector2.Zero : _speed;
        }
        else
        {
            Move(Vector2.Zero);
        }
    }

    // Clipping belongs to the rectangle, so switching the view off and on changes nothing to see.
    protected override void OnActivate()
    {
    }

    protected override void OnDeactivate()
    {
        Stop();
        _isHeld = false;
    }

    private void Stop()
    {
        Tween.KillAll(this);
        (_speed, _wheelWay) = (Vector2.Zero, Vector2.Zero);
    }

    /// <summary>Beyond 0 or 1 until the next frame when the content has become smaller, or a tween has sent it too far.</summary>
    private float Position(int axis)
    {
        if (Content is not { } content)
        {
            return axis;
        }

        var (view, all) = (Rectangle.Area, content.SeenFrom(Rectangle));
        var hidden = all.Size[axis] - view.Size[axis];
        return hidden <= 0f ? axis : (axis == 0 ? view.Left - all.Left : view.Bottom - all.Bottom) / hidden;
    }

    private void SetPosition(int axis, float position)
    {
        if (Content is not { } content)
        {
            return;
        }

        // Whoever sends the content somewhere wants it to stay there.
        (_speed, _wheelWay) = (Vector2.Zero, Vector2.Zero);
        var hidden = MathF.Max(0f, content.SeenFrom(Rectangle).Size[axis] - Rectangle.Size[axis]);
        var way = Vector2.Zero;
        way[axis] = (Position(axis) - position) * hidden;
        Shift(content, way);
    }

    /// <summary>Moves the content as far as there is more of it.</summary>
    /// <returns>How far it went.</returns>
    private Vector2 Move(Vector2 way)
    {
        if (Content is not { } content || (way == Vector2.Zero && content.Tree?.Canvases.Version == _seenVersion))
        {
            return Vector2.Zero;
        }

        var (view, all) = (Rectangle.Area, content.SeenFrom(Rectangle));

        // Content that is smaller than the view stays at its top left.
        way = new Vector2(
            Horizontal ? Math.Clamp(way.X, MathF.Min(view.Left - all.Left, view.Right - all.Right), view.Left - all.Left) : 0f,
            Vertical ? Math.Clamp(way.Y, view.Top - all.Top, MathF.Max(view.Top - all.Top, view.Bottom - all.Bottom)) : 0f);
        Shift(content, way);
        _seenVersion = content.Tree?.Canvases.Version ?? -1;
        return way;
    }

    private static void Shift(Rectangle content, Vector2 way)
    {
        if (way != Vector2.Zero)
        {
            content.AnchoredPosition += way;
        }
    }
}
