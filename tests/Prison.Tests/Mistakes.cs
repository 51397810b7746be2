using Xunit;

namespace Gatehouse.Prison.Tests;

internal static class Mistakes
{
    /// <summary>Tells all of them in full, each once.</summary>
    public static void AssertNone(IEnumerable<string> mistakes)
    {
        var all = string.Join('\n', mistakes.Distinct());
        Assert.True(all.Length == 0, all);
    }
}
