/*
 * Finds the name of the ErrorCodes constant that has a given number, from a table which reflection
 * fills once before its first use and which is only read afterwards.
 */
using System.Collections.Frozen;
using System.Reflection;

namespace Gatehouse.Framework.Foundation;

/// <summary>Names a result code, for reports.</summary>
public static class ErrorCodesInverse
{
    private static readonly FrozenDictionary<int, string> CodeToString = Read();

    public static string GetStringFromCode(int code, string defaultString) => CodeToString.GetValueOrDefault(code, defaultString);

    private static FrozenDictionary<int, string> Read()
    {
        // Two names share one number; the later one names it.
        var names = new Dictionary<int, string>();
        // GetFields promises no order, so the sort by metadata token is what makes "the later one"
        // a dependable choice.
        foreach (var constant in typeof(ErrorCodes).GetFields(BindingFlags.Public | BindingFlags.Static).OrderBy(field => field.MetadataToken))
        {
            names[(int)constant.GetRawConstantValue()!] = constant.Name;
        }

        names.Remove(ErrorCodes.NotImplemented);
        names.Remove(ErrorCodes.ProxyError);
        return names.ToFrozenDictionary();
    }
}
