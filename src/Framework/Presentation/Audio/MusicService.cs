using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Plays the game's songs one after the other, and single ones between them.</summary>
public sealed class MusicService : ITickable
{
    public const string VolumeAttribute = "MusicVolume";

    private const float FadeTime = 1;

    private readonly MusicSettings _settings;
    private readonly MusicChannel _channel;
    private readonly ChannelVolume _volume;
    private Sequence? _change;
    private float _fade;
    private int _songIndex;
    private bool _shouldBePlaying;

    public MusicService(MusicSettings settings, MusicChannel channel, Preferences preferences, Chance chance)
    {
        (_settings, _channel) = (settings, channel);
        _songIndex = chance.Next(0, settings.Songs.Count);
        _volume = new ChannelVolume(preferences, VolumeAttribute, decibels => channel.Decibels = decibels);
    }

    /// <summary>The player's own choice; it outlives the program.</summary>
    public bool IsMuted
    {
        get => _volume.IsMuted;
        set => _volume.IsMuted = value;
    }

    /// <summary>From 0 to 1. It stays at 0 while the music is muted.</summary>
    public float Volume
    {
        get => _volume.Value;
        set => _volume.Value = value;
    }

    public void PlayMusic()
    {
        _shouldBePlaying = true;
        PlayNextSong();
    }

    public void PlayMusicOneShot(string song) => ChangeTo(song);

    public void PauseMusic()
    {
        _shouldBePlaying = false;
        _change?.Complete();
        _channel.Pause();
    }

    public void ResumeMusic()
    {
        _shouldBePlaying = true;
        _channel.Resume();
    }

    public void StopMusic()
    {
        _shouldBePlaying = false;
        _change?.Kill();
        _channel.Stop();
    }

    /// <summary>Starts the next song when the last one has ended, unless another is on its way.</summary>
    public void Tick(float seconds)
    {
        if (_shouldBePlaying && !_channel.IsPlaying && _change is not { IsPlaying: true })
        {
            PlayNextSong();
        }
    }

    private void PlayNextSong()
    {
        if (_settings.Songs.Count == 0)
        {
            return;
        }

        _songIndex = (_songIndex + 1) % _settings.Songs.Count;
        var song = _settings.Songs[_songIndex];
        if (_channel.IsPlaying)
        {
            Log.Info($"#Audio# Music is already playing. Crossfading to play {song}");
        }

        ChangeTo(song);
    }

    private void ChangeTo(string song)
    {
        _change?.Kill();
        if (!_channel.IsPlaying)
        {
            Play(song);
            return;
        }

        _change = new Sequence()
            .Call(() => Fade(1))
            .Append(Tween.To(this, service => service._fade, (service, level) => service.Fade(level), 0f, FadeTime))
            .Call(() => Play(song))
            .Call(() => Fade(0))
            .Append(Tween.To(this, service => service._fade, (service, level) => service.Fade(level), 1f, FadeTime));
    }

    // A fade has a level of its own: the volume stays at 0 while the music is muted.
    private void Fade(float level)
    {
        _fade = level;
        Volume = level;
    }

    private void Play(string song)
    {
        Log.Info($"#Audio# Playing {song}");
        _channel.Play(song);
        Volume = 1;
    }
}
