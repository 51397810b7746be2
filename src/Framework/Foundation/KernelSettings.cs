namespace Gatehouse.Framework.Foundation;

public sealed record KernelSettings
{
    public enum LanguageCode
    {
        /// <summary>The device's language.</summary>
        DISABLED,
        ES,
        EN,
        DE,
        PT,
        RU,
        IT,
        FR,
        ZH,
        ZH_TW,
        JA,
        KO,
    }

    public SceneModel[] Scenes { get; init; } = [];

    /// <summary>The scene of the start. Its enter tasks run when the kernel has booted, not when it is entered.</summary>
    public int InitialSceneId { get; init; }

    /// <summary>Seconds in the background after which the game starts anew.</summary>
    public float MaxMinimizedDuration { get; init; } = 60;

    /// <summary>Seconds without a touch after which the inactivity tasks run.</summary>
    public float MaxInactivityDuration { get; init; } = 60;

    /// <summary>A request that fails because the account is in use elsewhere then ends without a word to its caller.</summary>
    public bool BlockCallOnInvalidSession { get; init; } = true;

    public LanguageCode ForcedLanguage { get; init; }

    public SceneModel? GetSceneByName(string name) => Array.Find(Scenes, scene => scene.SceneName == name);

    public SceneModel? GetSceneById(int id) => Array.Find(Scenes, scene => scene.Id == id);
}
