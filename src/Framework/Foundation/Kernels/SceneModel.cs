namespace Gatehouse.Framework.Foundation.Kernels;

/// <summary>One entry of the kernel's table of scenes.</summary>
public sealed record SceneModel
{
    public enum LOAD_TYPE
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

    public string sceneName { get; init; } = "";

    public int id { get; init; }

    /// <summary>The object that carries the scene's <see cref="SceneController"/>. A secondary scene has none.</summary>
    public string sceneControllerName { get; init; } = "";

    public LOAD_TYPE loadType { get; init; } = LOAD_TYPE.ASYNC;

    /// <summary>From 0 to 1 while the scene loads.</summary>
    public float loadProgress { get; set; }

    public bool isAsync => loadType is LOAD_TYPE.ASYNC or LOAD_TYPE.ADDITIVE_ASYNC;

    public bool isAdditive => loadType is LOAD_TYPE.ADDITIVE_SYNC or LOAD_TYPE.ADDITIVE_ASYNC;
}
