namespace Gatehouse.Framework.Foundation.Kernels;

public sealed record KernelSettings
{
    public enum LANGUAGE_CODE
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

    public SceneModel[] scenes { get; init; } = [];

    /// <summary>The scene of the start. Its enter tasks run when the kernel has booted, not when it is entered.</summary>
    public int initialSceneId { get; init; }

    /// <summary>Seconds in the background after which the game starts anew.</summary>
    public float maxMinimizedDuration { get; init; } = 60;

    /// <summary>Seconds without a touch after which the inactivity tasks run.</summary>
    public float maxInactivityDuration { get; init; } = 60;

    /// <summary>A request that fails because the account is in use elsewhere then ends without a word to its caller.</summary>
    public bool BlockCallOnInvalidSession { get; init; } = true;

    public LANGUAGE_CODE forcedLanguage { get; init; }

    public SceneModel? GetSceneByName(string name) => Array.Find(scenes, scene => scene.sceneName == name);

    public SceneModel? GetSceneById(int id) => Array.Find(scenes, scene => scene.id == id);
}
