/*
 * Picks the mixing function once for each T, by matching default(T) against the known types; the
 * cast then restores the exact delegate type.
 */
using System.Numerics;

namespace Gatehouse.Engine.Tweens;

/// <summary>Knows what lies between two values of a kind.</summary>
internal static class Between<T>
{
    public static readonly Func<T, T, float, T> Mix = (Func<T, T, float, T>)Find();

    /// <summary>
    /// Classes and nullable types have null as default and match nothing, so Mix fails with a
    /// TypeInitializationException around this one.
    /// </summary>
    private static Delegate Find() => default(T) switch
    {
        float => (float a, float b, float way) => (a * (1f - way)) + (b * way),
        double => (double a, double b, float way) => (a * (1d - way)) + (b * way),
        Vector2 => (Func<Vector2, Vector2, float, Vector2>)Vector2.Lerp,
        Vector3 => (Func<Vector3, Vector3, float, Vector3>)Vector3.Lerp,
        Quaternion => (Func<Quaternion, Quaternion, float, Quaternion>)Quaternion.Slerp,
        Color => (Func<Color, Color, float, Color>)Color.Lerp,
        _ => throw new NotSupportedException($"Nothing is known between two values of {typeof(T).Name}"),
    };
}
