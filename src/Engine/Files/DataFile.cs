using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Files;

/// <summary>Marks the root of what was read with the file it stands in.</summary>
public sealed record DataFileName(string Name);

/// <summary>Reads JSON files so that every value knows its file and line.</summary>
public static class DataFile
{
    private static readonly JsonLoadSettings Settings = new()
    {
        LineInfoHandling = LineInfoHandling.Load,
        CommentHandling = CommentHandling.Ignore,
        DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error,
    };

    /// <exception cref="DataFileException">The file is missing or no JSON.</exception>
    public static JObject Read(ContentFolder content, string name)
    {
        try
        {
            return Read(File.OpenText(content.PathOf(name)), name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFileException($"{name}: {error.Message}");
        }
    }

    /// <summary>Reads a text to its end.</summary>
    /// <exception cref="DataFileException">It is no JSON.</exception>
    public static JObject Read(TextReader text, string name)
    {
        try
        {
            using var reader = new JsonTextReader(text) { DateParseHandling = DateParseHandling.None };
            var data = JObject.Load(reader, Settings);

            // Behind one brace too many, the rest would be lost without a word.
            while (reader.Read())
            {
            }

            data.AddAnnotation(new DataFileName(name));
            return data;
        }
        catch (JsonReaderException error)
        {
            throw Mistake(name, error.LineNumber, error);
        }
    }

    /// <summary>Reads a file that is one record as a whole.</summary>
    public static T Read<T>(ContentFolder content, string name, JsonSerializer serializer)
    {
        try
        {
            return Read(content, name).ToObject<T>(serializer)!;
        }
        catch (JsonSerializationException error)
        {
            throw Mistake(name, error.LineNumber, error);
        }
        catch (JsonReaderException error)
        {
            // A single value of the wrong kind is reported in this way.
            throw Mistake(name, error.LineNumber, error);
        }
    }

    private static DataFileException Mistake(string name, int line, Exception error) => new($"{name}:{Math.Max(1, line)}: {error.Message}");
}
