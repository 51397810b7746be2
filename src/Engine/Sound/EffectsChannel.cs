using Gatehouse.Engine.Waiting;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>Plays short sounds over each other.</summary>
public sealed class EffectsChannel(SoundFiles files, Speaker? speaker = null)
{
    private const int MostAtOnce = 8;

    // Made ahead, or the first tap on a button would be late.
    private readonly Dictionary<string, Effect> _effects =
        speaker is null ? [] : files.Effects.ToDictionary(name => name, name => new Effect(speaker.Load(() => files.MakeEffect(name))));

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

    private sealed class Effect(Task<Raylib_cs.Sound?> loading)
    {
        private readonly List<Raylib_cs.Sound> _copies = [];
        private int _next;

        public async Task Play(float volume)
        {
            if (await loading is not { } sound)
            {
                return;
            }

            if (_copies.Count < MostAtOnce)
            {
                _copies.Add(_copies.Count == 0 ? sound : Raylib.LoadSoundAlias(sound));
            }

            var copy = _copies[_next++ % _copies.Count];
            Raylib.SetSoundVolume(copy, volume);
            Raylib.PlaySound(copy);
        }
    }
}
