using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Sound;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Plays short sounds by their name.</summary>
public sealed class SoundService(SoundSettings settings, EffectsChannel channel, Preferences preferences)
{
    public const string VolumeAttribute = "EffectsVolume";

    private readonly ChannelVolume _volume = new(preferences, VolumeAttribute, decibels => channel.Decibels = decibels);

    /// <summary>The player's own choice; it outlives the program.</summary>
    public bool IsMuted
    {
        get => _volume.IsMuted;
        set => _volume.IsMuted = value;
    }

    /// <summary>From 0 to 1. It stays at 0 while the sounds are muted.</summary>
    public float Volume
    {
        get => _volume.Value;
        set => _volume.Value = value;
    }

    public void PlaySound(string soundName)
    {
        if (settings.Clips.Contains(soundName))
        {
            channel.Play(soundName);
        }
        else
        {
            Log.Error($"#Audio# No audio clip with name {soundName} found in sound settings. Ignoring play operation.");
        }
    }
}
