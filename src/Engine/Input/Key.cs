namespace Gatehouse.Engine.Input;

/// <summary>The keys that the game listens to. Text comes from <see cref="PlayerInput.TypedText"/> instead.</summary>
public enum Key
{
    /// <summary>Goes back, as the back key of a phone does.</summary>
    Escape,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Digit1,
    Digit2,
    A,
    D,
}
