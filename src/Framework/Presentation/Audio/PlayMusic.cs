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
    private MusicService MusicService { get; set; } = null!;

    protected override void OnStart()
    {
        if (UseCustomSong)
        {
            MusicService.PlayMusicOneShot(Song);
        }
        else
        {
            MusicService.PlayMusic();
        }
    }
}
