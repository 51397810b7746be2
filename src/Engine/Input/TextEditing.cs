using System.Globalization;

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

    /// <summary>The characters before the caret.</summary>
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
        for (var letters = StringInfo.GetTextElementEnumerator(input.TypedText); letters.MoveNext();)
        {
            var letter = letters.GetTextElement();
            if (_text.Length + letter.Length <= MaximumLength)
            {
                _text = _text.Insert(_caret, letter);
                _caret += letter.Length;
            }
        }

        if (input.WasTyped(Key.Backspace))
        {
            var end = _caret;
            _caret = Beside(-1);
            _text = _text[.._caret] + _text[end..];
        }

        if (input.WasTyped(Key.Delete))
        {
            _text = _text[.._caret] + _text[Beside(1)..];
        }

        Caret = input.WasTyped(Key.Home) ? 0
            : input.WasTyped(Key.End) ? _text.Length
            : input.WasTyped(Key.Right) ? Beside(1)
            : input.WasTyped(Key.Left) ? Beside(-1)
            : _caret;
        return _text != before;
    }

    /// <summary>Where the caret stands one letter farther on. Some letters, such as smileys, are several characters.</summary>
    private int Beside(int way)
    {
        int[] places = [.. StringInfo.ParseCombiningCharacters(_text), _text.Length];
        return way < 0 ? places.LastOrDefault(place => place < _caret) : places.FirstOrDefault(place => place > _caret, _text.Length);
    }
}
