namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>Knows the language of this device, and in which of its own the game meets it.</summary>
public static class LanguageUtil
{
    private const string English = "English";

    // What a Unix system asks, in its order.
    private static readonly string[] Variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>The game runs without .NET's own names of cultures.</summary>
    private static readonly Dictionary<string, string> Names = """
        af Afrikaans ar Arabic be Belarusian bg Bulgarian ca Catalan cs Czech da Danish de German
        el Greek es Spanish et Estonian eu Basque fi Finnish fo Faroese fr French he Hebrew
        hu Hungarian id Indonesian is Icelandic it Italian ja Japanese ko Korean lt Lithuanian lv Latvian
        nb Norwegian nl Dutch nn Norwegian no Norwegian pl Polish pt Portuguese ro Romanian ru Russian
        sk Slovak sl Slovenian sv Swedish th Thai tr Turkish uk Ukrainian vi Vietnamese zh Chinese
        """.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries).Chunk(2).ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// <summary>The language's English name, by which the game server knows it.</summary>
    public static string GetDeviceLanguage() =>
        GetLanguage(Variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "");

    /// <summary>"Spanish" for "es_ES.UTF-8", and English for what has no name here.</summary>
    public static string GetLanguage(string locale) => Names.GetValueOrDefault(locale.Split('_', '-', '.', '@')[0].ToLowerInvariant(), English);

    public static LanguageCode GetLanguageCode(string language) =>
        language is "Spanish" or "Catalan" or "Basque" ? LanguageCode.ES : LanguageCode.EN;
}
