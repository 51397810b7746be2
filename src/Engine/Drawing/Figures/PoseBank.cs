using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>Every pose of every clip, worked out once and kept by the graphics driver: a row for each moment.</summary>
internal sealed class PoseBank : IDisposable
{
    private const float RowsPerSecond = 20f;
    private const int LeastRows = 12;
    private const int VectorsPerLimb = 3;

    private readonly Dictionary<Clip, (int First, int Count)> _rows = new(ReferenceEqualityComparer.Instance);

    private readonly Vector4[] _vectors;
    private readonly int _width;

    public PoseBank(Skeleton skeleton, AnimationSet animations)
    {
        // The first row is the body at rest, for those who have no clip.
        var count = 1;
        foreach (var clip in animations.Clips.Values)
        {
            var rows = Math.Max(LeastRows, (int)MathF.Ceiling(clip.Seconds * RowsPerSecond));
            _rows.Add(clip, (count, rows));
            count += rows;
        }

        _width = skeleton.Count * VectorsPerLimb;
        _vectors = new Vector4[_width * count];
        Write(Enumerable.Repeat(Matrix4x4.Identity, skeleton.Count).ToArray(), _vectors);
        Parallel.ForEach(_rows, entry =>
        {
            var (clip, (first, rows)) = entry;
            var moves = new Matrix4x4[skeleton.Count];
            for (var row = 0; row < rows; row++)
            {
                skeleton.Pose(clip, clip.Seconds * row / RowsIn(clip, rows), moves);
                Write(moves, _vectors.AsSpan((first + row) * _width));
            }
        });

        Texture = Load(_vectors, _width, count);
    }

    public uint Texture { get; }

    /// <summary>The rows before and after a moment of a clip, and how far it lies between them.</summary>
    public (int Row, int Next, float Between) RowsAt(Clip? clip, float time)
    {
        if (clip is null || !_rows.TryGetValue(clip, out var rows))
        {
            return (0, 0, 0);
        }

        var place = time / clip.Seconds * RowsIn(clip, rows.Count);
        var row = Math.Min((int)place, rows.Count - 1);
        var next = row + 1 < rows.Count ? row + 1 : clip.End == ClipEnd.Loop ? 0 : row;
        return (rows.First + row, rows.First + next, place - row);
    }

    /// <summary>Where a limb is in a row, as three vectors.</summary>
    public ReadOnlySpan<Vector4> LimbAt(int row, int limb) => _vectors.AsSpan((row * _width) + (limb * VectorsPerLimb), VectorsPerLimb);

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    // A loop's last row leads back to the first, any other clip ends on it.
    private static int RowsIn(Clip clip, int rows) => clip.End == ClipEnd.Loop ? rows : rows - 1;

    private static void Write(ReadOnlySpan<Matrix4x4> moves, Span<Vector4> to)
    {
        for (var i = 0; i < moves.Length; i++)
        {
            ref readonly var m = ref moves[i];
            to[i * VectorsPerLimb] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            to[(i * VectorsPerLimb) + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            to[(i * VectorsPerLimb) + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
    }

    private static unsafe uint Load(Vector4[] vectors, int width, int height)
    {
        fixed (Vector4* first = vectors)
        {
            return Rlgl.LoadTexture(first, width, height, PixelFormat.UncompressedR32G32B32A32, 1);
        }
    }
}
