using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json;

namespace Gatehouse.Engine.Sound;

/// <summary>Makes sounds and music from the recipes in content/sounds. What is missing or written wrongly is silent, with a line in the log.</summary>
public sealed class SoundFiles(ContentFolder content)
{
    private const string InstrumentsFile = "sounds/instruments.json";
    private const string EffectsFolder = "sounds/effects";
    private const string MusicFolder = "sounds/music";
    private const string Ending = ".json";

    private static readonly JsonSerializer Serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        Converters = ValueConverters.All,
        MissingMemberHandling = MissingMemberHandling.Error,
        NullValueHandling = NullValueHandling.Ignore,
    });

    public IEnumerable<string> Effects => content.Names(EffectsFolder, Ending);

    public IEnumerable<string> Songs => content.Names(MusicFolder, Ending);

    public SoundWave MakeEffect(string name) => Use(EffectsFolder, name, static (EffectRecipe recipe) => recipe.Make(), new SoundWave([]));

    /// <summary>Makes a piece of music. That takes most of a second: call it from a worker thread.</summary>
    public SoundWave MakeSong(string name) =>
        Use(MusicFolder, name, (SongRecipe recipe) => recipe.Make(Read<Dictionary<string, Instrument>>(InstrumentsFile)), new SoundWave([]));

    /// <summary>How long a piece of music plays, without making it.</summary>
    public float SecondsOf(string song) => Use(MusicFolder, song, static (SongRecipe recipe) => recipe.Seconds, 0f);

    private TResult Use<TRecipe, TResult>(string folder, string name, Func<TRecipe, TResult> use, TResult otherwise)
    {
        var file = $"{folder}/{name}{Ending}";
        try
        {
            return use(Read<TRecipe>(file));
        }
        catch (DataFileException error)
        {
            Log.Error(error.Message);
        }
        catch (Exception error)
        {
            Log.Error($"{file}: {error.Message}");
        }

        return otherwise;
    }

    private T Read<T>(string file) => DataFile.Read<T>(content, file, Serializer);
}
