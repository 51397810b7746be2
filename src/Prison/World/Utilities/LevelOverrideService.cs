namespace Gatehouse.Prison.World.Utilities;

/// <summary>Tells which look shows a zone's level: several levels may share one.</summary>
public sealed class LevelOverrideService
{
    private readonly SortedList<int, int> _overrides = [];

    public void Add(int originalLevel, int finalLevel) => _overrides[originalLevel] = finalLevel;

    public void Add(IReadOnlyDictionary<int, int> overrides)
    {
        foreach (var (original, final) in overrides)
        {
            Add(original, final);
        }
    }

    /// <summary>The first entry is the look of level 1, the second that of level 2, and so on.</summary>
    public void Add(int[] overrideLevels)
    {
        for (var i = 0; i < overrideLevels.Length; i++)
        {
            Add(i + 1, overrideLevels[i]);
        }
    }

    public void Remove(int originalLevel) => _overrides.Remove(originalLevel);

    public void Clear() => _overrides.Clear();

    /// <summary>Levels above the last entry go on counting from it; levels without an entry keep their number.</summary>
    public int FindFinalLevel(int originalLevel)
    {
        if (_overrides.TryGetValue(originalLevel, out var final))
        {
            return final;
        }

        return _overrides.Count > 0 && originalLevel > _overrides.GetKeyAtIndex(_overrides.Count - 1)
            ? originalLevel + _overrides.GetValueAtIndex(_overrides.Count - 1) - _overrides.GetKeyAtIndex(_overrides.Count - 1)
            : originalLevel;
    }
}
