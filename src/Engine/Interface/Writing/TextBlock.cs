using System.Globalization;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>A text set in lines, for letters of size 1.</summary>
internal sealed class TextBlock
{
    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);

    public float Width { get; private set; }

    /// <summary>Sets the text anew. Lines end where the text says, and where the width ends.</summary>
    public void Set(string text, Typefaces typefaces, FontWeight weight, float width)
    {
        _letters.Clear();
        _lines.Clear();
        Width = 0f;
        for (var start = 0; start <= text.Length;)
        {
            var end = text.IndexOf('\n', start);
            end = end < 0 ? text.Length : end;
            var first = _letters.Count;
            Shape(text, start, end, typefaces, weight);
            Break(text, first, width);
            start = end + 1;
        }
    }

    /// <summary>Neighbours that have one typeface are shaped together.</summary>
    private void Shape(string text, int start, int end, Typefaces typefaces, FontWeight weight)
    {
        var (left, typeface) = (0f, typefaces[weight]);
        for (var next = start; next < end;)
        {
            var letter = text.AsSpan(next, StringInfo.GetNextTextElementLength(text.AsSpan(next, end - next)));
            var best = typefaces.Find(weight, letter);
            if (best != typeface)
            {
                left = typeface.Shape(text, start, next, left, _letters);
                (start, typeface) = (next, best);
            }

            next += letter.Length;
        }

        typeface.Shape(text, start, end, left, _letters);
    }

    private void Break(string text, int first, float width)
    {
        var lineStart = first;
        var next = first;
        for (var i = first; i < _letters.Count; i++)
        {
            var letter = _letters[i];
            var character = text[letter.Character];
            if (char.IsWhiteSpace(character))
            {
                // A no-break space keeps a French mark with its word. No space is too long for its line.
                next = character is '\u00A0' or '\u2007' or '\u202F' ? next : i + 1;
            }
            else if (i > lineStart)
            {
                next = LineEnds.IsBetween(text[_letters[i - 1].Character], character) ? i : next;
                if (letter.X + letter.Advance - _letters[lineStart].X > width)
                {
                    // A word longer than a line is cut where the line ends.
                    next = next > lineStart ? next : i;
                    AddLine(text, lineStart, next);
                    lineStart = next;
                }
            }
        }

        AddLine(text, lineStart, _letters.Count);
    }

    private void AddLine(string text, int start, int end)
    {
        var last = end - 1;
        while (last > start && char.IsWhiteSpace(text[_letters[last].Character]))
        {
            last--;
        }

        var left = start < _letters.Count ? _letters[start].X : 0f;
        var width = last >= start ? _letters[last].X + _letters[last].Advance - left : 0f;
        _lines.Add(new Line(start, end, left, width));
        Width = MathF.Max(Width, width);
    }
}

/// <summary>The letters of one line, where the first one stands, and how long it is.</summary>
internal readonly record struct Line(int Start, int End, float Left, float Width);
