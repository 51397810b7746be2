using System.Diagnostics.CodeAnalysis;

namespace Gatehouse.Engine.Scenes;

/// <summary>A destroyed object counts as absent everywhere. These two ask and answer so.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? target) => target is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? target) => target is { IsDestroyed: false };

    public static SceneObject? OrNone(this SceneObject? target) => target.Exists() ? target : null;

    public static T? OrNone<T>(this T? target)
        where T : Component => target.Exists() ? target : null;
}
