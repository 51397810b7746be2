namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>The names of units, in the language of the game.</summary>
public static class CommonTexts
{
    /// <summary>Finds the text of a key. The program sets it when the texts are there; until then a key stands for itself.</summary>
    public static Func<string, string> Find { get; set; } = key => key;

    internal static string Name(string unit, bool isOne) => Find("CM_" + unit + (isOne ? "" : "S"));
}
