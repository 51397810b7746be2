using System.Text.RegularExpressions;
using Gatehouse.Engine.Scenes;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>src/README.md lists the areas of the game. Each uses only those that stand before it.</summary>
public sealed partial class AreaTests
{
    private static readonly string Source = Path.Combine(ContentFolder.Find().Root, "..", "src");
    private static readonly string[] Areas = File.ReadLines(Path.Combine(Source, "README.md"))
        .First(static line => line.StartsWith("`Data`", StringComparison.Ordinal))
        .Split(['`', ' ', '·'], StringSplitOptions.RemoveEmptyEntries);

    [Fact]
    public void An_area_uses_only_those_above_it()
    {
        var wrong =
            from folder in Directory.EnumerateDirectories(Path.Combine(Source, "Prison")).Where(static folder => Path.GetFileName(folder) is not ("bin" or "obj"))
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            from Match use in AreaUsed().Matches(File.ReadAllText(file))
            where Array.IndexOf(Areas, use.Groups[1].Value) > Array.IndexOf(Areas, Path.GetFileName(folder))
            select $"{file} uses {use.Groups[1].Value}";
        Assert.Empty(wrong);
    }

    [GeneratedRegex(@"Gatehouse\.Prison\.(\w+)")]
    private static partial Regex AreaUsed();
}
