using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>Starts the music with its object: the playlist, or one song of its own.</summary>
public sealed class PlayMusic : Component
{
    [Field]
    public bool UseCustomSong { get; set; }

    [Field]
    public string Song { get; set; } = "";

    [Inject]
    private readonly MusicService _musicService = null!;

    protected override void OnStart()
    {
        if (UseCustomSong)
        {
            _musicService.PlayMusicOneShot(Song);
        }
        else
        {
            _musicService.PlayMusic();
        }
    }
}
