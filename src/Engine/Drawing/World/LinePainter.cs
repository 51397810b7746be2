using System.Numerics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Draws the lines of developers over the world, equally thick near and far.</summary>
internal sealed class LinePainter(DebugLines lines, Cameras cameras) : IPictureLayer
{
    private const float Thickness = 2f;

    public int Order => 50;

    public void Draw()
    {
        if (lines.All.Count == 0 || cameras.Main is not { } camera)
        {
            return;
        }

        var view = camera.View;
        foreach (var (start, end, color) in lines.All)
        {
            if (InFront(start, end, view, camera.Near) is { } from && InFront(end, start, view, camera.Near) is { } to)
            {
                Raylib.DrawLineEx(OnWindow(from, view), OnWindow(to, view), Thickness, new Raylib_cs.Color(color.R, color.G, color.B, color.A));
            }
        }
    }

    /// <summary>The point itself, or where the way to the other one comes into view. None when neither is before the camera.</summary>
    private static Vector3? InFront(Vector3 point, Vector3 other, in View view, float near)
    {
        var (depth, otherDepth) = (Vector3.Dot(point - view.Position, view.Forward), Vector3.Dot(other - view.Position, view.Forward));
        return depth >= near ? point
            : otherDepth < near ? null
            : Vector3.Lerp(point, other, (near - depth) / (otherDepth - depth));
    }

    // The window's y goes down.
    private static Vector2 OnWindow(Vector3 point, in View view)
    {
        var place = view.ToScreen(point);
        return new Vector2(place.X, view.Screen.Y - place.Y);
    }
}
