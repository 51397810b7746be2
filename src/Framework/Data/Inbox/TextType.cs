using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>A text that the game's own sheets hold, or that the server sends in every language.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TextType
{
    private const string Sheet = "MESSAGES";
    private const string FallbackLanguage = "EN";

    /// <summary>Whether the text is found by its key.</summary>
    public bool Translate { get; set; }

    /// <summary>A key of the sheet "MESSAGES", or a sheet's name, "/" and a key of that.</summary>
    public string Key { get; set; } = "";

    /// <summary>The text by language, such as EN.</summary>
    public Dictionary<string, string> Translations { get; set; } = [];

    /// <summary>The text in the player's language, or in the next best that there is.</summary>
    public string GetText(TextService texts)
    {
        if (!Translate)
        {
            return Translations.GetValueOrDefault(texts.Language)
                ?? Translations.GetValueOrDefault(FallbackLanguage)
                ?? Translations.Values.FirstOrDefault()
                ?? "";
        }

        if (string.IsNullOrEmpty(Key))
        {
            Log.Warning("#InBox# The translation key of the title is empty or null, but the 'translate' field is set to true.");
            return "";
        }

        var parts = Key.Split('/');
        return parts.Length == 1 ? texts.Get(Key, Sheet) : texts.Get(parts[1], parts[0]);
    }
}
