using System.Diagnostics;
using Gatehouse.Engine.Waiting;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>Plays short sounds over each other.</summary>
public sealed class EffectsChannel(SoundFiles files, Speaker? speaker = null)
{
    private const int MostAtOnce = 8;

    // Made ahead, or the first tap on a button would be late.
    private readonly Dictionary<string, Effect> _effects =
        speaker is null ? [] : files.Effects.ToDictionary(
            name => name,
            name => new Effect(speaker.Load(() => files.MakeEffect(name)), new(() => files.UnevennessOf(name))));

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

    private sealed class Effect(Task<Raylib_cs.Sound?> loading, Lazy<float> unevenness)
    {
        /// <summary>The same sound twice at one moment would only be louder.</summary>
        private static readonly TimeSpan ShortestPause = TimeSpan.FromSeconds(0.03);

        private readonly List<Raylib_cs.Sound> _copies = [];
        private int _next;
        private long _playedAt;

        public async Task Play(float volume)
        {
            if (await loading is not { } sound || Stopwatch.GetElapsedTime(_playedAt) < ShortestPause)
            {
                return;
            }

            _playedAt = Stopwatch.GetTimestamp();

            if (_copies.Count < MostAtOnce)
            {
                _copies.Add(_copies.Count == 0 ? sound : Raylib.LoadSoundAlias(sound));
            }

            var copy = _copies[_next++ % _copies.Count];
            Raylib.SetSoundVolume(copy, volume);
            Raylib.SetSoundPitch(copy, 1 + (unevenness.Value * ((2 * Random.Shared.NextSingle()) - 1)));
            Raylib.PlaySound(copy);
        }
    }
}
