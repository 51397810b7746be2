/*
 * Looks up an installed typeface for a letter, by weight and language. Find asks Skia's font
 * manager, except on Linux, where FindOnLinux asks fontconfig through the imports at the end. The
 * language is that of the texts at the moment of the call, unless the letter lies in the range of
 * smileys.
 */
using System.Runtime.InteropServices;
using System.Text;
using Gatehouse.Engine.Texts;
using SkiaSharp;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>Chooses among the typefaces of this computer.</summary>
internal sealed partial class SystemTypefaces(TextService texts) : ILetterFinder
{
    private const string Library = "libfontconfig.so.1";

    public SKTypeface? Find(FontWeight weight, Rune letter)
    {
        var language = LanguageOf(letter);
        if (!OperatingSystem.IsLinux())
        {
            // FontWeight counts from 0 and Skia's Normal is 400, so SemiBold, which is 2, becomes
            // 600.
            var style = new SKFontStyle((int)SKFontStyleWeight.Normal + (100 * (int)weight), (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
            return SKFontManager.Default.MatchCharacter(null, style, [language], letter.Value);
        }

        try
        {
            // The weight goes in by its name and the letter in hexadecimal: a bold U+4E2D in
            // Chinese asks for sans-serif:Bold:lang=zh-cn:charset=4e2d.
            return FindOnLinux($"sans-serif:{weight}:lang={language}:charset={letter.Value:x}");
        }
        catch (DllNotFoundException)
        {
            // Small systems have no typefaces, and nothing that knows them.
            return null;
        }
    }

    /// <summary>
    /// Chinese, Japanese and Korean share letters, and write some of them differently. Smileys are a language of their own:
    /// without it, some come from a typeface that has them in one colour.
    /// </summary>
    private string LanguageOf(Rune letter) =>
        letter.Value is >= 0x1F000 and < 0x20000 ? "und-zsye"
        : texts.Language == "ZH" ? "zh-cn"
        : texts.Language.Replace('_', '-').ToLowerInvariant();

    /// <summary>
    /// Patterns are memory of fontconfig's own, which the garbage collector doesn't know: what
    /// Parse and Match hand out must go to Destroy.
    /// </summary>
    private static SKTypeface? FindOnLinux(string description)
    {
        var wanted = Parse(description);
        // Matching expects a pattern that has been through the rules of the configuration and then
        // been given defaults, in this order. The first 0 means the present configuration, the
        // last one that the pattern is for a search.
        _ = Substitute(0, wanted, 0);
        AddDefaults(wanted);
        var found = Match(0, wanted, out _);
        // The getters answer 0 when they found the value. The index is needed because one file may
        // hold several typefaces. The file's name still belongs to the pattern, so it has to be
        // read before Destroy.
        var typeface = found != 0 && GetString(found, "file", 0, out var file) == 0 && GetInteger(found, "index", 0, out var index) == 0
            ? SKTypeface.FromFile(Marshal.PtrToStringUTF8(file), index)
            : null;
        Destroy(found);
        Destroy(wanted);
        return typeface;
    }

    [LibraryImport(Library, EntryPoint = "FcNameParse", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Parse(string description);

    [LibraryImport(Library, EntryPoint = "FcConfigSubstitute")]
    private static partial int Substitute(nint configuration, nint pattern, int kind);

    [LibraryImport(Library, EntryPoint = "FcDefaultSubstitute")]
    private static partial void AddDefaults(nint pattern);

    [LibraryImport(Library, EntryPoint = "FcFontMatch")]
    private static partial nint Match(nint configuration, nint pattern, out int result);

    [LibraryImport(Library, EntryPoint = "FcPatternGetString", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int GetString(nint pattern, string name, int number, out nint value);

    [LibraryImport(Library, EntryPoint = "FcPatternGetInteger", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int GetInteger(nint pattern, string name, int number, out int value);

    [LibraryImport(Library, EntryPoint = "FcPatternDestroy")]
    private static partial void Destroy(nint pattern);
}
