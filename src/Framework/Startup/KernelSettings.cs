using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Startup;

public sealed record KernelSettings
{
    public SceneModel[] Scenes { get; init; } = [];

    /// <summary>The scene of the start. Its enter tasks run when the kernel has booted, not when it is entered.</summary>
    public int InitialSceneId { get; init; }

    /// <summary>Seconds in the background after which the game starts anew.</summary>
    public float MaxMinimizedDuration { get; init; } = 60;

    /// <summary>Seconds without a touch after which the inactivity tasks run.</summary>
    public float MaxInactivityDuration { get; init; } = 60;

    /// <inheritdoc cref="WebCallJsonEngine.BlockCallOnInvalidSession"/>
    public bool BlockCallOnInvalidSession { get; init; } = true;

    public LanguageCode ForcedLanguage { get; init; }

    public SceneModel? GetSceneByName(string name) => Array.Find(Scenes, scene => scene.SceneName == name);

    public SceneModel? GetSceneById(int id) => Array.Find(Scenes, scene => scene.Id == id);
}
