using System.Numerics;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Paths;

/// <summary>The free ground, cut into strips that a search can walk through.</summary>
/// <remarks>
/// A line sweeps over the ground from its lowest z up. Between two corners of blocks nothing changes,
/// so a strip grows until one of its sides ends. Everything is built anew at each change: it takes less than a millisecond.
/// </remarks>
internal sealed class GroundMap
{
    /// <summary>Where strips share less of a line than this, nobody passes.</summary>
    public const float NarrowestPassage = 0.01f;

    private const int Rows = 256;

    private readonly List<Strip> _strips = [];
    private readonly List<Passage> _passages = [];
    private readonly List<float> _lines = [];
    private readonly List<int> _near = [];
    private readonly List<Stretch> _ground = [];
    private readonly List<Stretch> _blocked = [];
    private readonly List<Stretch> _free = [];
    private List<int> _before = [];
    private List<int> _now = [];
    private readonly List<int> _ended = [];
    private readonly List<int> _begun = [];
    private readonly int[] _rowStarts = new int[Rows + 1];
    private readonly List<int> _inRows = [];
    private float _low;
    private float _rowHeight = 1f;

    public ReadOnlySpan<Strip> Strips => CollectionsMarshal.AsSpan(_strips);

    /// <summary>What <see cref="Strip.FirstAbove"/> and <see cref="Strip.FirstBelow"/> count in.</summary>
    public ReadOnlySpan<Passage> Passages => CollectionsMarshal.AsSpan(_passages);

    /// <summary>The ends of passages are numbered from 0 up to this.</summary>
    public int CornerCount => _passages.Count * 2;

    public void Rebuild(List<GroundShape> ground, List<GroundShape> blocks)
    {
        _strips.Clear();
        _passages.Clear();
        _before.Clear();
        FindLines(ground, blocks);
        blocks.Sort((one, other) => one.Low.Y.CompareTo(other.Low.Y));
        var shapes = CollectionsMarshal.AsSpan(blocks);
        _near.Clear();
        var next = 0;
        for (var i = 0; i + 1 < _lines.Count; i++)
        {
            var (low, high) = (_lines[i], _lines[i + 1]);
            var middle = (low + high) / 2f;
            for (; next < shapes.Length && shapes[next].Low.Y <= low; next++)
            {
                _near.Add(next);
            }

            _ground.Clear();
            foreach (ref readonly var part in CollectionsMarshal.AsSpan(ground))
            {
                if (part.Low.Y <= low && part.High.Y > low)
                {
                    AddSorted(_ground, new Stretch(part.Left(middle), part.Right(middle), middle));
                }
            }

            _blocked.Clear();
            for (var near = _near.Count - 1; near >= 0; near--)
            {
                ref readonly var block = ref shapes[_near[near]];
                if (block.High.Y > low)
                {
                    AddSorted(_blocked, new Stretch(block.Left(middle), block.Right(middle), middle));
                }
                else
                {
                    _near[near] = _near[^1];
                    _near.RemoveAt(_near.Count - 1);
                }
            }

            FindFree(middle);
            Advance(low);
        }

        _free.Clear();
        if (_lines.Count > 0)
        {
            Advance(_lines[^1]);
        }

        FindIslands();
        FillRows();
    }

    /// <summary>The strip under the point, or -1 where people can't stand.</summary>
    public int Find(Vector2 point)
    {
        var row = (int)((point.Y - _low) / _rowHeight);
        if (row is < 0 or >= Rows)
        {
            return -1;
        }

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

    /// <summary>The strip that lies nearest to the point, on one island or on any.</summary>
    public int FindNearest(Vector2 point, int? island, out Vector2 nearest)
    {
        var (found, distance) = (-1, float.PositiveInfinity);
        nearest = point;
        var strips = Strips;
        for (var i = 0; i < strips.Length; i++)
        {
            ref readonly var strip = ref strips[i];
            if ((island is not null && strip.Island != island) || MathF.Max(strip.Low - point.Y, point.Y - strip.High) >= distance)
            {
                continue;
            }

            var candidate = strip.Nearest(point);
            var away = Vector2.Distance(candidate, point);
            if (away < distance)
            {
                (found, distance, nearest) = (i, away, candidate);
            }
        }

        return found;
    }

    private static void AddSorted(List<Stretch> spans, Stretch span)
    {
        var place = spans.Count;
        while (place > 0 && spans[place - 1].From > span.From)
        {
            place--;
        }

        spans.Insert(place, span);
    }

    private void FindLines(List<GroundShape> ground, List<GroundShape> blocks)
    {
        _lines.Clear();
        AddLines(ground, ground, blocks);
        AddLines(blocks, ground, blocks);
        _lines.Sort();
        var kept = 0;
        foreach (var line in CollectionsMarshal.AsSpan(_lines))
        {
            if (kept == 0 || _lines[kept - 1] != line)
            {
                _lines[kept++] = line;
            }
        }

        _lines.RemoveRange(kept, _lines.Count - kept);
    }

    private void AddLines(List<GroundShape> shapes, params ReadOnlySpan<List<GroundShape>> crossed)
    {
        foreach (ref readonly var shape in CollectionsMarshal.AsSpan(shapes))
        {
            _lines.Add(shape.Low.Y);
            _lines.Add(shape.High.Y);
            if (!shape.IsSlanted)
            {
                continue;
            }

            shape.AddBends(_lines);
            foreach (var others in crossed)
            {
                foreach (ref readonly var other in CollectionsMarshal.AsSpan(others))
                {
                    shape.AddCrossings(other, _lines);
                }
            }
        }
    }

    /// <summary>What is left of the ground between the blocks.</summary>
    private void FindFree(float z)
    {
        _free.Clear();
        var block = 0;
        for (var i = 0; i < _ground.Count; i++)
        {
            var (left, right) = (_ground[i].Left, _ground[i].Right);
            var (from, to) = (_ground[i].From, _ground[i].To);
            for (; i + 1 < _ground.Count && _ground[i + 1].From <= to; i++)
            {
                if (_ground[i + 1].To > to)
                {
                    (right, to) = (_ground[i + 1].Right, _ground[i + 1].To);
                }
            }

            for (; block < _blocked.Count && _blocked[block].From < to; block++)
            {
                var blocked = _blocked[block];
                if (blocked.From > from)
                {
                    _free.Add(new Stretch(left, blocked.Left, z));
                }

                if (blocked.To > from)
                {
                    (left, from) = (blocked.Right, blocked.To);
                }
            }

            if (from < to)
            {
                _free.Add(new Stretch(left, right, z));
            }
        }
    }

    /// <summary>Lets the strips go on that have the same sides beyond the line, ends the others there, and begins new ones.</summary>
    private void Advance(float line)
    {
        _now.Clear();
        _begun.Clear();
        _ended.Clear();
        var old = 0;
        foreach (var free in _free)
        {
            var same = old;
            while (same < _before.Count && (_strips[_before[same]].Left != free.Left || _strips[_before[same]].Right != free.Right))
            {
                same++;
            }

            if (same < _before.Count)
            {
                _ended.AddRange(CollectionsMarshal.AsSpan(_before)[old..same]);
                _now.Add(_before[same]);
                old = same + 1;
                continue;
            }

            _begun.Add(_strips.Count);
            _now.Add(_strips.Count);
            _strips.Add(new Strip
            {
                Low = line,
                Left = free.Left,
                Right = free.Right,
                LowLeft = (float)free.Left.At(line),
                LowRight = (float)free.Right.At(line),
            });
        }

        _ended.AddRange(CollectionsMarshal.AsSpan(_before)[old..]);
        (_before, _now) = (_now, _before);
        Link(line);
    }

    private void Link(float line)
    {
        var strips = CollectionsMarshal.AsSpan(_strips);
        foreach (var below in _ended)
        {
            ref var strip = ref strips[below];
            strip.High = line;
            strip.HighLeft = (float)strip.Left.At(line);
            strip.HighRight = (float)strip.Right.At(line);
            strip.FirstAbove = _passages.Count;
            foreach (var above in _begun)
            {
                var left = MathF.Max(strip.HighLeft, strips[above].LowLeft);
                var right = MathF.Min(strip.HighRight, strips[above].LowRight);
                if (right - left >= NarrowestPassage)
                {
                    _passages.Add(new Passage(above, left, right, _passages.Count * 2));
                }
            }

            strip.EndAbove = _passages.Count;
        }

        foreach (var above in _begun)
        {
            ref var strip = ref strips[above];
            strip.FirstBelow = _passages.Count;
            foreach (var below in _ended)
            {
                foreach (var passage in Passages[strips[below].FirstAbove..strips[below].EndAbove])
                {
                    if (passage.Strip == above)
                    {
                        _passages.Add(passage with { Strip = below });
                    }
                }
            }

            strip.EndBelow = _passages.Count;
        }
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
            _near.Clear();
            _near.Add(i);
            while (_near.Count > 0)
            {
                var strip = strips[_near[^1]];
                _near.RemoveAt(_near.Count - 1);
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
                _near.Add(_passages[i].Strip);
            }
        }
    }

    /// <summary>Lists the strips of each row of the ground, so that the one under a point is found at once.</summary>
    private void FillRows()
    {
        _inRows.Clear();
        _low = _lines.Count > 0 ? _lines[0] : 0f;
        _rowHeight = _lines.Count > 0 ? MathF.Max((_lines[^1] - _low) / Rows, 1f / 64f) : 1f;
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

    private readonly record struct Stretch(GroundSide Left, GroundSide Right, float From, float To)
    {
        public Stretch(GroundSide left, GroundSide right, float z)
            : this(left, right, (float)left.At(z), (float)right.At(z))
        {
        }
    }
}
