using System.Globalization;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>Where a line may end in Chinese and Japanese, which have no spaces.</summary>
internal static class LineEnds
{
    // These belong to the letter before them.
    private const string SmallLetters = "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

    /// <summary>Whether it may between these two: not before a mark that closes, nor after one that opens.</summary>
    public static bool IsBetween(char before, char after)
    {
        if (!IsWithoutSpaces(before) && !IsWithoutSpaces(after))
        {
            return false;
        }

        var (last, first) = (char.GetUnicodeCategory(before), char.GetUnicodeCategory(after));
        return !Opens(last) && last is not (UnicodeCategory.SpaceSeparator or UnicodeCategory.Format)
            && (Opens(first) || !char.IsPunctuation(after)) && first is not (UnicodeCategory.ModifierLetter or UnicodeCategory.Format)
            && !SmallLetters.Contains(after);
    }

    private static bool Opens(UnicodeCategory mark) => mark is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    /// <summary>Smileys are treated alike. Korean letters, which lie among these, do have spaces.</summary>
    private static bool IsWithoutSpaces(char letter) => letter is >= '\u2E80' and not (>= '\uAC00' and <= '\uD7FF');
}
