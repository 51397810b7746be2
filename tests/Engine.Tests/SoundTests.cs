/*
 * Tests the sounds made from recipes, both the game's own and small ones written for a test. The
 * first test renders each effect and song named in the game's settings and measures peak, loudness
 * and silent edges with the helpers at the end. The others check the tuning of instruments, the
 * reading of songs, the messages for faulty recipes and the timing of music. Those that need
 * faulty or tiny recipes write them into a TestHost folder and leave the game's content alone.
 */
using Autofac;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Sound;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class SoundTests
{
    private const float Silent = 0.001f;

    /// <summary>
    /// The game's real content, so a change to its recipes or settings can fail the first test.
    /// </summary>
    private readonly ContentFolder _content = ContentFolder.Find();

    [Fact]
    public void Every_sound_that_the_game_names_is_clean_and_as_loud_as_the_others()
    {
        using var mistakes = new LogLines(LogLevel.Warning);
        var settings = DataFile.Read(_content, "settings.json");
        var files = new SoundFiles(_content);
        // ToDictionary throws on a repeated key, so a name listed twice in the settings fails
        // here.
        var effects = Names(settings["SoundSettings"]!["clips"]!).ToDictionary(name => name, files.MakeEffect);
        var songs = Names(settings["MusicSettings"]!["songs"]!).ToDictionary(name => name, files.MakeSong);
        Assert.Empty(mistakes);

        // The other direction: a recipe that exists but is not named in the settings fails the
        // test too.
        Assert.Empty(files.Effects.Except(effects.Keys));
        Assert.Empty(files.Songs.Except(songs.Keys));
        // The lowest peak allowed moves with the gain the recipe asks for: at 6 decibels the gain
        // is about 2, so the peak must reach about 0.2. The upper limit is the same for all and
        // leaves room below full scale.
        Assert.All(effects, sound => Assert.InRange(sound.Value.Samples.Max(Math.Abs), 0.1f * Gain(sound.Key), 0.95f));
        Assert.All(songs, song => Assert.InRange(song.Value.Samples.Max(Math.Abs), 0.1f, 0.95f));
        // An average away from zero would mean a constant offset in the wave.
        Assert.All(songs, song => Assert.InRange(song.Value.Samples.Average(), -Silent, Silent));
        // Taking off the decibels a recipe asks for makes effects comparable. What is left may
        // differ by half a decibel at most.
        var loudness = effects.Select(sound => LoudestTenth(sound.Value.Samples) - Decibels(sound.Key)).ToArray();
        Assert.InRange(loudness.Max() - loudness.Min(), 0, 0.5);
        // A song may be up to 3.5 decibels quieter than the quietest effect, but not louder than
        // it.
        Assert.All(songs, song => Assert.InRange(loudness.Min() - LoudestTenth(song.Value.Samples), 0, 3.5));
        // Samples come in pairs, one for each channel, so two floats are one moment. A sound that
        // begins or ends away from zero would click.
        Assert.All(effects.Concat(songs), sound =>
        {
            Assert.All(sound.Value.Samples[..2], sample => Assert.InRange(sample, -Silent, Silent));
            Assert.All(sound.Value.Samples[^2..], sample => Assert.InRange(sample, -Silent, Silent));
        });
    }

    [Theory]
    [InlineData(WaveForm.String, "A5")]
    [InlineData(WaveForm.String, "G3")]
    [InlineData(WaveForm.Triangle, "E2")]
    public void Instruments_are_in_tune(WaveForm wave, string note)
    {
        // The 120th root of two, as an octave has twelve semitones. For a tone of 440 Hz the
        // neighbours tested are about 442.6 and 437.5 Hz, and the tone must be strongest at its
        // own pitch.
        const double TenthOfSemitone = 1.0058;
        var pitch = Notes.Frequency(note);
        var tone = new Instrument { Wave = wave }.Play(pitch, 1.5, new Random(1));
        Assert.True(Strength(tone, pitch) > Math.Max(Strength(tone, pitch * TenthOfSemitone), Strength(tone, pitch / TenthOfSemitone)));
    }

    [Fact]
    public void The_octave_above_slides_along()
    {
        // With no bend time the tone is at 220 Hz at once, so its octave must sound at 440 Hz and
        // just as strongly. An octave that stayed behind would be at 880 Hz.
        var tone = new Instrument { Octave = 1, BendTo = 220, BendTime = 0 }.Play(440, 1, new Random(1));
        Assert.InRange(Strength(tone, 440) / Strength(tone, 220), 0.9, 1.1);
    }

    [Fact]
    public void A_bar_line_at_the_end_of_a_part_begins_no_bar()
    {
        using var test = new TestHost();
        test.Content("sounds/instruments.json", """{"bell": {}}""");
        const string Song = """{"form": ["A"], "tracks": {"t": {"instrument": "bell"}}, "parts": {"A": {"chords": "C G", "t": "D5 . |"}}}""";
        test.Content("sounds/music/with.json", Song);
        // The same song without the last bar line. Equal samples show that the line adds neither
        // time nor sound.
        test.Content("sounds/music/without.json", Song.Replace(" |", "", StringComparison.Ordinal));
        var files = test.Host.Container.Resolve<SoundFiles>();
        Assert.Equal(files.MakeSong("without").Samples, files.MakeSong("with").Samples);
    }

    [Fact]
    public void A_mistake_in_a_recipe_is_named_and_plays_nothing()
    {
        using var test = new TestHost();
        test.Content("sounds/instruments.json", """{"bell": {}}""");
        test.Content("sounds/effects/tap.json", "{\"seconds\": 1,\n \"layers\": [{\"wave\": \"Sinus\"}]}");
        test.Content("sounds/effects/thud.json", "{\n\n\"seconds\": \"long\"}");
        test.Content("sounds/music/song.json", """{"form": ["A"], "tracks": {"t": {"instrument": "bell"}}, "parts": {"A": {"chords": "C", "t": "H5"}}}""");
        test.Content("sounds/music/hush.json", """{"form": ["A"], "tracks": {"t": null}, "parts": {"A": {"chords": "C"}}}""");
        test.Content("sounds/music/parts.json", """{"tracks": {"t": {"instrument": "bell"}}, "parts": {"A": {"chords": "C", "t": "C5"}}}""");
        var files = test.Host.Container.Resolve<SoundFiles>();

        Assert.Empty(files.MakeEffect("tap").Samples);
        Assert.Empty(files.MakeEffect("thud").Samples);
        Assert.Empty(files.MakeSong("song").Samples);
        Assert.Empty(files.MakeSong("hush").Samples);
        // Asking for the length alone must report the missing "form" as well, and gives zero.
        Assert.Equal(0, files.SecondsOf("parts"));
        Assert.Collection(
            test.Errors,
            line => Assert.StartsWith("sounds/effects/tap.json:2: ", line),
            line => Assert.StartsWith("sounds/effects/thud.json:3: ", line),
            line => Assert.Equal("sounds/music/song.json: \"H5\" is no note such as F#4", line),
            line => Assert.StartsWith("sounds/music/hush.json: ", line),
            line => Assert.StartsWith("sounds/music/parts.json: \"form\" is missing", line));
    }

    [Fact]
    public void Music_keeps_its_time_without_a_loudspeaker()
    {
        using var test = new TestHost();
        // A beat at tempo 120 lasts half a second, and the two chords last about four seconds.
        // There is no track, so the time has to come from the chords.
        test.Content("sounds/music/song.json", """{"tempo": 120, "form": ["A"], "parts": {"A": {"chords": "C G"}}}""");
        var music = test.Host.Container.Resolve<MusicChannel>();
        Assert.False(music.IsPlaying);

        music.Play("song");
        test.Host.Run(3);
        Assert.True(music.IsPlaying);
        music.Pause();
        Assert.False(music.IsPlaying);
        // Five seconds in pause must not count. The song stands at 3 s, reaches 3.9 s after the
        // next 0.9 s and is over at 4.1 s.
        test.Host.Run(5);
        music.Resume();
        test.Host.Run(0.9);
        Assert.True(music.IsPlaying);
        test.Host.Run(0.2);
        Assert.False(music.IsPlaying);
    }

    /// <summary>How much louder an effect is meant to be than what stands for itself.</summary>
    private float Decibels(string name) =>
        File.Exists(_content.PathOf($"sounds/effects/{name}.json")) ? (float?)DataFile.Read(_content, $"sounds/effects/{name}.json")["decibels"] ?? 0 : 0;

    /// <summary>
    /// Decibels to a factor for amplitude: 20 gives 10 and 0 gives 1.
    /// </summary>
    private float Gain(string name) => MathF.Pow(10, Decibels(name) / 20);

    private static IEnumerable<string> Names(JToken names) => names.Select(name => (string)name!);

    /// <summary>The loudest tenth of a second, in decibels.</summary>
    private static double LoudestTenth(float[] samples)
    {
        // Counted in floats, with two channels to each moment.
        const int Tenth = SoundWave.Rate / 10 * 2;
        var quarters = samples.Chunk(Tenth / 4).Select(chunk => chunk.Sum(sample => sample * sample)).ToArray();
        // The window moves on by a quarter of its length, so a loud spot across a border is not
        // split. The energy is divided by the full window even when fewer than four quarters are
        // left, so a very short sound counts as if silence followed. A steady 0.1 has a mean
        // square of 0.01, which gives -20.
        return 10 * Math.Log10(quarters.Select((_, i) => quarters.Skip(i).Take(4).Sum()).Max() / Tenth);
    }

    /// <summary>
    /// Squared size of one Fourier term at the given pitch. Using cosine and sine together makes
    /// the phase of the tone irrelevant. The sum grows with the length, so compare results for the
    /// same tone only. Unlike the finished sounds, the tone has one float for each moment.
    /// </summary>
    private static double Strength(float[] tone, double pitch)
    {
        double cosine = 0, sine = 0;
        for (var i = 0; i < tone.Length; i++)
        {
            var angle = Math.Tau * pitch * i / SoundWave.Rate;
            cosine += tone[i] * Math.Cos(angle);
            sine += tone[i] * Math.Sin(angle);
        }

        return (cosine * cosine) + (sine * sine);
    }
}
