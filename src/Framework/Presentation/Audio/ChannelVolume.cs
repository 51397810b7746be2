/*
 * Turns a volume into decibels for the callback it is given, and keeps only the mute choice in the
 * preferences, as 0 or 1 under the key.
 */
using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>The volume of one channel, with the player's choice to mute it.</summary>
internal sealed class ChannelVolume
{
    /// <summary>
    /// Keeps the logarithm finite at volume 0.
    /// </summary>
    private const float Faintest = 0.001f;
    private const float On = 1f;

    private readonly Preferences _preferences;
    private readonly string _key;
    private readonly Action<float> _setDecibels;
    private float _value;

    public ChannelVolume(Preferences preferences, string key, Action<float> setDecibels)
    {
        (_preferences, _key, _setDecibels) = (preferences, key, setDecibels);
        Value = Saved;
    }

    public bool IsMuted
    {
        get => Saved <= 0;
        set
        {
            // Stored first, since the Value setter reads IsMuted from the preferences. Unmuting
            // therefore returns to 1, not to the earlier volume.
            _preferences.Set(_key, value ? 0f : On);
            Value = Saved;
        }
    }

    public float Value
    {
        get => _value;
        set
        {
            _value = IsMuted ? 0 : value;
            _setDecibels(20 * MathF.Log(Faintest + ((1 - Faintest) * Math.Clamp(_value, 0, 1))));
        }
    }

    private float Saved => _preferences.GetFloat(_key, On);
}
