using Gatehouse.Engine.Files;
using Newtonsoft.Json;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Keeps the ways between places that have names, so that they are looked for once.</summary>
public sealed class UnitWalkCache(Preferences preferences)
{
    private const string StoredName = "cache";

    private Dictionary<string, UnitWalkSegment[]> _cache = [];

    public static string BuildName(string from, string to) => $"{from}-{to}";

    public UnitWalkSegment[]? GetFromCache(string from, string to) => _cache.GetValueOrDefault(BuildName(from, to));

    /// <summary>Keeps a way, unless there is one between the two places.</summary>
    public void AddToCache(string from, string to, UnitWalkModel model) =>
        _cache.TryAdd(BuildName(from, to), [.. Enumerable.Range(0, model.Count).Select(index => model[index])]);

    public void Clear() => _cache.Clear();

    public void Save() => preferences.Set(StoredName, JsonConvert.SerializeObject(_cache));

    public void Load() =>
        _cache = JsonConvert.DeserializeObject<Dictionary<string, UnitWalkSegment[]>>(preferences.GetText(StoredName)) ?? [];
}
