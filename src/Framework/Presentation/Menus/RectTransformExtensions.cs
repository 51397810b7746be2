/*
 * Turns insets into a rectangle's anchor offsets, changing one component and keeping the other.
 */
using Gatehouse.Engine.Interface;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Sets how far each side of a rectangle lies inside its anchors.</summary>
public static class RectTransformExtensions
{
    public static void SetLeft(this Rectangle rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };

    /// <summary>
    /// The maximum offset points outward, so an inset of 10 is stored as -10; top does the same.
    /// </summary>
    public static void SetRight(this Rectangle rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };

    public static void SetTop(this Rectangle rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };

    public static void SetBottom(this Rectangle rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };
}
