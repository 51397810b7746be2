using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Sound;

namespace Gatehouse.Framework.Presentation.Audio;

public sealed class SoundService(SoundSettings settings, EffectsChannel channel, Preferences preferences) : ISoundService
{
    public const string VolumeAttribute = "EffectsVolume";

    private readonly ChannelVolume _volume = new(preferences, VolumeAttribute, decibels => channel.Decibels = decibels);

    public bool IsMuted
    {
        get => _volume.IsMuted;
        set => _volume.IsMuted = value;
    }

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
