/*
 * Plays a song as one loaded sound and keeps its time by the clock, so that IsPlaying is answered
 * without asking the loudspeaker. Play sets the time at once and leaves loading to Start, which
 * begins the sound later if no other Play or Stop came between. Pause and Resume move the time
 * between the two fields that hold it, and pass the order on to the sound if there is one.
 */
using Gatehouse.Engine.Waiting;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>Plays one piece of music at a time. Without a loudspeaker it keeps the time all the same.</summary>
public sealed class MusicChannel : IDisposable
{
    private readonly SoundFiles _files;
    private readonly IClock _clock;
    private readonly ApplicationLife _life;
    private readonly Speaker? _speaker;
    private Raylib_cs.Sound? _sound;
    /// <summary>
    /// Stop raises this number, and so does Play through it; a load that finds another number than
    /// it began with is out of date.
    /// </summary>
    private int _request;
    /// <summary>
    /// What was left at the moment in _runningSince, not now: a song of 60 seconds paused after 20
    /// leaves 40 here.
    /// </summary>
    private double _secondsLeft;
    /// <summary>
    /// Null while paused or stopped. It stays set when a song runs out, so Resume does not start
    /// that song again.
    /// </summary>
    private double? _runningSince;
    private float _decibels;

    public MusicChannel(SoundFiles files, IClock clock, ApplicationLife life, Speaker? speaker = null)
    {
        (_files, _clock, _life, _speaker) = (files, clock, life, speaker);
        _life.PauseChanged += HoldWhileMinimised;
    }

    /// <summary>A song runs. False while it is paused and when it has ended.</summary>
    public bool IsPlaying => _runningSince is { } since && _clock.Time - since < _secondsLeft;

    /// <summary>0 is as loud as the song was made, less is softer.</summary>
    public float Decibels
    {
        get => _decibels;
        set
        {
            _decibels = value;
            SetVolume();
        }
    }

    /// <summary>Plays a song of content/sounds/music from its start, in place of the present one.</summary>
    public void Play(string song)
    {
        Stop();
        _secondsLeft = _files.SecondsOf(song);
        _runningSince = _clock.Time;
        if (_speaker is not null && _secondsLeft > 0)
        {
            Start(song, _secondsLeft, _speaker).Forget();
        }
    }

    public void Pause()
    {
        if (_runningSince is { } since)
        {
            _secondsLeft -= _clock.Time - since;
            _runningSince = null;
            Tell(Raylib.PauseSound);
        }
    }

    public void Resume()
    {
        if (_runningSince is null && _secondsLeft > 0)
        {
            _runningSince = _clock.Time;
            Tell(Raylib.ResumeSound);
        }
    }

    public void Stop()
    {
        _request++;
        _secondsLeft = 0;
        _runningSince = null;
        if (_sound is { } sound)
        {
            _sound = null;
            _speaker?.Unload(sound);
        }
    }

    public void Dispose()
    {
        _life.PauseChanged -= HoldWhileMinimised;
        Stop();
    }

    private async Task Start(string song, double seconds, Speaker speaker)
    {
        // Taken before the first await, while it is still the number of the Play that called.
        var request = _request;
        if (await speaker.Load(() => _files.MakeSong(song)) is not { } sound)
        {
            return;
        }

        if (request != _request)
        {
            // The late sound never reached _sound, so Stop could not unload it.
            speaker.Unload(sound);
            return;
        }

        _sound = sound;
        SetVolume();
        Raylib.PlaySound(sound);
        // Loading took time that the clock has counted already. The count starts afresh with the
        // sound.
        _secondsLeft = seconds;
        if (_runningSince is null)
        {
            // Paused while loading: the sound is started and held at once, so that Resume finds
            // something to go on with.
            Raylib.PauseSound(sound);
        }
        else
        {
            _runningSince = _clock.Time;
        }
    }

    private void SetVolume() => Tell(sound => Raylib.SetSoundVolume(sound, Speaker.Volume(_decibels)));

    private void HoldWhileMinimised(bool minimised)
    {
        // A song that was paused before must not start when the window comes back.
        if (_runningSince is not null)
        {
            Tell(minimised ? Raylib.PauseSound : Raylib.ResumeSound);
        }
    }

    private void Tell(Action<Raylib_cs.Sound> order)
    {
        if (_sound is { } sound)
        {
            order(sound);
        }
    }
}
