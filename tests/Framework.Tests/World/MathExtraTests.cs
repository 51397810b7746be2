/*
 * Pins down the geometry and small formulas of MathExtra with values that can be worked out by
 * hand. Many cases sit on an edge, such as a tie, an empty list or a target out of reach, because
 * callers depend on what happens there.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Framework.World;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class MathExtraTests
{
    private static readonly Vector2[] Square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    [Theory]
    [InlineData(350, 10, 370)]
    [InlineData(10, 350, -10)]
    [InlineData(0, 180, 180)]
    public void An_angle_is_written_nearest_to_the_current_one(float current, float target, float expected) =>
        Assert.Equal(expected, MathExtra.ClosestAngle(current, target));

    [Theory]
    [InlineData(1000, 1000, 10, 10)]
    [InlineData(1200, 1000, 5, 15)]
    [InlineData(1000, 1200, 15, 5)]
    public void Rating_points_at_stake_are_twenty(int own, int other, int win, int lose) =>
        Assert.Equal((win, lose), MathExtra.EloCalculator(own, other));

    [Fact]
    public void Jumps_and_throws_reach_their_targets()
    {
        var end = new Vector3(10, 2, 0);
        // Halfway, the straight line is at height 1. The full curve adds its whole height of 3
        // there, the half curve a quarter of it, 0.75.
        Assert.Equal(new Vector3(5, 4, 0), MathExtra.Parabola(Vector3.Zero, end, 3, 0.5f));
        Assert.Equal(new Vector3(5, 1.75f, 0), MathExtra.SemiParabola(Vector3.Zero, end, 3, 0.5f));

        var angle = float.DegreesToRadians(MathExtra.BallisticPath(Vector3.Zero, end, 15));
        // Checks the angle by flying it: the time to cover 10 units sideways, put into the fall
        // under 9.81, must give the target's height of 2.
        var time = 10 / (15 * MathF.Cos(angle));
        Assert.Equal(2, (15 * MathF.Sin(angle) * time) - (9.81f / 2 * time * time), 0.001f);
        // At this speed a target a hundred times as far cannot be reached, and the answer is 0.
        Assert.Equal(0, MathExtra.BallisticPath(Vector3.Zero, end * 100, 15));
    }

    [Fact]
    public void A_ray_meets_a_level_plane_at_its_height()
    {
        var ray = new Ray(new Vector3(0, 10, 0), Vector3.Normalize(new Vector3(1, -1, 0)));
        Assert.Equal(new Vector3(10, 0, 0), MathExtra.GetPointInPlane(ray, new Plane(Vector3.UnitY, 0)));
        // A plane stores its height with the sign reversed, so -4 lies at height 4. The ray falls
        // at 45 degrees and has gone 6 sideways when it has dropped 6.
        Assert.Equal(new Vector3(6, 4, 0), MathExtra.GetPointInPlane(ray, new Plane(Vector3.UnitY, -4)));
    }

    [Fact]
    public void Polygons_have_their_middle_and_inside_whichever_way_they_are_listed()
    {
        Assert.Equal(new Vector2(0.5f), MathExtra.GetCentroid(Square));
        Assert.Equal(new Vector2(0.5f), MathExtra.GetCentroid([.. Square.Reverse()]));
        Assert.Equal(Vector2.Zero, MathExtra.GetCentroid([]));
        // Points on the lower and left edges count as inside, those on the upper and right edges
        // as outside, so neighbouring squares do not both claim a shared edge.
        Vector2[] points = [new(0.5f, 0), new(0, 0.5f), new(0.5f, 1), new(1, 0.5f)];
        Assert.Equal([true, true, false, false], points.Select(point => MathExtra.PolyContainsPoint(Square, point)));
    }

    [Fact]
    public void Lines_meet_unless_they_are_parallel_or_pass_each_other()
    {
        // Lines are given by a point and a direction and run both ways: this one is met 5 units
        // behind its starting point.
        Assert.True(MathExtra.LineToLineIntersection(Vector3.Zero, Vector3.UnitX, new Vector3(3, 5, 0), Vector3.UnitY, out var point));
        Assert.Equal(new Vector3(3, 0, 0), point);
        Assert.False(MathExtra.LineToLineIntersection(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitX, out _));
        // These are not parallel but pass each other at a distance of 1, and the point is then
        // zero.
        Assert.False(MathExtra.LineToLineIntersection(Vector3.Zero, Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY, out point));
        Assert.Equal(Vector3.Zero, point);
    }

    [Fact]
    public void Small_formulas_keep_their_rounding_and_ends()
    {
        var start = new DateTime(2026, 1, 1);
        Assert.Equal(0.25f, MathExtra.GetTimeLeftPercentage(start, start.AddHours(4), start.AddHours(3)));
        Assert.Equal(1, MathExtra.GetTimeLapsedPercentage(start, start.AddHours(4), start.AddHours(5)));
        // 1.239 gives 10000 - 123, the rest of 123.9 being dropped. The base of 1 is taken off
        // first, which leaves 0.239 and so 10000 - 23.
        Assert.Equal((9877, 9977), (MathExtra.GetSortingOrder(1.239f), MathExtra.GetSortingOrderBase(Vector3.UnitY * 1.239f, 1)));
        // The nearest point of an endless line would be at X = 5; the result stops at the
        // segment's end.
        Assert.Equal(Vector3.UnitX, MathExtra.ClosestPointOnLine(Vector3.Zero, Vector3.UnitX, new Vector3(5, 5, 0)));
    }
}
