using Gatehouse.Engine.Waiting;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>Plays short sounds over each other.</summary>
public sealed class EffectsChannel(SoundFiles files, IClock clock, Speaker? speaker = null)
{
    private const int MostAtOnce = 8;

    // Made ahead, or the first tap on a button would be late.
    private readonly Dictionary<string, Effect> _effects =
        speaker is null ? [] : files.Effects.ToDictionary(name => name, name => new Effect(name, files, speaker, clock));

    /// <summary>0 is as loud as the sounds were made, less is softer.</summary>
    public float Decibels { get; set; }

    /// <summary>Plays a sound of content/sounds/effects once. A name without a sound plays nothing.</summary>
    public void Play(string name)
    {
        if (_effects.TryGetValue(name, out var effect))
        {
            effect.Play(Speaker.Volume(Decibels)).Forget();
        }
    }

    private sealed class Effect
    {
        /// <summary>The same sound twice at one moment would only be louder.</summary>
        private const double ShortestPause = 0.03;

        private readonly List<Raylib_cs.Sound> _copies = [];
        private readonly Task<Raylib_cs.Sound?> _loading;
        private readonly IClock _clock;
        private float _unevenness;
        private int _next;
        private double _playedAt = double.NegativeInfinity;

        public Effect(string name, SoundFiles files, Speaker speaker, IClock clock)
        {
            _clock = clock;
            _loading = speaker.Load(() =>
            {
                var wave = files.MakeEffect(name);
                _unevenness = wave.Unevenness;
                return wave;
            });
        }

        public async Task Play(float volume)
        {
            if (await _loading is not { } sound || _clock.RealTime - _playedAt < ShortestPause)
            {
                return;
            }

            _playedAt = _clock.RealTime;
            if (_copies.Count < MostAtOnce)
            {
                _copies.Add(_copies.Count == 0 ? sound : Raylib.LoadSoundAlias(sound));
            }

            var copy = _copies[_next++ % _copies.Count];
            Raylib.SetSoundVolume(copy, volume);

            // The game's own chance would lead elsewhere on a machine without sound.
            Raylib.SetSoundPitch(copy, 1 + (_unevenness * ((2 * Random.Shared.NextSingle()) - 1)));
            Raylib.PlaySound(copy);
        }
    }
}
