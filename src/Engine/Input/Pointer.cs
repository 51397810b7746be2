using System.Numerics;

namespace Gatehouse.Engine.Input;

/// <summary>The buttons of the mouse. A finger counts as the left one.</summary>
public enum PointerButton
{
    Left,
    Right,
    Middle,
}

/// <summary>The mouse or one finger.</summary>
public sealed class Pointer(int id)
{
    private const int Buttons = 3;

    private readonly bool[] _held = new bool[Buttons];
    private readonly bool[] _pressed = new bool[Buttons];
    private readonly bool[] _released = new bool[Buttons];
    private bool _isNew = true;

    public int Id => id;

    public bool IsTouch => id != PlayerInput.Mouse;

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>When a button last went down, in seconds. Frames may hear of it much later.</summary>
    public double PressTime { get; private set; }

    public bool IsHeld(PointerButton button = PointerButton.Left) => _held[(int)button];

    /// <summary>Went down in this frame.</summary>
    public bool WasPressed(PointerButton button = PointerButton.Left) => _pressed[(int)button];

    /// <summary>Went up in this frame. However quick a tap is, it goes up a frame after it went down.</summary>
    public bool WasReleased(PointerButton button = PointerButton.Left) => _released[(int)button];

    /// <summary>It only went up because the player has left the window. That is no click.</summary>
    public bool WasLost { get; private set; }

    /// <summary>One of its buttons is held, or was at some time in this frame.</summary>
    internal bool IsBusy => _held.Contains(true) || _released.Contains(true);

    internal void BeginFrame()
    {
        (Delta, WasLost) = (Vector2.Zero, false);
        Array.Clear(_pressed);
        Array.Clear(_released);
    }

    /// <summary>Takes a change over, or answers false when it has to wait for the next frame, lest an earlier one goes unseen.</summary>
    internal bool Take(PointerChange change)
    {
        if (change.Position is { } position)
        {
            if (position != Position && (_pressed.Contains(true) || _released.Contains(true)))
            {
                return false;
            }

            Delta += _isNew ? Vector2.Zero : position - Position;
            Position = position;
            _isNew = false;
            return true;
        }

        var button = (int)change.Button!;
        if (_held[button] == change.IsDown)
        {
            return true;
        }

        if (_pressed[button] || _released[button])
        {
            return false;
        }

        PressTime = change.IsDown ? change.Time : PressTime;
        WasLost |= change.IsLost;
        _held[button] = change.IsDown;
        (change.IsDown ? _pressed : _released)[button] = true;
        return true;
    }
}

/// <summary>A pointer has moved, or one of its buttons went down or up.</summary>
internal readonly record struct PointerChange(int Pointer, Vector2? Position, PointerButton? Button, bool IsDown, double Time = 0, bool IsLost = false);
