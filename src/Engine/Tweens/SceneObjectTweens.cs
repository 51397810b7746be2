/*
 * Makes tweens of a scene object's position, rotation and scale through Tween.To. The object is
 * their target, so they end when it is destroyed, and they play without a further call.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Tweens;

/// <summary>The tweens of a scene object's place.</summary>
public static class SceneObjectTweens
{
    /// <summary>Moves to a place below the parent.</summary>
    public static ValueTween MoveTo(this SceneObject target, Vector3 position, float seconds) =>
        Tween.To(target, moved => moved.Position, (moved, now) => moved.Position = now, position, seconds);

    public static ValueTween TurnTo(this SceneObject target, Quaternion rotation, float seconds) =>
        Tween.To(target, turned => turned.Rotation, (turned, now) => turned.Rotation = now, rotation, seconds);

    public static ValueTween ScaleTo(this SceneObject target, Vector3 scale, float seconds) =>
        Tween.To(target, scaled => scaled.Scale, (scaled, now) => scaled.Scale = now, scale, seconds);

    /// <summary>
    /// One number serves all three axes: 2 becomes (2, 2, 2) for the overload above.
    /// </summary>
    public static ValueTween ScaleTo(this SceneObject target, float scale, float seconds) =>
        target.ScaleTo(new Vector3(scale), seconds);
}
