/*
 * Turns overlapping ground and block shapes into strips with straight sides, and lists the
 * passages that join them. Run collects each z where a side can start, end, bend or cross, then
 * handles the bands between neighbouring lines from low to high. For each band, FindStretches cuts
 * the shapes, FindFree subtracts the blocked parts, and Advance compares the result with the
 * strips still open; Link then joins what ended at the line to what began there. The steps hand
 * over through the list fields, so their order matters, and the results go into the two lists
 * given to the constructor.
 */
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Paths;

/// <summary>Cuts free ground into strips.</summary>
/// <remarks>
/// A line sweeps over the ground from its lowest z up. Between two corners of blocks nothing changes,
/// so a strip grows until one of its sides ends.
/// </remarks>
internal sealed class GroundSweep(List<Strip> strips, List<Passage> passages)
{
    /// <summary>Where strips share less of a line than this, nobody passes.</summary>
    private const float NarrowestPassage = 0.01f;

    private readonly List<float> _lines = [];
    /// <summary>
    /// Indices into the sorted blocks that the sweep has reached and not yet dropped as ended.
    /// </summary>
    private readonly List<int> _near = [];
    private readonly List<Stretch> _ground = [];
    private readonly List<Stretch> _blocked = [];
    private readonly List<Stretch> _free = [];
    private readonly List<int> _ended = [];
    private readonly List<int> _begun = [];
    /// <summary>
    /// Indices of the strips still open below the line, from left to right.
    /// </summary>
    private List<int> _before = [];
    private List<int> _now = [];

    /// <summary>
    /// Needs at least one ground shape, because the last line is read without a check. The caller's
    /// list of blocks is left sorted by lowest z.
    /// </summary>
    public void Run(List<GroundShape> ground, List<GroundShape> blocks)
    {
        strips.Clear();
        passages.Clear();
        _before.Clear();
        _near.Clear();
        FindLines(ground, blocks);
        blocks.Sort((one, other) => one.Low.Y.CompareTo(other.Low.Y));
        var next = 0;
        for (var i = 0; i + 1 < _lines.Count; i++)
        {
            var line = _lines[i];
            for (; next < blocks.Count && blocks[next].Low.Y <= line; next++)
            {
                _near.Add(next);
            }

            // Sides are measured halfway between the lines. On a line itself they may meet or
            // bend, which would leave their order and the valid half of a side unclear.
            FindStretches(ground, blocks, line, (line + _lines[i + 1]) / 2f);
            FindFree((line + _lines[i + 1]) / 2f);
            Advance(line);
        }

        // With nothing free beyond the last line, every open strip ends there and gets its upper
        // edge and passages.
        _free.Clear();
        Advance(_lines[^1]);
    }

    /// <summary>What lies on the ground between this line and the next, from left to right.</summary>
    private void FindStretches(List<GroundShape> ground, List<GroundShape> blocks, float line, float middle)
    {
        _ground.Clear();
        foreach (ref readonly var part in CollectionsMarshal.AsSpan(ground))
        {
            // Lowest and highest z are lines themselves, so a shape that passes this test covers
            // the whole band.
            if (part.Low.Y <= line && part.High.Y > line)
            {
                AddSorted(_ground, new Stretch(part.Left(middle), part.Right(middle), middle));
            }
        }

        _blocked.Clear();
        var shapes = CollectionsMarshal.AsSpan(blocks);
        for (var near = _near.Count - 1; near >= 0; near--)
        {
            ref readonly var block = ref shapes[_near[near]];
            if (block.High.Y > line)
            {
                AddSorted(_blocked, new Stretch(block.Left(middle), block.Right(middle), middle));
            }
            else
            {
                // The last index fills the gap. Going backwards, it has been looked at already, so
                // none is skipped.
                _near[near] = _near[^1];
                _near.RemoveAt(_near.Count - 1);
            }
        }
    }

    private static void AddSorted(List<Stretch> stretches, Stretch added)
    {
        var place = stretches.Count;
        while (place > 0 && stretches[place - 1].From > added.From)
        {
            place--;
        }

        stretches.Insert(place, added);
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
            // Exact comparison is enough, since corners and crossings are snapped to the same
            // grid.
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
            // Upright sides never cross each other, and a crossing with a slanted side is added
            // when the slanted shape has its turn.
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
        // The block reaching farthest right so far. It outlives one piece of ground, as it may
        // also cover the start of the next.
        var farthest = new Stretch(default, default, 0, float.NegativeInfinity);
        for (var i = 0; i < _ground.Count; i++)
        {
            var (left, right) = (_ground[i].Left, _ground[i].Right);
            var (from, to) = (_ground[i].From, _ground[i].To);
            // Ground that overlaps or touches is joined first, so a seam between two pieces makes
            // no border.
            for (; i + 1 < _ground.Count && _ground[i + 1].From <= to; i++)
            {
                if (_ground[i + 1].To > to)
                {
                    (right, to) = (_ground[i + 1].Right, _ground[i + 1].To);
                }
            }

            if (farthest.To > from)
            {
                (left, from) = (farthest.Right, farthest.To);
            }

            // Both lists are sorted by their left end, so the block index only moves forward. With
            // ground 0 to 10 and blocks 2 to 4 and 3 to 6, this adds 0 to 2 and moves the start to
            // 4, then to 6; the rest, 6 to 10, is added after the loop.
            for (; block < _blocked.Count && _blocked[block].From < to; block++)
            {
                var blocked = _blocked[block];
                farthest = blocked.To > farthest.To ? blocked : farthest;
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
            // A strip goes on only if both sides are the same straight lines, not merely at the
            // same x here.
            while (same < _before.Count && (strips[_before[same]].Left != free.Left || strips[_before[same]].Right != free.Right))
            {
                same++;
            }

            if (same < _before.Count)
            {
                // Both lists run from left to right, so the open strips skipped before the match
                // can't match a later stretch and end here.
                _ended.AddRange(CollectionsMarshal.AsSpan(_before)[old..same]);
                _now.Add(_before[same]);
                old = same + 1;
                continue;
            }

            _begun.Add(strips.Count);
            _now.Add(strips.Count);
            strips.Add(new Strip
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
        // Must follow the additions: Link holds a span over the strips, which growing the list
        // would leave behind.
        Link(line);
    }

    private void Link(float line)
    {
        var all = CollectionsMarshal.AsSpan(strips);
        foreach (var below in _ended)
        {
            ref var strip = ref all[below];
            strip.High = line;
            strip.HighLeft = (float)strip.Left.At(line);
            strip.HighRight = (float)strip.Right.At(line);
            strip.FirstAbove = passages.Count;
            foreach (var above in _begun)
            {
                var left = MathF.Max(strip.HighLeft, all[above].LowLeft);
                var right = MathF.Min(strip.HighRight, all[above].LowRight);
                // A strip ending at 0 to 4 and one beginning at 3 to 7 share 3 to 4. Those that
                // only touch at a corner share 0 and stay apart.
                if (right - left >= NarrowestPassage)
                {
                    // Doubling the count reserves two corner numbers for each entry in the list.
                    passages.Add(new Passage(above, left, right, passages.Count * 2));
                }
            }

            strip.EndAbove = passages.Count;
        }

        // Ways down come after all ways up, because they are copied from them. A copy changes only
        // the strip it leads to, so both directions share the same corner numbers.
        foreach (var above in _begun)
        {
            ref var strip = ref all[above];
            strip.FirstBelow = passages.Count;
            foreach (var below in _ended)
            {
                foreach (var passage in CollectionsMarshal.AsSpan(passages)[all[below].FirstAbove..all[below].EndAbove])
                {
                    if (passage.Strip == above)
                    {
                        passages.Add(passage with { Strip = below });
                    }
                }
            }

            strip.EndBelow = passages.Count;
        }
    }

    private readonly record struct Stretch(GroundSide Left, GroundSide Right, float From, float To)
    {
        public Stretch(GroundSide left, GroundSide right, float z)
            : this(left, right, (float)left.At(z), (float)right.At(z))
        {
        }
    }
}
