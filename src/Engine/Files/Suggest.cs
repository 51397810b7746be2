namespace Gatehouse.Engine.Files;

/// <summary>Finds what somebody probably meant to write.</summary>
public static class Suggest
{
    /// <summary>Enough to list every scene of the game.</summary>
    private const int MostNames = 40;

    /// <summary>" Did you mean "x"?", or what there is when nothing comes near.</summary>
    public static string For(string wrong, IEnumerable<string> known)
    {
        var names = known.Order(StringComparer.Ordinal).ToArray();
        var nearest = names.MinBy(name => Distance(wrong, name));
        if (nearest is null)
        {
            return "";
        }

        return Distance(wrong, nearest) <= Math.Max(2, wrong.Length / 3)
            ? $" Did you mean \"{nearest}\"?"
            : $" There is: {string.Join(", ", names.Take(MostNames))}{(names.Length > MostNames ? ", ..." : "")}";
    }

    private static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 0; i < a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i + 1;
            for (var j = 0; j < b.Length; j++)
            {
                var change = diagonal + (char.ToUpperInvariant(a[i]) == char.ToUpperInvariant(b[j]) ? 0 : 1);
                diagonal = row[j + 1];
                row[j + 1] = Math.Min(change, Math.Min(row[j], row[j + 1]) + 1);
            }
        }

        return row[^1];
    }
}
