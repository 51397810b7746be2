using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Gatehouse.Framework.Foundation.Formatting;

public static class StringExtensions
{
    /// <summary>Puts "_" between the words of a name: "MoneyAmount" becomes "Money_Amount".</summary>
    public static string ToUnderscoreSeparated(this string text)
    {
        var separated = new StringBuilder(text.Length + 4);
        for (var i = 0; i < text.Length; i++)
        {
            var isInside = i > 0 && i < text.Length - 1;
            var isSpace = isInside && char.IsWhiteSpace(text[i]);
            if (isSpace || (isInside && char.IsUpper(text[i]) && char.IsLower(text[i - 1])))
            {
                separated.Append('_');
            }

            if (!isSpace)
            {
                separated.Append(text[i]);
            }
        }

        return separated.ToString();
    }

    /// <summary>Pieces of so many letters; the last one may be shorter.</summary>
    public static string[] Chop(this string value, int length) => [.. value.Chunk(length).Select(piece => new string(piece))];

    /// <summary>The member with this name, as it stands or all in upper or lower case. Numbers name none.</summary>
    public static M ToEnum<M>(this string? strEnumValue, M defaultValue)
        where M : struct, Enum
    {
        string[] names = strEnumValue is null ? [] : [strEnumValue, strEnumValue.ToUpperInvariant(), strEnumValue.ToLowerInvariant()];
        return Array.Find(names, name => Enum.IsDefined(typeof(M), name)) is { } found ? Enum.Parse<M>(found) : defaultValue;
    }

    /// <summary>The digest of the text's UTF-8 bytes: 32 lower-case hexadecimal digits.</summary>
    public static string ToMd5(this string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static int[] ToIntegersArray(this string[] source) =>
        Array.ConvertAll(source, text => int.Parse(text, CultureInfo.InvariantCulture));

    public static float[] ToFloatArray(this string[] source) =>
        Array.ConvertAll(source, text => float.Parse(text, CultureInfo.InvariantCulture));
}
