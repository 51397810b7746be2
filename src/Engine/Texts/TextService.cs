using System.Globalization;
using System.Text.RegularExpressions;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Sheets = System.Collections.Generic.Dictionary<string, System.Collections.Generic.Dictionary<string, string>>;

namespace Gatehouse.Engine.Texts;

/// <summary>
/// Every text that the player reads, by sheet and key. Each language is a file below content/texts, named by its code.
/// A text that a language lacks is taken from the English ones, and one that they lack shows its key.
/// </summary>
public sealed partial class TextService(ContentFolder content)
{
    private const string Folder = "texts";
    private const string Fallback = "EN";

    private readonly Dictionary<string, Sheets> _languages = new(StringComparer.Ordinal);

    /// <summary>The code of the present language: EN, ES, ZH_TW.</summary>
    public string Language { get; private set; } = Fallback;

    /// <summary>Whoever shows a text asks for it again.</summary>
    public event Action? LanguageChanged;

    /// <summary>The text of that key in a sheet, or in the first sheet that has it.</summary>
    public string Get(string key, string? sheet = null) => TryGet(key, sheet) ?? key;

    /// <summary>The text of that key, with values in the places that it leaves for them. One with wrong places stands as it is, which is logged.</summary>
    public string Format(string key, string? sheet, params object?[] values)
    {
        var text = Get(key, sheet);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException error)
        {
            Log.Error($"The text {key} is \"{text}\": {error.Message}");
            return text;
        }
    }

    public string? TryGet(string key, string? sheet = null) => Find(Language, key, sheet) ?? Find(Fallback, key, sheet);

    /// <summary>The keys of a sheet, or of all.</summary>
    public IEnumerable<string> Keys(string? sheet = null) =>
        Read(Fallback).Where(one => sheet is null || one.Key == sheet).SelectMany(one => one.Value.Keys);

    /// <summary>Speaks another language from now on, if there is a file for it.</summary>
    public bool Switch(string code)
    {
        code = code.ToUpperInvariant();
        if (!content.Names(Folder, ".json").Contains(FileName(code)))
        {
            Log.Warning($"There is no {Folder}/{FileName(code)}.json");
            return false;
        }

        if (Language != code)
        {
            Language = code;
            LanguageChanged?.Invoke();
        }

        return true;
    }

    private static string FileName(string language) => language.ToLowerInvariant();

    private string? Find(string language, string key, string? sheet)
    {
        var sheets = Read(language);
        if (sheet is not null)
        {
            return sheets.GetValueOrDefault(sheet)?.GetValueOrDefault(key);
        }

        foreach (var one in sheets.Values)
        {
            if (one.TryGetValue(key, out var text))
            {
                return text;
            }
        }

        return null;
    }

    private Sheets Read(string language)
    {
        if (!_languages.TryGetValue(language, out var sheets))
        {
            try
            {
                sheets = DataFile.Read<Sheets>(content, $"{Folder}/{FileName(language)}.json", new JsonSerializer())
                    .Where(static sheet => sheet.Value is not null).ToDictionary();
            }
            catch (DataFileException error)
            {
                Log.Error(error.Message);
                sheets = [];
            }

            _languages.Add(language, sheets);
            TellMistakes(language, sheets);
        }

        return sheets;
    }

    /// <summary>A misspelt key leaves its text English, and a lost place for a value may hide a price. A text or a sheet that is null is still to be written.</summary>
    private void TellMistakes(string language, Sheets sheets)
    {
        foreach (var (sheet, texts) in sheets)
        {
            var known = Read(Fallback).GetValueOrDefault(sheet) ?? [];
            foreach (var (key, text) in texts)
            {
                if (!known.TryGetValue(key, out var original))
                {
                    Log.Error($"{Folder}/{FileName(language)}.json: there is no text \"{key}\" in sheet \"{sheet}\".{Suggest.For(key, known.Keys)}");
                }
                else if (text is not null && Place().Matches(original).FirstOrDefault(place => !text.Contains(place.Value)) is { } lost)
                {
                    Log.Error($"{Folder}/{FileName(language)}.json: {key} has no {lost}, where its value goes");
                }
            }
        }
    }

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Place();
}
