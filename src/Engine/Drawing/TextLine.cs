/*
 * Cuts a line of text into words and lets a reader take them from left to right. ReadAll makes a
 * TextLine of each line and hands it to the callback, which asks for what it expects through
 * methods that share the position _next. Where something else stands, most of them throw a
 * FormatException, which ReadAll reports with the line's number before it goes on. Words left over
 * count as a mistake only if the callback calls End.
 */
using System.Globalization;
using System.Numerics;
using Gatehouse.Engine.Files;

namespace Gatehouse.Engine.Drawing;

/// <summary>One line of a model, animation or effect file, taken word by word. What does not fit is a <see cref="FormatException"/>.</summary>
internal sealed class TextLine
{
    private const int TabWidth = 4;

    private readonly string[] _words;
    private int _next;

    private TextLine(string text, int number)
    {
        LineNumber = number;
        var remark = text.IndexOf("//", StringComparison.Ordinal);
        // A tab counts as four spaces wherever it stands, so Indent can be compared between lines
        // with tabs and lines with spaces.
        text = (remark < 0 ? text : text[..remark]).Replace("\t", new string(' ', TabWidth), StringComparison.Ordinal);
        Indent = text.Length - text.TrimStart().Length;
        // Commas and colons become words of their own even without spaces around them: "a:1,2"
        // gives five words.
        _words = text.Replace(",", " , ", StringComparison.Ordinal).Replace(":", " : ", StringComparison.Ordinal).Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    public int LineNumber { get; }

    public int Indent { get; }

    /// <summary>Hands over each line that says something. A mistake in one goes into the report, and the rest is read all the same.</summary>
    public static void ReadAll(IEnumerable<string> lines, LoadReport report, Action<TextLine> read)
    {
        var number = 0;
        foreach (var text in lines)
        {
            var line = new TextLine(text, ++number);
            try
            {
                // Empty lines and mere remarks are counted but not handed over, so the callback
                // can rely on a first word.
                if (line.HasMore)
                {
                    read(line);
                }
            }
            catch (FormatException mistake)
            {
                report.Mistake(number, mistake.Message);
            }
        }
    }

    public bool HasMore => _next < _words.Length;

    /// <summary>
    /// Empty at the end of the line, which parses as no number, so Numbers and Place need no check
    /// of their own.
    /// </summary>
    public string Next => HasMore ? _words[_next] : "";

    public string Word() => HasMore ? _words[_next++] : throw new FormatException($"something is missing after \"{_words[^1]}\"");

    public bool Take(string word)
    {
        if (Next != word)
        {
            return false;
        }

        _next++;
        return true;
    }

    public void Expect(string word)
    {
        if (!Take(word))
        {
            throw new FormatException($"\"{word}\" is expected after \"{_words[_next - 1]}\"");
        }
    }

    public void End()
    {
        if (HasMore)
        {
            throw new FormatException($"\"{Next}\" is too much here");
        }
    }

    public bool TryNumber(out float number)
    {
        var found = TryNumber(Next, out number);
        _next += found ? 1 : 0;
        return found;
    }

    public float Number() => Numbers(1, 1)[0];

    /// <summary>As many numbers as stand here, but no more than so many.</summary>
    public float[] Numbers(int least, int most)
    {
        // The word before is fetched at once for the message, so one must have been taken already.
        var (numbers, before) = (new List<float>(), _words[_next - 1]);
        while (numbers.Count < most && TryNumber(Next, out var number))
        {
            numbers.Add(number);
            _next++;
        }

        return numbers.Count >= least
            ? [.. numbers]
            : throw new FormatException($"\"{before}\" needs {(least == 1 ? "a number" : $"{least} numbers")} here, not \"{Next}\"");
    }

    /// <summary>Three numbers; "±" before one asks for a mirrored twin on the other side.</summary>
    public (Vector3 Place, Vector3 Mirrored) Place()
    {
        var (place, mirrored) = (Vector3.Zero, Vector3.Zero);
        for (var axis = 0; axis < 3; axis++)
        {
            var word = Next;
            if (word.StartsWith('±') || word.StartsWith("+-", StringComparison.Ordinal))
            {
                mirrored[axis] = 1;
                // The sign goes before parsing: "±0.5 1 0" gives the place (0.5, 1, 0) and
                // mirrored (1, 0, 0). A plain "-2" stays negative.
                word = word.TrimStart('±', '+', '-');
            }

            if (!TryNumber(word, out var number))
            {
                throw new FormatException($"a place has three numbers, x y z, and \"{Next}\" is none");
            }

            place[axis] = number;
            _next++;
        }

        return (place, mirrored);
    }

    /// <summary>
    /// The same on every computer, whatever its language: the point is decimal, and "1e3" is
    /// refused.
    /// </summary>
    private static bool TryNumber(string word, out float number) =>
        float.TryParse(word, NumberStyles.AllowDecimalPoint | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}
