namespace Gatehouse.Engine.Input;

/// <summary>A line of text that somebody types, and the place at which the next letter goes in.</summary>
public sealed class TextEditing
{
    private string _text = "";
    private int _caret;

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Caret = _caret;
        }
    }

    /// <summary>The letters before the caret.</summary>
    public int Caret
    {
        get => _caret;
        set => _caret = Math.Clamp(value, 0, _text.Length);
    }

    public int MaximumLength { get; set; } = int.MaxValue;

    /// <summary>Takes over what the keys did in this frame. Answers whether the text is another one now.</summary>
    public bool Follow(PlayerInput input)
    {
        var before = _text;
        foreach (var letter in input.TypedText)
        {
            if (_text.Length < MaximumLength)
            {
                _text = _text.Insert(_caret++, letter.ToString());
            }
        }

        if (input.WasTyped(Key.Backspace) && _caret > 0)
        {
            _text = _text.Remove(--_caret, 1);
        }

        if (input.WasTyped(Key.Delete) && _caret < _text.Length)
        {
            _text = _text.Remove(_caret, 1);
        }

        Caret = input.WasTyped(Key.Home) ? 0
            : input.WasTyped(Key.End) ? _text.Length
            : _caret + (input.WasTyped(Key.Right) ? 1 : 0) - (input.WasTyped(Key.Left) ? 1 : 0);
        return _text != before;
    }
}
