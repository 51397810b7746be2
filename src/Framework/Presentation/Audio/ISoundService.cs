namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Plays short sounds by their name.</summary>
public interface ISoundService
{
    /// <summary>The player's own choice; it outlives the program.</summary>
    bool IsMuted { get; set; }

    /// <summary>From 0 to 1. It stays at 0 while the sounds are muted.</summary>
    float Volume { get; set; }

    void PlaySound(string soundName);
}
