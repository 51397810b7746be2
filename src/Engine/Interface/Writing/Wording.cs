/*
 * Splits a marked text into its plain characters and a list of colour changes. Read walks through
 * the marked text once and notes where in the plain text each change falls; ColorAt looks a
 * character up in that list. Positions therefore count in Text, not in what was passed to Read.
 */
namespace Gatehouse.Engine.Interface.Writing;

/// <summary>A text without its marks, and the colours that they asked for: <c>&lt;color=#RRGGBB&gt;so&lt;/color&gt;</c>.</summary>
internal sealed class Wording
{
    private const string Opening = "<color=";
    private const string Closing = "</color>";

    /// <summary>
    /// In rising order of Start, as Read adds them; ColorAt relies on it. A null colour means that
    /// none is asked for from there on.
    /// </summary>
    private readonly List<(int Start, Color? Color)> _colors = [];

    private Wording(string text) => Text = text;

    public string Text { get; private set; }

    public static Wording Read(string marked)
    {
        var wording = new Wording(marked);
        if (!marked.Contains(Opening, StringComparison.Ordinal))
        {
            return wording;
        }

        var plain = new System.Text.StringBuilder(marked.Length);
        var open = new Stack<Color?>();
        for (var i = 0; i < marked.Length;)
        {
            var rest = marked.AsSpan(i);
            // A mark without an end or with a colour that can't be read fails this test, and stays
            // in the text letter by letter.
            if (rest.StartsWith(Opening) && rest.IndexOf('>') is > 0 and var end
                && Color.TryParse(rest[Opening.Length..end].Trim('"').ToString(), out var color))
            {
                open.Push(color);
                wording._colors.Add((plain.Length, color));
                i += end + 1;
            }
            else if (open.Count > 0 && rest.StartsWith(Closing))
            {
                open.Pop();
                // Marks may lie in each other, so this goes back to the colour around. For an a, a
                // b marked red and a c, Text is abc, with red from 1 and null from 2.
                wording._colors.Add((plain.Length, open.TryPeek(out var outer) ? outer : null));
                i += Closing.Length;
            }
            else
            {
                plain.Append(marked[i++]);
            }
        }

        wording.Text = plain.ToString();
        return wording;
    }

    /// <summary>The colour asked for at a character, or none.</summary>
    public Color? ColorAt(int character)
    {
        Color? found = null;
        foreach (var (start, color) in _colors)
        {
            if (start > character)
            {
                break;
            }

            // Of several changes at one place, the last one counts.
            found = color;
        }

        return found;
    }
}
