/*
 * Holds the audio lists, empty by default; without songs, MusicService.PlayNextSong returns at
 * once.
 */
namespace Gatehouse.Framework.Presentation.Audio;

public sealed record MusicSettings
{
    /// <summary>The playlist, in its order.</summary>
    public IReadOnlyList<string> Songs { get; init; } = [];
}

public sealed record SoundSettings
{
    public IReadOnlyList<string> Clips { get; init; } = [];
}
