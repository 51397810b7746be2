using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.World;

/// <summary>Formulas of geometry and games.</summary>
public static class MathExtra
{
    private const float Gravity = 9.81f;
    private const float FullTurn = 360f;
    private const int SortingOrderAtGround = 10000;

    /// <summary>The degrees from the camera's right to the way between two points, negative downwards.</summary>
    public static float Angle2D(Camera camera, Vector3 from, Vector3 to) => Angle2D(camera, to - from);

    /// <summary>The degrees from the camera's right to a direction, negative downwards.</summary>
    public static float Angle2D(Camera camera, Vector3 direction)
    {
        var angle = Angles.Between(Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation), direction);
        return direction.Y < 0 ? -angle : angle;
    }

    /// <summary>The point right before one camera that covers what another camera sees at a place.</summary>
    public static Vector3 CameraPos2Camera(Camera cameraFrom, Vector3 position, Camera cameraTo)
    {
        var screen = cameraFrom.View.ToScreen(position);
        return cameraTo.View.RayThroughScreen(new Vector2(screen.X, screen.Y)).Origin;
    }

    /// <summary>A point on a jump that rises so high above the straight way in its middle.</summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float time) =>
        SemiParabola(start, end, height * 4f, time);

    /// <summary>A point on a jump that rises a quarter of the height above the straight way.</summary>
    public static Vector3 SemiParabola(Vector3 start, Vector3 end, float height, float time) =>
        start + ((end - start) * time) + (Vector3.UnitY * (height * time * (1f - time)));

    /// <summary>The degrees at which something thrown at this speed comes down on the target, the steeper of two ways; 0 when it is out of reach.</summary>
    public static float BallisticPath(Vector3 start, Vector3 end, float speed)
    {
        var way = end - start;
        var distance = new Vector2(way.X, way.Z).Length();
        var square = speed * speed;
        var rest = (square * square) - (Gravity * ((Gravity * distance * distance) + (2f * way.Y * square)));
        if (rest < 0)
        {
            Log.Info("No Solution");
            return 0f;
        }

        return float.RadiansToDegrees(MathF.Atan((square + MathF.Sqrt(rest)) / (distance * Gravity)));
    }

    /// <summary>How much of a period is still to come, from 0 to 1.</summary>
    public static float GetTimeLeftPercentage(DateTime startDate, DateTime endDate, DateTime currentDate) =>
        Share(endDate - currentDate, endDate - startDate);

    /// <summary>How much of a period is over, from 0 to 1.</summary>
    public static float GetTimeLapsedPercentage(DateTime startDate, DateTime endDate, DateTime currentDate) =>
        Share(currentDate - startDate, endDate - startDate);

    /// <summary>The point between a and b that lies nearest to the given one.</summary>
    public static Vector3 ClosestPointOnLine(Vector3 a, Vector3 b, Vector3 point)
    {
        var way = b - a;
        return way == Vector3.Zero ? a : a + (way * Math.Clamp(Vector3.Dot(way, point - a) / way.LengthSquared(), 0f, 1f));
    }

    /// <summary>What stands lower is drawn later: the order of something whose foot is so far below its position.</summary>
    public static int GetSortingOrderBase(Vector3 position, float heightSprite) => GetSortingOrder(position.Y - heightSprite);

    public static int GetSortingOrder(float positionY) => SortingOrderAtGround - (int)(positionY * 100f);

    /// <summary>The same angle as the target, written so that it lies nearest to the current one.</summary>
    public static float ClosestAngle(float current, float target)
    {
        var distance = MathF.Abs(current - target);
        return MathF.Abs(target - FullTurn - current) < distance ? target - FullTurn
            : MathF.Abs(target + FullTurn - current) < distance ? target + FullTurn
            : target;
    }

    /// <summary>The rating points that the local player can win or lose against an opponent.</summary>
    public static (int Win, int Lose) EloCalculator(int localPlayerElo, int opponentElo)
    {
        const int AtStake = 20;
        var chance = 1f / (MathF.Pow(10f, (opponentElo - localPlayerElo) / 400f) + 1f);
        var (win, lose) = ((int)((1f - chance) * AtStake), (int)(chance * AtStake));
        return win + lose >= AtStake ? (win, lose)
            : opponentElo < localPlayerElo ? (win + 1, lose)
            : (win, lose + 1);
    }

    /// <summary>Where the ray goes through the height of a level plane.</summary>
    public static Vector3 GetPointInPlane(Ray ray, Plane plane)
    {
        var height = -plane.Normal.Y * plane.D;
        return ray.Origin - (ray.Direction / ray.Direction.Y * (ray.Origin.Y - height));
    }

    /// <summary>Where the camera sees the plane at a point of the screen.</summary>
    public static Vector3 GetPointInPlane(Camera camera, Vector2 point, Plane plane) =>
        GetPointInPlane(camera.View.RayThroughScreen(point), plane);

    /// <summary>The middle of a polygon's area, or zero when it has none.</summary>
    public static Vector2 GetCentroid(IReadOnlyList<Vector2> poly)
    {
        var (area, center) = (0f, Vector2.Zero);
        for (var i = 0; i < poly.Count; i++)
        {
            var (corner, before) = (poly[i], poly[(i + poly.Count - 1) % poly.Count]);
            var cross = (corner.X * before.Y) - (before.X * corner.Y);
            area += cross;
            center += cross * (corner + before);
        }

        return MathF.Abs(area) < 1e-7f ? Vector2.Zero : center / (3f * area);
    }

    public static bool PolyContainsPoint(IReadOnlyList<Vector2> polyPoints, Vector2 p)
    {
        var isInside = false;
        for (var i = 0; i < polyPoints.Count; i++)
        {
            var (corner, before) = (polyPoints[i], polyPoints[(i + polyPoints.Count - 1) % polyPoints.Count]);
            if (p.Y >= corner.Y != p.Y >= before.Y
                && p.X < ((before.X - corner.X) * (p.Y - corner.Y) / (before.Y - corner.Y)) + corner.X)
            {
                isInside = !isInside;
            }
        }

        return isInside;
    }

    /// <summary>Where two lines in space meet. Parallel ones, and those that pass each other, do not.</summary>
    public static bool LineToLineIntersection(
        Vector3 pointA, Vector3 directionA, Vector3 pointB, Vector3 directionB, out Vector3 intersectionPoint)
    {
        const float Least = 0.0001f;
        var between = pointB - pointA;
        var normal = Vector3.Cross(directionA, directionB);
        if (MathF.Abs(Vector3.Dot(between, normal)) >= Least || normal.LengthSquared() <= Least)
        {
            intersectionPoint = Vector3.Zero;
            return false;
        }

        var along = Vector3.Dot(Vector3.Cross(between, directionB), normal) / normal.LengthSquared();
        intersectionPoint = pointA + (directionA * along);
        return true;
    }

    private static float Share(TimeSpan part, TimeSpan whole) => Math.Clamp((float)part.Ticks / whole.Ticks, 0f, 1f);
}
