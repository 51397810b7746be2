/*
 * Holds the source folders to the order that the README gives them. The list of a library's areas
 * is cut out of the page, compared with the folders on disk, and then each file is searched for
 * names of areas that stand after its own. A second test keeps the building rules free of other
 * parts of the framework.
 */
using System.Text.RegularExpressions;
using Gatehouse.Engine.Files;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>src/README.md lists the areas of a library. Each uses only those that stand before it.</summary>
public sealed partial class AreaTests
{
    private static readonly string Source = Path.Combine(ContentFolder.Find().Root, "..", "src");

    [Theory]
    [InlineData("Engine")]
    [InlineData("Framework")]
    [InlineData("Prison")]
    public void An_area_uses_only_those_before_it(string library)
    {
        var page = File.ReadAllText(Path.Combine(Source, "README.md"));
        // Takes the text from the library's bullet to the next bullet or blank line, so its areas
        // must stand in backticks within that one entry.
        var list = page.Split($"\n- `{library}`")[1].Split(["\n- ", "\n\n"], StringSplitOptions.None)[0];
        var areas = AreaListed().Matches(list).Select(static area => area.Groups[1].Value).ToArray();
        var folders = Directory.EnumerateDirectories(Path.Combine(Source, library)).Where(static folder => Path.GetFileName(folder) is not ("bin" or "obj"));
        Assert.Equal(areas.Order(), folders.Select(Path.GetFileName).Order());
        // A file in the first area that names the third gives 2 > 0 and is wrong. Names that are
        // not in the list have index -1 and are passed over.
        var wrong =
            from folder in folders
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            from Match use in AreaUsed().Matches(File.ReadAllText(file))
            where use.Groups[1].Value == library && Array.IndexOf(areas, use.Groups[2].Value) > Array.IndexOf(areas, Path.GetFileName(folder))
            select $"{Path.GetRelativePath(Source, file)} uses {use.Groups[2].Value}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong));
    }

    /// <summary>The game and the server inside it go by the same rules, so these know neither.</summary>
    [Fact]
    public void Rules_of_buildings_ask_nobody() => Assert.All(
        Directory.EnumerateFiles(Path.Combine(Source, "Framework/Metagame/Buildings/Rules")),
        static file => Assert.DoesNotMatch(@"Gatehouse\.Framework\.(?!Foundation|Data|Metagame\.Buildings\.Rules)", File.ReadAllText(file)));

    [GeneratedRegex(@"`(\w+)`")]
    private static partial Regex AreaListed();

    /// <summary>
    /// Matches anywhere in a file, comments included. The groups are the library and the area.
    /// </summary>
    [GeneratedRegex(@"Gatehouse\.(\w+)\.(\w+)")]
    private static partial Regex AreaUsed();
}
