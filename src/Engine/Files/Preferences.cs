/*
 * Reads the file once, at construction, and from then on answers from memory. A change raises a
 * version and queues one Save on the thread pool, which copies the values and writes them as a
 * whole. Pause, quit and Dispose save on the calling thread.
 */
using System.Globalization;
using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Files;

/// <summary>Small values that outlive the program, by name. A change is on its way to the disk at once, without a wait for it.</summary>
public sealed class Preferences : IDisposable
{
    public const string FileName = "preferences.json";
    private static readonly JsonSerializerSettings TextsStayTexts = new() { DateParseHandling = DateParseHandling.None };

    private readonly PlayerFolder _folder;
    private readonly ApplicationLife _life;
    /// <summary>
    /// Held during a whole save, so that an older copy can't overwrite a newer one. Where both
    /// locks are needed, this one is taken first; the other order could deadlock.
    /// </summary>
    private readonly Lock _writing = new();
    /// <summary>
    /// Guards the values and _version, and is never held while the disk works, so reading and
    /// changing don't wait for it.
    /// </summary>
    private readonly Lock _changing = new();
    private readonly Dictionary<string, JValue> _values = [];
    private long _version;
    private long _writtenVersion;
    private bool _writeIsDue;
    private bool _failureIsKnown;

    public Preferences(PlayerFolder folder, ApplicationLife life)
    {
        _folder = folder;
        _life = life;
        _life.PauseChanged += SaveOnPause;
        _life.Quitting += Save;
        // Joins the path by hand because PathOf would make the folder, and reading needs none.
        foreach (var (key, value) in WholeFile.Read(Path.Combine(folder.Root, FileName), Parse) ?? [])
        {
            _values[key] = value;
        }
    }

    public bool Has(string key) => Find(key) is not null;

    /// <summary>
    /// Goes through double so that a number too large is clamped instead of failing: 3000000000
    /// gives 2147483647. A stored 2.5 is no integer and gives the fallback.
    /// </summary>
    public int GetInt(string key, int otherwise = 0) =>
        Find(key) is { Type: JTokenType.Integer } value ? (int)Math.Clamp((double)value, int.MinValue, int.MaxValue) : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        Find(key) is { Type: JTokenType.Float or JTokenType.Integer } value ? (float)value : otherwise;

    public string GetText(string key, string otherwise = "") =>
        Find(key) is { Type: JTokenType.String } value ? (string)value! : otherwise;

    /// <summary>Yes and no are stored as 1 and 0.</summary>
    public bool GetFlag(string key) => GetInt(key) != 0;

    public void Set(string key, int value) => Change(key, new JValue(value));

    public void Set(string key, float value) => Change(key, new JValue(value));

    public void Set(string key, string value) => Change(key, new JValue(value));

    public void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public void Delete(string key) => Change(key, null);

    /// <summary>Ends when every change is on the disk. It happens by itself on pause and quit.</summary>
    public void Save()
    {
        lock (_writing)
        {
            KeyValuePair<string, JValue>[] values;
            long version;
            lock (_changing)
            {
                // Cleared under the same lock as the copy: an earlier change is in the copy, and a
                // later one queues a new save.
                _writeIsDue = false;
                if (_version == _writtenVersion)
                {
                    return;
                }

                version = _version;
                values = [.. _values];
            }

            try
            {
                WholeFile.Write(_folder.PathOf(FileName), ToText(values));
                // Notes the version that was copied, not the present one. If version 6 arrives
                // while 5 is written, the two differ and the next save writes again.
                _writtenVersion = version;
                _failureIsKnown = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Reported once until a save succeeds. The written version stays behind, so the
                // next change, pause or quit tries again.
                if (!_failureIsKnown)
                {
                    _failureIsKnown = true;
                    Log.Error($"The preferences can't be saved: {error.Message}");
                }
            }
        }
    }

    public void Dispose()
    {
        _life.PauseChanged -= SaveOnPause;
        _life.Quitting -= Save;
        Save();
    }

    private static Dictionary<string, JValue>? Parse(string text) =>
        JsonConvert.DeserializeObject<Dictionary<string, JValue>>(text, TextsStayTexts);

    private static string ToText(KeyValuePair<string, JValue>[] values)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text) { Formatting = Formatting.Indented };
        writer.WriteStartObject();
        foreach (var (key, value) in values)
        {
            writer.WritePropertyName(key);
            value.WriteTo(writer);
        }

        writer.WriteEndObject();
        return text.ToString();
    }

    private JValue? Find(string key)
    {
        lock (_changing)
        {
            return _values.GetValueOrDefault(key);
        }
    }

    private void Change(string key, JValue? value)
    {
        lock (_changing)
        {
            // For a null value the test itself removes the entry. Deleting what is missing, or
            // setting 5 where 5 stands, causes no write.
            if (value is null ? !_values.Remove(key) : Equals(_values.GetValueOrDefault(key), value))
            {
                return;
            }

            if (value is not null)
            {
                _values[key] = value;
            }

            _version++;
            if (!_writeIsDue)
            {
                _writeIsDue = true;
                ThreadPool.QueueUserWorkItem(_ => Save());
            }
        }
    }

    private void SaveOnPause(bool paused)
    {
        if (paused)
        {
            Save();
        }
    }
}
