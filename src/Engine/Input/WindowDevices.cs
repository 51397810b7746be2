/*
 * Carries the window's state into PlayerInput once a frame. PlayerInput.Run calls Read before it
 * takes its queued changes, so what is queued here can count in the same frame. Screen size comes
 * first, because mouse positions are flipped by its height. Mouse buttons and wheel come from
 * MouseEvents where it listens, otherwise from polling Raylib; keys and text are always polled.
 */
using System.Numerics;
using Raylib_cs;

namespace Gatehouse.Engine.Input;

/// <summary>Tells the input service what mouse and keyboard of the native window do. A touch screen comes as a mouse: the window library knows no fingers.</summary>
public sealed class WindowDevices
{
    private static readonly (MouseButton Raw, PointerButton Button)[] Buttons =
    [
        (MouseButton.Left, PointerButton.Left),
        (MouseButton.Right, PointerButton.Right),
        (MouseButton.Middle, PointerButton.Middle),
    ];

    private static readonly Dictionary<KeyboardKey, Key> Keys = new()
    {
        [KeyboardKey.Escape] = Key.Escape,
        [KeyboardKey.Enter] = Key.Enter,
        [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Backspace] = Key.Backspace,
        [KeyboardKey.Delete] = Key.Delete,
        [KeyboardKey.Left] = Key.Left,
        [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Up] = Key.Up,
        [KeyboardKey.Down] = Key.Down,
        [KeyboardKey.Home] = Key.Home,
        [KeyboardKey.End] = Key.End,
        [KeyboardKey.One] = Key.Digit1,
        [KeyboardKey.Two] = Key.Digit2,
        [KeyboardKey.A] = Key.A,
        [KeyboardKey.D] = Key.D,
    };

    private readonly Screen _screen;

    public WindowDevices(Screen screen)
    {
        _screen = screen;
        ReadScreen();
    }

    public void Read(PlayerInput input)
    {
        ReadScreen();
        ReadMouse(input);
        ReadKeys(input);
    }

    private static void ReadKeys(PlayerInput input)
    {
        foreach (var (raw, key) in Keys)
        {
            // Repeats go in before releases: PlayerInput counts a repeated key as held, so the
            // other order would leave it held.
            if (Raylib.IsKeyPressedRepeat(raw))
            {
                input.Repeat(key);
            }

            if (Raylib.IsKeyReleased(raw))
            {
                input.Release(key);
            }
        }

        // Only this list knows of keys that went down and up between two frames.
        for (var raw = Raylib.GetKeyPressed(); raw > 0; raw = Raylib.GetKeyPressed())
        {
            if (Keys.TryGetValue((KeyboardKey)raw, out var key))
            {
                // Whatever was held until now went up in between.
                input.Release(key);
                input.Press(key);
                // A tap shorter than a frame is queued as down and up together; PlayerInput then
                // reports it as pressed but no longer held.
                if (!Raylib.IsKeyDown((KeyboardKey)raw))
                {
                    input.Release(key);
                }
            }
        }

        // Each value is a whole code point; one above U+FFFF, such as a smiley, becomes two
        // characters.
        for (var letter = Raylib.GetCharPressed(); letter > 0; letter = Raylib.GetCharPressed())
        {
            input.Type(char.ConvertFromUtf32(letter));
        }
    }

    private void ReadScreen() => _screen.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    private void ReadMouse(PlayerInput input)
    {
        while (MouseEvents.TryTake(out var change))
        {
            // A wheel event has no button and its position is only zero, so it must not move the
            // pointer.
            if (change.Button is not { } button)
            {
                input.Turn(change.Wheel);
            }
            else if (change.IsDown)
            {
                input.Press(Upwards(change.Position), PlayerInput.Mouse, button, change.Time);
            }
            else
            {
                // A release carries no position, so the move goes ahead of it.
                input.Move(Upwards(change.Position));
                input.Release(PlayerInput.Mouse, button);
            }
        }

        // Runs even without events, since plain motion is not among them.
        input.Move(Upwards(Raylib.GetMousePosition()));
        if (MouseEvents.AreHeard)
        {
            return;
        }

        input.Turn(Raylib.GetMouseWheelMoveV());
        foreach (var (raw, button) in Buttons)
        {
            if (Raylib.IsMouseButtonPressed(raw))
            {
                // Without a time from the system, PlayerInput stamps the press with its clock's
                // RealTime.
                input.Press(Upwards(Raylib.GetMousePosition()), PlayerInput.Mouse, button);
            }

            if (Raylib.IsMouseButtonReleased(raw))
            {
                input.Release(PlayerInput.Mouse, button);
            }
        }
    }

    /// <summary>
    /// Raylib counts y from the top, Pointer from the bottom: at height 600, y 100 becomes 500.
    /// </summary>
    private Vector2 Upwards(Vector2 position) => new(position.X, _screen.Height - position.Y);
}
