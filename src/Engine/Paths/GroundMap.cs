using System.Numerics;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Paths;

/// <summary>The free ground in strips that a search can walk through. It is built anew at each change, in less than a millisecond.</summary>
internal sealed class GroundMap
{
    private const int Rows = 256;

    /// <summary>How much farther ground on this side of a wall may be than ground behind it.</summary>
    private const float WallDetour = 3f;

    private readonly List<Strip> _strips = [];
    private readonly List<Passage> _passages = [];
    private readonly GroundSweep _sweep;
    private readonly int[] _rowStarts = new int[Rows + 1];
    private readonly List<int> _inRows = [];
    private readonly Stack<int> _reached = new();
    private float _low;
    private float _rowHeight = 1f;

    public GroundMap() => _sweep = new GroundSweep(_strips, _passages);

    public ReadOnlySpan<Strip> Strips => CollectionsMarshal.AsSpan(_strips);

    /// <summary>What <see cref="Strip.FirstAbove"/> and <see cref="Strip.FirstBelow"/> count in.</summary>
    public ReadOnlySpan<Passage> Passages => CollectionsMarshal.AsSpan(_passages);

    /// <summary>The ends of passages are numbered from 0 up to this.</summary>
    public int CornerCount => _passages.Count * 2;

    /// <summary>The middle lines of walls: nobody steps over them, however near the ground behind is.</summary>
    public List<WallLine> Walls { get; } = [];

    public void Rebuild(List<GroundShape> ground, List<GroundShape> blocks)
    {
        _sweep.Run(ground, blocks);
        FindIslands();
        FillRows(ground);
    }

    /// <summary>The strip under the point, or -1 where people can't stand.</summary>
    public int Find(Vector2 point)
    {
        var row = RowOf(point.Y);
        var strips = Strips;
        foreach (var strip in CollectionsMarshal.AsSpan(_inRows)[_rowStarts[row].._rowStarts[row + 1]])
        {
            if (strips[strip].Contains(point.X, point.Y))
            {
                return strip;
            }
        }

        return -1;
    }

    /// <summary>The strip that lies nearest to the point, on one island or on any. Ground on this side of a wall comes first.</summary>
    public int FindNearest(Vector2 point, int? island, out Vector2 nearest)
    {
        var (found, least) = (-1, float.PositiveInfinity);
        nearest = point;
        var strips = Strips;
        for (var i = 0; i < strips.Length; i++)
        {
            ref readonly var strip = ref strips[i];
            if (island is not null && strip.Island != island)
            {
                continue;
            }

            var candidate = strip.Nearest(point);
            var away = Vector2.Distance(candidate, point);
            if (away < least && CrossesWall(point, candidate))
            {
                away += WallDetour;
            }

            if (away < least)
            {
                (found, least, nearest) = (i, away, candidate);
            }
        }

        return found;
    }

    private bool CrossesWall(Vector2 from, Vector2 to)
    {
        foreach (ref readonly var wall in CollectionsMarshal.AsSpan(Walls))
        {
            if (wall.Crosses(from, to))
            {
                return true;
            }
        }

        return false;
    }

    private void FindIslands()
    {
        var strips = CollectionsMarshal.AsSpan(_strips);
        var islands = 0;
        for (var i = 0; i < strips.Length; i++)
        {
            if (strips[i].Island != 0)
            {
                continue;
            }

            strips[i].Island = ++islands;
            _reached.Push(i);
            while (_reached.TryPop(out var next))
            {
                ref readonly var strip = ref strips[next];
                Reach(strip.FirstAbove, strip.EndAbove, islands);
                Reach(strip.FirstBelow, strip.EndBelow, islands);
            }
        }
    }

    private void Reach(int first, int end, int island)
    {
        var strips = CollectionsMarshal.AsSpan(_strips);
        for (var i = first; i < end; i++)
        {
            if (strips[_passages[i].Strip].Island == 0)
            {
                strips[_passages[i].Strip].Island = island;
                _reached.Push(_passages[i].Strip);
            }
        }
    }

    /// <summary>Lists the strips of each row of the ground, so that the one under a point is found at once.</summary>
    private void FillRows(List<GroundShape> ground)
    {
        _inRows.Clear();
        _low = ground.Min(part => part.Low.Y);
        _rowHeight = MathF.Max(ground.Max(part => part.High.Y) - _low, 1f) / Rows;
        Array.Clear(_rowStarts);
        foreach (ref readonly var strip in Strips)
        {
            for (var row = RowOf(strip.Low); row <= RowOf(strip.High); row++)
            {
                _rowStarts[row]++;
            }
        }

        for (var row = 0; row < Rows; row++)
        {
            _rowStarts[row + 1] += _rowStarts[row];
        }

        CollectionsMarshal.SetCount(_inRows, _rowStarts[Rows]);
        for (var i = _strips.Count - 1; i >= 0; i--)
        {
            // Each number stands at the end of its row by now, and moves to its beginning while the row is filled.
            for (var row = RowOf(_strips[i].Low); row <= RowOf(_strips[i].High); row++)
            {
                _inRows[--_rowStarts[row]] = i;
            }
        }
    }

    private int RowOf(float z) => Math.Clamp((int)((z - _low) / _rowHeight), 0, Rows - 1);
}
