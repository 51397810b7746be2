namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Plays the game's songs one after the other, and single ones between them.</summary>
public interface IMusicService
{
    /// <summary>The player's own choice; it outlives the program.</summary>
    bool IsMuted { get; set; }

    /// <summary>From 0 to 1. It stays at 0 while the music is muted.</summary>
    float Volume { get; set; }

    void PlayMusic();

    void PlayMusicOneShot(string song);

    void PauseMusic();

    void ResumeMusic();

    void StopMusic();

    /// <summary>Starts the next song when the last one has ended.</summary>
    void Tick(float deltaTime);
}
