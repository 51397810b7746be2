/*
 * Works out how long a list wants to be and where its parts go, one axis at a time. Measure adds
 * up what the parts want; Arrange then shares out the list's own Laid length and writes Slot and
 * Laid of the parts, with slots counted from the left and bottom edges. Width must be done before
 * height: rows that break are built from the laid widths of the list and its parts. Parts that are
 * Free are left out throughout. A changed setting only marks the layout and moves nothing by
 * itself.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// Row stands first and is therefore the direction of a list that was told none.
/// </summary>
public enum ListDirection
{
    /// <summary>From left to right.</summary>
    Row,

    /// <summary>From top to bottom.</summary>
    Column,

    /// <summary>Rows that break where the next part has no room.</summary>
    Wrap,
}

/// <summary>Sets the shown rectangles right below in a row, a column, or rows that break.</summary>
public sealed class ListLayout : InterfacePart
{
    /// <summary>
    /// End is the index in Rectangle.Inner just past the row's last part, free parts counted.
    /// BreakRows fills the list anew before Measure or ArrangeRows reads it.
    /// </summary>
    private readonly List<(int End, float Height, float Width)> _rows = [];
    private ListDirection _direction;
    private Vector2 _gap;
    private Margins _padding;
    private Anchor? _align;

    [Field]
    public ListDirection Direction
    {
        get => _direction;
        set => Set(ref _direction, value);
    }

    /// <summary>Between neighbours, and between rows.</summary>
    [Field]
    public Vector2 Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    [Field]
    public Margins Padding
    {
        get => _padding;
        set => Set(ref _padding, value);
    }

    /// <summary>Where the parts gather when there is room to spare; as the list itself hangs, if not said.</summary>
    [Field]
    public Anchor? Align
    {
        get => _align;
        set => Set(ref _align, value);
    }

    /// <summary>
    /// The axis along which parts follow one another. Wrap counts as horizontal, so its wanted
    /// width is that of a single unbroken row.
    /// </summary>
    private int Main => Direction == ListDirection.Column ? 1 : 0;

    private Vector2 PaddingSize => new(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);

    internal float Measure(int axis)
    {
        var padding = PaddingSize[axis];
        if (Direction == ListDirection.Wrap && axis == 1)
        {
            // The height depends on where the rows break, so the widths must already be laid.
            BreakRows();
            return padding + _rows.Sum(row => row.Height) + (Gap.Y * Math.Max(0, _rows.Count - 1));
        }

        var (sum, longest, count) = (0f, 0f, 0);
        foreach (var part in Rectangle.Inner)
        {
            if (!part.Free)
            {
                sum += part.Wanted[axis];
                longest = MathF.Max(longest, part.Wanted[axis]);
                count++;
            }
        }

        // Along the main axis lengths and gaps add up, across it the longest part decides. Three
        // parts 100 wide with a gap of 10 and a padding of 5 at both sides want 330.
        return padding + (axis == Main ? sum + (Gap[axis] * Math.Max(0, count - 1)) : longest);
    }

    /// <summary>Gives every part its length and place along one axis.</summary>
    internal void Arrange(int axis)
    {
        if (Direction == ListDirection.Wrap)
        {
            ArrangeRows(axis);
        }
        else if (axis == Main)
        {
            ArrangeAlong(axis);
        }
        else
        {
            ArrangeAcross(axis);
        }
    }

    private void ArrangeAlong(int axis)
    {
        // Ends up as the room that remains after padding, gaps and the parts of fixed length;
        // negative when they don't fit.
        var (left, takers, count) = (Rectangle.Laid[axis] - PaddingSize[axis], 0, 0);
        foreach (var part in Rectangle.Inner)
        {
            if (part.Free)
            {
                continue;
            }

            count++;
            if (part.WantsRest(axis))
            {
                takers++;
            }
            else
            {
                left -= part.Wanted[axis];
            }
        }

        left -= Gap[axis] * Math.Max(0, count - 1);
        // Only widths can be won back from text. With 30 too little and 120 of text, lack is 0.25
        // and all texts give up a quarter. It stops at 1, so what text can't cover still runs
        // over.
        var text = axis == 0 && left < 0f ? Rectangle.Inner.Sum(TextIn) : 0f;
        var lack = text > 0f ? MathF.Min(1f, -left / text) : 0f;
        left += lack * text;
        var share = takers > 0 ? MathF.Max(0f, left / takers) : 0f;
        // Parts that want the rest use up the spare room, so alignment matters only without them.
        var spare = takers > 0 ? 0f : left;
        var at = axis == 0 ? Padding.Left + (spare * AlignPoint.X) : Padding.Top + (spare * (1f - AlignPoint.Y));
        foreach (var part in Rectangle.Inner)
        {
            if (part.Free)
            {
                continue;
            }

            var length = part.WantsRest(axis) ? share : part.Wanted[axis] - (lack > 0f ? lack * TextIn(part) : 0f);
            // Down a column, at counts from the top but a slot from the bottom: in a height of
            // 100, a part 20 high that starts at 10 gets slot 70.
            SetPlace(part, axis, axis == 0 ? at : Rectangle.Laid.Y - at - length, length);
            at += length + Gap[axis];
        }
    }

    private void ArrangeAcross(int axis)
    {
        var room = Rectangle.Laid[axis] - PaddingSize[axis];
        var low = axis == 0 ? Padding.Left : Padding.Bottom;
        foreach (var part in Rectangle.Inner)
        {
            if (!part.Free)
            {
                var length = part.WantsRest(axis) ? room : part.Wanted[axis];
                SetPlace(part, axis, low + ((room - length) * AlignPoint[axis]), length);
            }
        }
    }

    private void ArrangeRows(int axis)
    {
        // The first pass fixes widths alone, and slot 0 is provisional. The vertical pass breaks
        // the rows by these widths and then sets both places.
        if (axis == 0)
        {
            foreach (var part in Rectangle.Inner)
            {
                if (!part.Free)
                {
                    SetPlace(part, 0, 0f, part.Wanted.X);
                }
            }

            return;
        }

        BreakRows();
        var room = Rectangle.Laid - PaddingSize;
        var height = _rows.Sum(row => row.Height) + (Gap.Y * Math.Max(0, _rows.Count - 1));
        var top = Rectangle.Laid.Y - Padding.Top - ((room.Y - height) * (1f - AlignPoint.Y));
        var index = 0;
        foreach (var row in _rows)
        {
            var left = Padding.Left + ((room.X - row.Width) * AlignPoint.X);
            // The index runs on from row to row, as End counts from the start of Inner.
            for (; index < row.End; index++)
            {
                var part = Rectangle.Inner[index];
                if (!part.Free)
                {
                    SetPlace(part, 0, left, part.Laid.X);
                    // Centres the part in its row. In a row 40 high whose top is at 100, a part 20
                    // high gets slot 70.
                    SetPlace(part, 1, top - (row.Height / 2f) - (part.Wanted.Y / 2f), part.Wanted.Y);
                    left += part.Laid.X + Gap.X;
                }
            }

            top -= row.Height + Gap.Y;
        }
    }

    private void BreakRows()
    {
        _rows.Clear();
        var room = Rectangle.Laid.X - PaddingSize.X;
        var (width, height) = (0f, 0f);
        for (var i = 0; i < Rectangle.Inner.Count; i++)
        {
            var part = Rectangle.Inner[i];
            if (part.Free)
            {
                continue;
            }

            // A part wider than the room still gets a row, as an empty row never breaks. The 0.01
            // absorbs rounding. With room for 210 and a gap of 10, two parts of 100 fit exactly
            // and a third starts the next row.
            if (width > 0f && width + Gap.X + part.Laid.X > room + 0.01f)
            {
                _rows.Add((i, height, width));
                (width, height) = (0f, 0f);
            }

            width += (width > 0f ? Gap.X : 0f) + part.Laid.X;
            height = MathF.Max(height, part.Wanted.Y);
        }

        // Closes the last row. A list without parts thus has one row of no height.
        _rows.Add((Rectangle.Inner.Count, height, width));
    }

    private Vector2 AlignPoint => Align?.ToPoint() ?? Rectangle.Pivot;

    /// <summary>How much of a part's width is text. Where there is too little room, all texts of a row are written smaller alike.</summary>
    private static float TextIn(Rectangle part) =>
        part.Free || part.Fit?.Width != true ? 0f
        : part.List is { Direction: ListDirection.Row } ? part.Inner.Sum(TextIn)
        : part.Graphic is Label ? part.Wanted.X
        : 0f;

    /// <summary>
    /// Changes one axis and keeps the other, so the height pass doesn't wipe out the widths.
    /// </summary>
    private static void SetPlace(Rectangle part, int axis, float slot, float length)
    {
        var (place, size) = (part.Slot, part.Laid);
        (place[axis], size[axis]) = (slot, length);
        (part.Slot, part.Laid) = (place, size);
    }

    private void Set<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            MarkLayout();
        }
    }
}
