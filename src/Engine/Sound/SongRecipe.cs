namespace Gatehouse.Engine.Sound;

/// <summary>A piece of music: parts of a few bars, the order in which they are played, and who plays.</summary>
/// <remarks>
/// A part names its chords, one a bar, and what each track plays: bars between "|", repeated to the end of the part.
/// In a bar "D5" is a note, "5" a tone of the chord, "*" the whole chord, "x" a beat, "-" holds on and "." is silent.
/// </remarks>
public sealed record SongRecipe
{
    private const int BeatsInBar = 4;
    private const string Chords = "chords";

    // Music stays a little behind the effects.
    private const float Loudness = 0.065f;

    public string Comment { get; init; } = "";

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; init; } = 100;

    /// <summary>How far every second eighth comes late, as a part of an eighth.</summary>
    public float Swing { get; init; }

    /// <summary>How much of the room is heard.</summary>
    public float Room { get; init; } = 0.3f;

    /// <summary>The music comes in and goes out over so many bars.</summary>
    public float FadeInBars { get; init; } = 0.01f;

    public float FadeOutBars { get; init; } = 0.5f;

    public IReadOnlyList<string> Form { get; init; } = [];

    public IReadOnlyDictionary<string, Track> Tracks { get; init; } = new Dictionary<string, Track>();

    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> Parts { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, string>>();

    public float Seconds => Form.Count > 0
        ? Form.Sum(part => ChordsOf(part).Length) * BarSeconds
        : throw new FormatException("\"form\" is missing, the order in which the parts are played");

    private float BarSeconds => BeatsInBar * 60 / Tempo;

    /// <exception cref="FormatException">A part, track, note or chord is written wrongly; the message says which.</exception>
    public SoundWave Make(IReadOnlyDictionary<string, Instrument> instruments)
    {
        var wave = SoundWave.Silence(Seconds);
        var players = Tracks.ToDictionary(track => track.Key, track => new Player(
            track.Value,
            instruments.GetValueOrDefault(track.Value.Instrument) ?? throw new FormatException($"there is no instrument \"{track.Value.Instrument}\""),
            wave));
        var bar = 0;
        foreach (var part in Form)
        {
            var chords = Array.ConvertAll(ChordsOf(part), Chord.Parse);
            foreach (var (track, text) in Parts[part].Where(line => line.Key != Chords))
            {
                var player = players.GetValueOrDefault(track) ?? throw new FormatException($"part \"{part}\" has no track for \"{track}\"");
                var bars = text.Trim(' ', '|').Split('|');
                for (var i = 0; i < chords.Length; i++)
                {
                    PlayBar(player, bars[i % bars.Length], chords[i], (bar + i) * BarSeconds);
                }
            }

            bar += chords.Length;
        }

        Sound.Room.Add(wave, Room);
        Fade(wave.Samples);
        return wave.LevelMusic(Loudness);
    }

    private string[] ChordsOf(string part) =>
        Parts.GetValueOrDefault(part)?.GetValueOrDefault(Chords)?.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries)
        ?? throw new FormatException($"there is no part \"{part}\" with \"{Chords}\"");

    private void PlayBar(Player player, string bar, Chord chord, float start)
    {
        var steps = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] is "." or "-")
            {
                continue;
            }

            var end = i + 1;
            while (end < steps.Length && steps[end] == "-")
            {
                end++;
            }

            var (from, to) = (TimeOf(i, steps.Length), TimeOf(end, steps.Length));
            player.Play(steps[i], chord, start + from, to - from, i * BeatsInBar % steps.Length == 0);
        }
    }

    private float TimeOf(int step, int steps)
    {
        var isLate = steps == BeatsInBar * 2 && step % 2 == 1;
        return (step + (isLate ? Swing : 0)) * BarSeconds / steps;
    }

    private void Fade(float[] samples)
    {
        var (fadeIn, fadeOut) = (SamplesOf(FadeInBars), SamplesOf(FadeOutBars));
        var count = samples.Length / 2;
        for (var i = 0; i < count; i++)
        {
            var level = Math.Min(1, Math.Min((float)i / fadeIn, (float)(count - 1 - i) / fadeOut));
            samples[2 * i] *= level;
            samples[(2 * i) + 1] *= level;
        }
    }

    // At least one sample: without a fade, the music is there at once.
    private int SamplesOf(float bars) => Math.Max(1, (int)(bars * BarSeconds * SoundWave.Rate));

    public sealed record Track
    {
        public string Instrument { get; init; } = "";

        public float Level { get; init; } = 1;

        /// <summary>From the left (-1) to the right (1).</summary>
        public float Side { get; init; }

        /// <summary>Tones of the chord are taken from this note up.</summary>
        public string Lowest { get; init; } = "C4";
    }

    /// <summary>Plays one track. Equal tones are made once.</summary>
    private sealed class Player(Track track, Instrument instrument, SoundWave wave)
    {
        private const float OffBeatLevel = 0.75f;
        private const float Unevenness = 0.12f;

        private readonly Dictionary<(int Semitone, float Seconds), float[]> _tones = [];
        private readonly Random _random = new(track.Instrument.Length);
        private readonly int _lowest = Notes.Semitone(track.Lowest);

        public void Play(string step, Chord chord, float start, float seconds, bool isOnBeat)
        {
            // Nobody plays two notes quite alike.
            var level = track.Level * (isOnBeat ? 1 : OffBeatLevel) * (1 - (Unevenness * _random.NextSingle()));
            foreach (var semitone in Semitones(step, chord))
            {
                wave.Add(Tone(semitone, seconds), start, level, track.Side);
            }
        }

        private IEnumerable<int> Semitones(string step, Chord chord) =>
            step == "*" ? chord.Spread(_lowest)
            : step == "x" ? [_lowest]
            : int.TryParse(step, out var number) ? [chord.Tone(number, _lowest)]
            : [Notes.Semitone(step)];

        private float[] Tone(int semitone, float seconds)
        {
            seconds = MathF.Round(seconds, 3);
            if (!_tones.TryGetValue((semitone, seconds), out var tone))
            {
                tone = instrument.Play(Notes.Frequency(semitone), seconds, new Random(semitone));
                _tones.Add((semitone, seconds), tone);
            }

            return tone;
        }
    }
}
