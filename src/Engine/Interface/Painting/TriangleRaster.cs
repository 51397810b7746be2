using System.Numerics;
using System.Runtime.CompilerServices;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>Finds the nearest triangle at each pixel, without a graphics driver.</summary>
internal sealed class TriangleRaster
{
    private readonly int[] _seen;
    private readonly float[] _depths;

    public TriangleRaster(int width, int height)
    {
        (Width, Height) = (width, height);
        _seen = new int[width * height];
        _depths = new float[width * height];
        Array.Fill(_seen, -1);
        Array.Fill(_depths, float.PositiveInfinity);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The number of the triangle at each pixel, row by row, or -1.</summary>
    public ReadOnlySpan<int> Seen => _seen;

    public ReadOnlySpan<float> Depths => _depths;

    /// <summary>Corners are given in pixels, with their depth as z.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Draw(int triangle, Vector3 a, Vector3 b, Vector3 c)
    {
        var (toB, toC) = (b - a, c - a);
        var area = (toB.X * toC.Y) - (toB.Y * toC.X);
        if (MathF.Abs(area) < 1e-6f)
        {
            return;
        }

        // How much of b and c there is in a point, and how that changes with each pixel to the right.
        var (stepB, stepC) = (toC.Y / area, -toB.Y / area);
        var stepDepth = (stepB * toB.Z) + (stepC * toC.Z);
        var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        var (left, right) = (Math.Max(0, (int)min.X), Math.Min(Width - 1, (int)max.X));
        var (bottom, top) = (Math.Max(0, (int)min.Y), Math.Min(Height - 1, (int)max.Y));
        for (var y = bottom; y <= top; y++)
        {
            var (aside, up) = (left + 0.5f - a.X, y + 0.5f - a.Y);
            var (ofB, ofC) = (((aside * toC.Y) - (up * toC.X)) / area, ((up * toB.X) - (aside * toB.Y)) / area);

            // The pixels of this row in which there is some of each corner.
            var (first, last) = (0f, (float)(right - left));
            Cut(ofB, stepB, ref first, ref last);
            Cut(ofC, stepC, ref first, ref last);
            Cut(1f - ofB - ofC, -stepB - stepC, ref first, ref last);
            var (pixel, end) = ((y * Width) + left + (int)MathF.Ceiling(first), (y * Width) + left + (int)MathF.Floor(last));
            var depth = a.Z + (ofB * toB.Z) + (ofC * toC.Z) + (MathF.Ceiling(first) * stepDepth);
            for (; pixel <= end; pixel++, depth += stepDepth)
            {
                if (depth < _depths[pixel])
                {
                    (_depths[pixel], _seen[pixel]) = (depth, triangle);
                }
            }
        }
    }

    /// <summary>Narrows a row down to where a value that grows by a step with each pixel is not negative.</summary>
    private static void Cut(float value, float step, ref float first, ref float last)
    {
        if (step > 0f)
        {
            first = MathF.Max(first, -value / step);
        }
        else if (step < 0f)
        {
            last = MathF.Min(last, -value / step);
        }
        else if (value < 0f)
        {
            last = -1f;
        }
    }
}
