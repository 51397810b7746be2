/*
 * Keeps reminders by number in memory and mirrors them as JSON text in the preferences. The first
 * access loads them, and each Add or Remove writes the whole set back. Every entry is itself a
 * JSON text inside the outer object, so Load parses twice and Save serializes twice.
 */
using System.Globalization;
using Gatehouse.Engine.Files;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>The notifications that the game has asked for one by one. They outlive the program until their time has come.</summary>
public sealed class StoredNotifications(Preferences preferences)
{
    private const string Key = "PendingNotifications";

    private readonly Lazy<SortedDictionary<int, PendingNotification>> _byId = new(() => Load(preferences.GetText(Key, "{}")));

    public IReadOnlyCollection<PendingNotification> All => _byId.Value.Values;

    /// <returns>The smallest id that is free.</returns>
    public int Add(PendingNotification notification)
    {
        // Gaps are filled first: with ids 0, 1 and 3 taken, the new one gets 2. An id can thus be
        // given out again after its removal.
        var id = 0;
        while (!_byId.Value.TryAdd(id, notification))
        {
            id++;
        }

        Save();
        return id;
    }

    public void Remove(int id)
    {
        _byId.Value.Remove(id);
        Save();
    }

    /// <summary>Forgets those whose time has come.</summary>
    public void RemoveUntil(DateTime now)
    {
        // Copied to an array first, because Remove changes the dictionary that the query reads.
        foreach (var id in _byId.Value.Where(stored => stored.Value.Date <= now).Select(stored => stored.Key).ToArray())
        {
            Remove(id);
        }
    }

    private static SortedDictionary<int, PendingNotification> Load(string text)
    {
        var found = new SortedDictionary<int, PendingNotification>();
        foreach (var (name, entry) in Parse(text) ?? [])
        {
            // An entry with a bad number, text or date is skipped alone, and the others still
            // load.
            if (int.TryParse(name, CultureInfo.InvariantCulture, out var id)
                && Parse($"{entry}") is { } values
                && DateTime.TryParse($"{values["date"]}", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date))
            {
                // The constructor applies the night rule again, but a saved date is already moved:
                // 23:30 became 8:30, which stays as it is.
                found[id] = new PendingNotification($"{values["title"]}", $"{values["subTitle"]}", $"{values["tickerText"]}", $"{values["trackingType"]}", date);
            }
        }

        return found;
    }

    private static JObject? Parse(string text)
    {
        try
        {
            // Dates stay plain text here, so that Load can read back exactly the round-trip format
            // that Save writes.
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return JObject.Load(reader);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Save() => preferences.Set(Key, new JObject(
        from stored in _byId.Value
        select new JProperty($"{stored.Key}", new JObject
        {
            ["title"] = stored.Value.Title,
            ["subTitle"] = stored.Value.SubTitle,
            ["tickerText"] = stored.Value.TickerText,
            ["trackingType"] = stored.Value.TrackingType,
            ["date"] = stored.Value.Date.ToString("o", CultureInfo.InvariantCulture),
            ["dictionaryId"] = $"{stored.Key}",
        }.ToString(Formatting.None))).ToString(Formatting.None));
}
