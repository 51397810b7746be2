using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>Finds the shortest way over free ground.</summary>
/// <remarks>
/// The search goes from strip to strip, not with single points but with the whole part of a line that can be seen
/// from the last bend. So the way is the shortest there is, and has a point only where it goes around a corner.
/// </remarks>
internal sealed class PathSearch(GroundMap map)
{
    private const int None = -1;
    private const float Tolerance = 0.001f;

    private readonly List<View> _views = [];
    private readonly PriorityQueue<int, float> _open = new();
    private Corner[] _corners = [];
    private int _start;
    private int _search;
    private Vector2 _target;

    /// <summary>Adds the bends of the shortest way and its end. Both points lie on one island, each in its strip.</summary>
    public void Find(Vector2 from, int fromStrip, Vector2 to, int toStrip, List<Vector2> way)
    {
        if (fromStrip != toStrip)
        {
            Begin(from, to);
            LookAround(fromStrip);
            AddBends(Search(toStrip), way);
        }

        way.Add(to);
    }

    private void Begin(Vector2 from, Vector2 to)
    {
        _views.Clear();
        _open.Clear();
        _start = map.CornerCount;
        if (_corners.Length <= _start)
        {
            _corners = new Corner[_start * 2];
        }

        _search++;
        _corners[_start] = new Corner { Search = _search, Point = from, Before = None };
        _target = to;
    }

    private void LookAround(int from)
    {
        ref readonly var strip = ref map.Strips[from];
        for (var i = strip.FirstAbove; i < strip.EndAbove; i++)
        {
            Start(map.Passages[i], true, strip.High);
        }

        for (var i = strip.FirstBelow; i < strip.EndBelow; i++)
        {
            Start(map.Passages[i], false, strip.Low);
        }
    }

    private void Start(in Passage passage, bool up, float line)
    {
        var root = _start;
        var from = _corners[root].Point;
        if (from.Y == line && (from.X < passage.Left || from.X > passage.Right))
        {
            // The start lies on the line itself: along it, then around the nearer end.
            var (corner, x) = from.X < passage.Left ? (passage.LeftCorner, passage.Left) : (passage.RightCorner, passage.Right);
            Bend(root, corner, new Vector2(x, line));
            root = corner;
        }

        Add(root, passage, float.NegativeInfinity, float.PositiveInfinity, up, line);
    }

    private int Search(int toStrip)
    {
        var seen = 0;
        while (true)
        {
            // A single view goes on at once, unless it sees the target: a shorter way may still be open.
            int next;
            if (_views.Count - seen == 1 && _views[seen].Strip != toStrip)
            {
                next = seen++;
            }
            else
            {
                for (; seen < _views.Count; seen++)
                {
                    _open.Enqueue(seen, _views[seen].Estimate);
                }

                if (!_open.TryDequeue(out next, out _))
                {
                    return _start;
                }
            }

            var view = _views[next];
            if (view.Strip == toStrip)
            {
                return LastBend(view);
            }

            if (view.Length <= _corners[view.Root].Length + Tolerance)
            {
                GoOn(view);
            }
        }
    }

    /// <summary>The corner from which the target is seen: the view's root, or one at the end of what it saw.</summary>
    private int LastBend(in View view)
    {
        var line = view.Up ? map.Strips[view.Strip].Low : map.Strips[view.Strip].High;
        var x = Crossing(_corners[view.Root].Point, _target, line);
        var (corner, bend) = x < view.Left - Tolerance ? (view.LeftCorner, view.Left)
            : x > view.Right + Tolerance ? (view.RightCorner, view.Right)
            : (None, x);
        if (corner == None)
        {
            return view.Root;
        }

        Bend(view.Root, corner, new Vector2(bend, line));
        return corner;
    }

    /// <summary>Looks through the seen part of the strip's first line to the other one, and around the corners at its ends.</summary>
    private void GoOn(in View view)
    {
        ref readonly var strip = ref map.Strips[view.Strip];
        var root = _corners[view.Root].Point;
        var (near, far) = view.Up ? (strip.Low, strip.High) : (strip.High, strip.Low);
        var (seenLeft, seenRight) = (float.NegativeInfinity, float.PositiveInfinity);
        if (root.Y != near)
        {
            var reach = (far - root.Y) / (near - root.Y);
            seenLeft = root.X + ((view.Left - root.X) * reach);
            seenRight = root.X + ((view.Right - root.X) * reach);
        }

        var above = map.Passages[strip.FirstAbove..strip.EndAbove];
        var below = map.Passages[strip.FirstBelow..strip.EndBelow];
        foreach (ref readonly var passage in view.Up ? above : below)
        {
            Add(view.Root, passage, seenLeft, seenRight, view.Up, far);
            if (passage.Left < seenLeft - Tolerance && Bend(view.Root, view.LeftCorner, new Vector2(view.Left, near)))
            {
                Add(view.LeftCorner, passage, float.NegativeInfinity, seenLeft, view.Up, far);
            }

            if (passage.Right > seenRight + Tolerance && Bend(view.Root, view.RightCorner, new Vector2(view.Right, near)))
            {
                Add(view.RightCorner, passage, seenRight, float.PositiveInfinity, view.Up, far);
            }
        }

        foreach (ref readonly var passage in view.Up ? below : above)
        {
            if (passage.Right <= view.Left && Bend(view.Root, view.LeftCorner, new Vector2(view.Left, near))
                && Bend(view.LeftCorner, passage.RightCorner, new Vector2(passage.Right, near)))
            {
                Add(passage.RightCorner, passage, float.NegativeInfinity, float.PositiveInfinity, !view.Up, near);
            }
            else if (passage.Left >= view.Right && Bend(view.Root, view.RightCorner, new Vector2(view.Right, near))
                && Bend(view.RightCorner, passage.LeftCorner, new Vector2(passage.Left, near)))
            {
                Add(passage.LeftCorner, passage, float.NegativeInfinity, float.PositiveInfinity, !view.Up, near);
            }
        }
    }

    /// <summary>Goes around a corner, unless there is none or a shorter way to it is known.</summary>
    private bool Bend(int root, int corner, Vector2 point)
    {
        if (corner == None)
        {
            return false;
        }

        ref var known = ref _corners[corner];
        ref readonly var before = ref _corners[root];
        var length = before.Length + Vector2.Distance(before.Point, point);
        if (known.Search == _search && known.Length < length + Tolerance)
        {
            return known.Length > length - Tolerance && known.Before == root;
        }

        known = new Corner { Search = _search, Point = point, Length = length, Before = root };
        return true;
    }

    /// <summary>Remembers what the root sees of a passage between two places.</summary>
    private void Add(int root, in Passage passage, float seenLeft, float seenRight, bool up, float line)
    {
        var (left, leftCorner) = seenLeft > passage.Left + Tolerance ? (seenLeft, None) : (passage.Left, passage.LeftCorner);
        var (right, rightCorner) = seenRight < passage.Right - Tolerance ? (seenRight, None) : (passage.Right, passage.RightCorner);
        if (right - left <= Tolerance)
        {
            return;
        }

        var view = new View
        {
            Root = root,
            Length = _corners[root].Length,
            Left = left,
            Right = right,
            LeftCorner = leftCorner,
            RightCorner = rightCorner,
            Strip = passage.Strip,
            Up = up,
        };
        view.Estimate = view.Length + Through(view, line);
        _views.Add(view);
    }

    /// <summary>The distance from the view's root through its part of the line to the target, as if nothing else stood in the way.</summary>
    private float Through(in View view, float line)
    {
        var root = _corners[view.Root].Point;
        var target = _target;
        if (view.Up ? target.Y < line : target.Y > line)
        {
            target.Y = (2f * line) - target.Y;
        }

        var x = Crossing(root, target, line);
        if (x >= view.Left && x <= view.Right)
        {
            return Vector2.Distance(root, target);
        }

        var through = new Vector2(Math.Clamp(x, view.Left, view.Right), line);
        return Vector2.Distance(root, through) + Vector2.Distance(through, target);
    }

    private static float Crossing(Vector2 root, Vector2 target, float line) =>
        root.Y == target.Y ? target.X : root.X + ((target.X - root.X) * (line - root.Y) / (target.Y - root.Y));

    private void AddBends(int last, List<Vector2> way)
    {
        var first = way.Count;
        for (var corner = last; corner != _start; corner = _corners[corner].Before)
        {
            way.Add(_corners[corner].Point);
        }

        way.Reverse(first, way.Count - first);
    }

    /// <summary>A place where ways bend, with the shortest way to it that this search knows.</summary>
    private struct Corner
    {
        public int Search;
        public int Before;
        public float Length;
        public Vector2 Point;
    }

    /// <summary>What can be seen from a corner of a strip's first line.</summary>
    private struct View
    {
        public int Root;
        public float Length;
        public float Estimate;
        public float Left;
        public float Right;
        public int LeftCorner;
        public int RightCorner;
        public int Strip;
        public bool Up;
    }
}
