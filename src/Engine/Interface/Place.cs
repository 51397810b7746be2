using System.Globalization;
using System.Numerics;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// Where a part of a menu lies, as scene files write it: "TR 16,104 300x84" is 16 inwards from the right edge,
/// 104 below the top. "*" takes what is left, "fit" or no size at all is as large as what is in it.
/// </summary>
/// <param name="Anchor">The corner or edge from which it is measured. Without one the present one stays.</param>
/// <param name="Inset">The distance inwards; from the centre to the right and up.</param>
/// <param name="Width">In units, <see cref="Rest"/> or <see cref="Fit"/>. Without one the present one stays.</param>
/// <param name="Height">Likewise.</param>
public sealed record Place(Anchor? Anchor, Vector2 Inset, float? Width, float? Height)
{
    public const float Rest = float.PositiveInfinity;
    public const float Fit = float.NegativeInfinity;

    /// <summary>Covers all that is above.</summary>
    public static readonly Place All = new(Interface.Anchor.C, Vector2.Zero, Rest, Rest);

    public const string Example = "a place such as \"TL 16,104 300x84\"";

    public static bool TryParse(string text, out Place place)
    {
        Anchor? anchor = null;
        var inset = Vector2.Zero;
        (float? width, float? height) = (null, null);
        place = new Place(null, inset, null, null);
        foreach (var word in text.Replace('×', 'x').Replace('−', '-').Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (char.IsAsciiLetterUpper(word[0]))
            {
                if (!Enum.TryParse<Anchor>(word, out var named))
                {
                    return false;
                }

                anchor = named;
            }
            else if (word.IndexOf('x') is > 0 and var cross)
            {
                if (!TryLength(word[..cross], out width) || !TryLength(word[(cross + 1)..], out height))
                {
                    return false;
                }
            }
            else
            {
                var numbers = word.Split(',');
                if (numbers.Length > 2 || !TryNumber(numbers[0], out inset.X) || (numbers.Length == 2 && !TryNumber(numbers[1], out inset.Y)))
                {
                    return false;
                }
            }
        }

        place = new Place(anchor, inset, width, height);
        return anchor is not null || width is not null;
    }

    /// <summary>This place, with the sizes of another one where it names none.</summary>
    public Place Or(Place other) => this with
    {
        Anchor = Anchor ?? other.Anchor,
        Inset = Anchor is null ? other.Inset : Inset,
        Width = Width ?? other.Width,
        Height = Height ?? other.Height,
    };

    private static bool TryLength(string word, out float? length)
    {
        length = word switch
        {
            "*" => Rest,
            "fit" => Fit,
            _ => TryNumber(word, out var number) ? number : null,
        };
        return length is not null;
    }

    private static bool TryNumber(string word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
