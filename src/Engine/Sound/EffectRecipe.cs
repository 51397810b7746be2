namespace Gatehouse.Engine.Sound;

/// <summary>A short sound: a few tones laid over each other.</summary>
public sealed record EffectRecipe
{
    public string Comment { get; init; } = "";

    public float Seconds { get; init; } = 0.1f;

    /// <summary>How much louder it is than the sounds that stand for themselves; below 0 it is softer.</summary>
    public float Decibels { get; init; }

    /// <inheritdoc cref="SoundWave.Unevenness"/>
    public float Unevenness { get; init; }

    public IReadOnlyList<Layer> Layers { get; init; } = [];

    public SoundWave Make()
    {
        var random = new Random(1);
        var wave = SoundWave.Silence(Seconds);
        wave.Unevenness = Unevenness;
        foreach (var layer in Layers)
        {
            var at = layer.At;
            foreach (var note in layer.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).TakeWhile(_ => at < Seconds))
            {
                // Whatever would go on after the end of the sound ends with it.
                var release = Math.Min(layer.Release, Seconds - at);
                var length = Math.Min(layer.Length > 0 ? layer.Length : Seconds, Seconds - at - release);
                wave.Add((layer with { Release = release }).Play(Notes.Frequency(note), length, random), at, layer.Level);
                at += layer.Every;
            }
        }

        return wave.Level(Decibels);
    }

    /// <summary>One instrument of a short sound, with the notes that it plays one after the other.</summary>
    public sealed record Layer : Instrument
    {
        public string Notes { get; init; } = "A4";

        public float At { get; init; }

        public float Every { get; init; }

        public float Length { get; init; }

        public float Level { get; init; } = 1;
    }
}
