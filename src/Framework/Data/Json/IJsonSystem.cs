namespace Gatehouse.Framework.Data.Json;

/// <summary>Reads and writes every text that fills a model. Errors of a text reach the caller.</summary>
public interface IJsonSystem
{
    /// <returns>None when the text is empty or null.</returns>
    T? DeserializeObject<T>(string rawData);

    object? DeserializeObject(Type type, string rawData);

    /// <summary>Fills an object that exists. Members absent from the text keep their values, lists grow.</summary>
    void PopulateObject(string rawData, object target);

    /// <summary>Merges entries into a map. A value already held stays the same object and takes what is not null; its lists are replaced.</summary>
    void PopulateDictionary<K, V>(IDictionary<K, V> data, IDictionary<K, V> deserialized)
        where K : notnull;

    string SerializeObject(object? data);
}
