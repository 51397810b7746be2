namespace Gatehouse.Framework.Startup;

/// <summary>One entry of the kernel's table of scenes.</summary>
public sealed record SceneModel
{
    public enum SceneLoadType
    {
        /// <summary>At once, in place of the loaded scenes.</summary>
        SYNC,

        /// <summary>At once, beside the loaded scenes.</summary>
        ADDITIVE_SYNC,

        /// <summary>Over several frames, in place of the loaded scenes.</summary>
        ASYNC,

        /// <summary>Over several frames, beside the loaded scenes.</summary>
        ADDITIVE_ASYNC,
    }

    public string SceneName { get; init; } = "";

    public int Id { get; init; }

    /// <summary>The object that carries the scene's <c>SceneController</c>. A secondary scene has none.</summary>
    public string SceneControllerName { get; init; } = "";

    public SceneLoadType LoadType { get; init; } = SceneLoadType.ASYNC;

    public bool IsAsync => LoadType is SceneLoadType.ASYNC or SceneLoadType.ADDITIVE_ASYNC;

    public bool IsAdditive => LoadType is SceneLoadType.ADDITIVE_SYNC or SceneLoadType.ADDITIVE_ASYNC;
}
