using System.Numerics;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Input;

namespace Gatehouse.Engine.Interface.Pointing;

/// <summary>A way of the fingers over the screen, in pixels.</summary>
public readonly record struct Swipe(Vector2 Start, Vector2 Position, int Fingers);

/// <summary>
/// What fingers and mouse do to the world: taps, swipes and pinches. A drag with the mouse is a swipe of one finger,
/// its wheel a pinch. What begins on the interface stays there.
/// </summary>
public sealed class Gestures(PlayerInput input, PointerDispatch dispatch) : IFrameStep
{
    /// <summary>Pixels of a pinch that a notch of the wheel stands for.</summary>
    public const float WheelPinch = 750f;

    /// <summary>Seconds after which a finger rests. A mouse that does not move means a click, however calm.</summary>
    private const float LongestTap = 0.5f;

    private readonly List<Pointer> _fingers = [];
    private Vector2 _start;
    private Vector2 _middle;
    private float _spread;
    private float _time;
    private int _count;
    private bool _isOnInterface;
    private bool _isSwiping;
    private bool _canTap;

    /// <summary>A first finger comes down.</summary>
    public event Action? Touched;

    /// <summary>A click or a short touch that did not move, with its place.</summary>
    public event Action<Vector2>? Tapped;

    public event Action<Swipe>? SwipeStarted;

    public event Action<Swipe>? Swiped;

    public event Action<Swipe>? SwipeEnded;

    /// <summary>Two fingers part by so many pixels. The number is negative when they come together.</summary>
    public event Action<float>? Pinched;

    /// <summary>Where the last pinch was made: between the fingers, or under the mouse.</summary>
    public Vector2 PinchPlace { get; private set; }

    /// <summary>Ignores what begins on the interface. Off, a swipe counts also over a menu.</summary>
    public bool RespectsInterface { get; set; } = true;

    public FrameMoment Moment => FrameMoment.Input;

    /// <summary>The finger that has just come down is no tap, however short it stays.</summary>
    public void WithholdTap() => _canTap = false;

    public void Run(float seconds)
    {
        _fingers.Clear();
        foreach (var pointer in input.Pointers)
        {
            if (pointer.IsHeld() || pointer.WasReleased())
            {
                _fingers.Add(pointer);
            }
        }

        if (_fingers.Count != _count)
        {
            ChangeFingers();
        }

        if (_fingers.Count > 0)
        {
            _time += seconds;
            Follow();
        }

        if (input.Wheel.Y != 0f && !(RespectsInterface && dispatch.IsOverInterface(input.Pointers[0].Position)))
        {
            Pinch(input.Wheel.Y * WheelPinch, input.Pointers[0].Position);
        }
    }

    private void ChangeFingers()
    {
        var first = _count == 0;
        EndSwipe();
        _count = _fingers.Count;
        if (_count == 0)
        {
            return;
        }

        if (first)
        {
            _isOnInterface = RespectsInterface && dispatch.IsOverInterface(_fingers[0].Position);
            (_canTap, _time) = (!dispatch.IsHasty(_fingers[0]), 0f);
            if (!_isOnInterface)
            {
                Touched?.Invoke();
            }
        }

        _canTap &= _count == 1;
        (_start, _spread) = (Middle(), Spread());
        _middle = _start;
    }

    private void Follow()
    {
        if (_isOnInterface)
        {
            if (!_fingers.Exists(finger => finger.IsHeld()))
            {
                _count = 0;
            }

            return;
        }

        var (middle, spread) = (Middle(), Spread());
        if (!_isSwiping && Vector2.Distance(middle, _start) >= PointerDispatch.DragThreshold)
        {
            (_isSwiping, _canTap) = (true, false);
            SwipeStarted?.Invoke(new Swipe(_start, middle, _count));
        }

        if (_isSwiping && middle != _middle)
        {
            _middle = middle;
            Swiped?.Invoke(new Swipe(_start, middle, _count));
        }

        if (_count > 1 && spread != _spread)
        {
            Pinch(spread - _spread, middle);
            _spread = spread;
        }

        if (_fingers.Exists(finger => finger.IsHeld()))
        {
            return;
        }

        EndSwipe();
        _count = 0;
        if (_canTap && !_fingers[0].WasLost && (_time <= LongestTap || !_fingers[0].IsTouch))
        {
            Tapped?.Invoke(middle);
        }
    }

    private void Pinch(float way, Vector2 place)
    {
        PinchPlace = place;
        Pinched?.Invoke(way);
    }

    private void EndSwipe()
    {
        if (_isSwiping)
        {
            _isSwiping = false;
            SwipeEnded?.Invoke(new Swipe(_start, _middle, _count));
        }
    }

    private Vector2 Middle()
    {
        var sum = Vector2.Zero;
        foreach (var finger in _fingers)
        {
            sum += finger.Position;
        }

        return sum / _fingers.Count;
    }

    /// <summary>The distance between the first two fingers.</summary>
    private float Spread() => _fingers.Count > 1 ? Vector2.Distance(_fingers[0].Position, _fingers[1].Position) : 0f;
}
