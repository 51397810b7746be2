/*
 * Checks background music and sound effects on a test host whose clock moves when a test calls
 * Run. The constructor registers the settings and three generated songs before it loads a scene
 * with an AudioInstaller, then takes the services from that scene's container. The tests drive
 * MusicService or SoundService and read the outcome from the volume, from MusicChannel or from the
 * log.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Presentation.Audio;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// Five chords at 120 beats a minute fill 10 seconds, so a chord lasts 2 seconds, or four
    /// beats. Whoever changes the song text in the constructor must change this too.
    /// </summary>
    private const double SongSeconds = 10;
    private const float SilenceDecibels = -138;

    private readonly TestHost _test = new();
    private readonly ILifetimeScope _scene;
    private readonly MusicService _music;
    private readonly MusicChannel _channel;

    public AudioTests()
    {
        _test.Settings("""{"MusicSettings": {"songs": ["a", "b"]}, "SoundSettings": {"clips": ["tap"]}}""");
        foreach (var song in (string[])["a", "b", "wanted"])
        {
            _test.Content($"sounds/music/{song}.json", """{"tempo": 120, "form": ["A"], "parts": {"A": {"chords": "C C C C C"}}}""");
        }

        _scene = _test.Load("""{"objects": [{"name": "Audio", "components": {"AudioInstaller": {}}}]}""").Services!.Container;
        _music = _scene.Resolve<MusicService>();
        _channel = _scene.Resolve<MusicChannel>();
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Songs_follow_each_other_until_the_music_is_paused()
    {
        _test.Host.Run(1);
        Assert.False(_channel.IsPlaying);

        _music.PlayMusic();
        _test.Host.Run((2 * SongSeconds) + 1);
        Assert.True(_channel.IsPlaying);

        _music.PauseMusic();
        _test.Host.Run(1);
        Assert.False(_channel.IsPlaying);
        _music.ResumeMusic();
        Assert.True(_channel.IsPlaying);
        _music.StopMusic();
        Assert.False(_channel.IsPlaying);
    }

    [Fact]
    public void A_song_fades_out_before_the_next_fades_in()
    {
        _music.PlayMusic();
        // The second call comes at 8.5 seconds. At 9.45 the volume is close to 0, at 10.65 it is
        // back at 1, and at 11.65 the first song's end has passed without stopping the second.
        _test.Host.Run(SongSeconds - 1.5);
        _music.PlayMusic();
        _test.Host.Run(0.95);
        Assert.InRange(_music.Volume, 0, 0.1f);
        _test.Host.Run(1.2);
        Assert.Equal(1, _music.Volume);
        Assert.True(_channel.IsPlaying);
        _test.Host.Run(1);
        Assert.True(_channel.IsPlaying);
    }

    [Fact]
    public void A_song_wanted_when_another_ends_is_played()
    {
        using var log = new LogLines();
        _music.PlayMusic();
        _test.Host.Run(SongSeconds - 0.5);
        _music.PlayMusicOneShot("wanted");
        _test.Host.Run(2);
        Assert.Equal("#Audio# Playing wanted", log[^1]);
    }

    [Fact]
    public void Muted_music_stays_silent_through_a_fade_and_is_remembered()
    {
        Assert.Equal((false, 1f, 0f), (_music.IsMuted, _music.Volume, _channel.Decibels));
        _music.PlayMusic();
        _music.IsMuted = true;
        _music.PlayMusic();
        // 25 steps of 0.1 seconds cover 2.5 seconds, longer than the fade out and in together, so
        // a leap in loudness between the songs would be seen.
        for (var i = 0; i < 25; i++)
        {
            _test.Host.Run(0.1);
            Assert.InRange(_channel.Decibels, SilenceDecibels - 1, SilenceDecibels);
        }

        var preferences = _scene.Resolve<Preferences>();
        Assert.Equal(0, preferences.GetFloat("MusicVolume", 1));
        // A second service on the same preferences acts as a new session, which must read the
        // stored volume of 0 as muted.
        Assert.True(new MusicService(new MusicSettings(), _channel, preferences, new Chance(1)).IsMuted);
        _music.IsMuted = false;
        Assert.Equal((1f, 0f), (_music.Volume, _channel.Decibels));
    }

    [Fact]
    public void A_sound_without_a_clip_is_named_in_the_log()
    {
        var sounds = _scene.Resolve<SoundService>();
        sounds.PlaySound("tap");
        Assert.Empty(_test.Errors);
        // Clip names are matched by case, so "Tap" does not find "tap".
        sounds.PlaySound("Tap");
        Assert.Equal(["#Audio# No audio clip with name Tap found in sound settings. Ignoring play operation."], _test.Errors);
    }
}
