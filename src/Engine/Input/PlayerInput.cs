using System.Numerics;
using System.Runtime.InteropServices;
using Gatehouse.Engine.Frames;

namespace Gatehouse.Engine.Input;

/// <summary>
/// What the player's hands do in this frame: mouse, fingers, wheel and keys. Nothing else asks a device. Without a window
/// there is none, and tests tell what happens.
/// </summary>
public sealed class PlayerInput : IFrameStep
{
    /// <summary>The mouse's place among the pointers; fingers count from 0.</summary>
    public const int Mouse = -1;

    /// <summary>A click takes two frames. On a slow computer, a hurried hand must not click on long after it has stopped.</summary>
    private const int MostWaitingClicks = 2;

    private static readonly int KeyCount = Enum.GetValues<Key>().Length;

    private readonly IClock _clock;
    private readonly WindowDevices? _devices;
    private readonly List<Pointer> _pointers = [new Pointer(Mouse)];
    private readonly List<PointerChange> _pointerChanges = [];
    private readonly Queue<(Key Key, KeyChange Change)> _keyChanges = new();
    private readonly bool[] _held = new bool[KeyCount];
    private readonly bool[] _pressed = new bool[KeyCount];
    private readonly bool[] _typed = new bool[KeyCount];
    private Vector2 _nextWheel;
    private string _nextText = "";

    public PlayerInput(ApplicationLife life, IClock clock, WindowDevices? devices = null)
    {
        (_clock, _devices) = (clock, devices);
        life.PauseChanged += LetGo;
        life.FocusChanged += hasFocus => LetGo(!hasFocus);
    }

    private enum KeyChange
    {
        Down,
        Repeat,
        Up,
    }

    public FrameMoment Moment => FrameMoment.Input;

    /// <summary>The mouse first, then every finger on the screen or lifted in this frame.</summary>
    public ReadOnlySpan<Pointer> Pointers => CollectionsMarshal.AsSpan(_pointers);

    /// <summary>The finger that came first, or the mouse.</summary>
    public Pointer Primary => _pointers.Count > 1 ? _pointers[1] : _pointers[0];

    /// <summary>Notches that the wheel turned in this frame: y is positive away from the player, x to the right.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string TypedText { get; private set; } = "";

    public bool IsHeld(Key key) => _held[(int)key];

    public bool WasPressed(Key key) => _pressed[(int)key];

    /// <summary>Went down, or repeats because it is held, as keys do that edit a text.</summary>
    public bool WasTyped(Key key) => _typed[(int)key];

    /// <summary>Moves a pointer. Like every change, it counts from the next frame on.</summary>
    public void Move(Vector2 position, int pointer = Mouse) =>
        _pointerChanges.Add(new PointerChange(pointer, position, null, false));

    /// <summary>A button goes down, or a finger comes: at a time that its device knows, or now.</summary>
    public void Press(Vector2 position, int pointer = Mouse, PointerButton button = PointerButton.Left, double? time = null)
    {
        Move(position, pointer);
        _pointerChanges.Add(new PointerChange(pointer, null, button, true, time ?? _clock.RealTime));
    }

    public void Release(int pointer = Mouse, PointerButton button = PointerButton.Left)
    {
        if (_pointerChanges.Count(IsPress) > MostWaitingClicks)
        {
            _pointerChanges.RemoveAt(_pointerChanges.FindLastIndex(IsPress));
        }

        _pointerChanges.Add(new PointerChange(pointer, null, button, false));

        bool IsPress(PointerChange change) => change.IsDown && change.Pointer == pointer && change.Button == button;
    }

    public void Click(Vector2 position, int pointer = Mouse)
    {
        Press(position, pointer);
        Release(pointer);
    }

    public void Turn(Vector2 notches) => _nextWheel += notches;

    public void Press(Key key) => _keyChanges.Enqueue((key, KeyChange.Down));

    public void Repeat(Key key) => _keyChanges.Enqueue((key, KeyChange.Repeat));

    public void Release(Key key) => _keyChanges.Enqueue((key, KeyChange.Up));

    public void Type(string text) => _nextText += text;

    public void Run(float seconds)
    {
        _devices?.Read(this);
        (Wheel, _nextWheel) = (_nextWheel, Vector2.Zero);
        (TypedText, _nextText) = (_nextText, "");
        TakeKeys();
        TakePointers();
    }

    // Nobody hears of what goes up while the player is elsewhere, and the world would stick to the mouse.
    private void LetGo(bool isAway)
    {
        if (!isAway)
        {
            return;
        }

        Array.ForEach(Enum.GetValues<Key>(), Release);
        foreach (var pointer in _pointers)
        {
            foreach (var button in Enum.GetValues<PointerButton>())
            {
                _pointerChanges.Add(new PointerChange(pointer.Id, null, button, false, IsLost: true));
            }
        }
    }

    private void TakeKeys()
    {
        Array.Clear(_pressed);
        Array.Clear(_typed);
        while (_keyChanges.TryPeek(out var next))
        {
            var key = (int)next.Key;
            if (next.Change == KeyChange.Down && _pressed.Contains(true))
            {
                // A second press has a frame of its own, or nobody would know which came first.
                break;
            }

            _keyChanges.Dequeue();
            _pressed[key] |= next.Change == KeyChange.Down && !_held[key];
            _typed[key] |= next.Change != KeyChange.Up;
            _held[key] = next.Change != KeyChange.Up;
        }
    }

    private void TakePointers()
    {
        for (var i = _pointers.Count - 1; i >= 0; i--)
        {
            if (_pointers[i].IsTouch && !_pointers[i].IsHeld())
            {
                _pointers.RemoveAt(i);
            }
            else
            {
                _pointers[i].BeginFrame();
            }
        }

        while (_pointerChanges.Count > 0 && Find(_pointerChanges[0].Pointer).Take(_pointerChanges[0]))
        {
            _pointerChanges.RemoveAt(0);
        }
    }

    private Pointer Find(int id)
    {
        foreach (var pointer in _pointers)
        {
            if (pointer.Id == id)
            {
                return pointer;
            }
        }

        var finger = new Pointer(id);
        _pointers.Add(finger);
        return finger;
    }
}
