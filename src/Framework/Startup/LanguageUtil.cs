namespace Gatehouse.Framework.Startup;

/// <summary>Knows the language of this device, and in which of its own the game meets it.</summary>
public static class LanguageUtil
{
    private const string English = "en";

    // What a Unix system asks, in its order.
    private static readonly string[] Variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>The language's two letters, such as "es" in "es_ES.UTF-8".</summary>
    public static string GetDeviceLanguage()
    {
        var locale = Variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? English;
        var language = locale.Split('_', '-', '.', '@')[0].ToLowerInvariant();
        return language.Length == English.Length ? language : English;
    }

    public static KernelSettings.LanguageCode GetLanguageCode(string language) =>
        language is "es" or "ca" or "eu" ? KernelSettings.LanguageCode.ES : KernelSettings.LanguageCode.EN;
}
