using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// All that a canvas shows, as a flat list from the root down. Each step of the layout is a walk along it,
/// and is only taken when something changed that matters to it.
/// </summary>
internal sealed class CanvasTree(Canvas root, Canvases canvases)
{
    /// <summary>In metres. Beside the camera a sign would be painted as large as a house.</summary>
    public const float NearestSign = 1f;

    /// <summary>So much larger than in a menu. A still larger sign would hide what it tells about.</summary>
    private const float LargestSign = 1.5f;

    /// <summary>In pixels.</summary>
    private const float GapBetweenSigns = 2f;

    private readonly List<Rectangle> _all = [];
    private bool _structureIsOld = true;
    private bool _layoutIsOld = true;
    private bool _hasMoved = true;
    private bool _isRefreshing;

    public Canvas Root => root;

    public Canvases Canvases => canvases;

    /// <summary>The canvases in it that sort by themselves, the root among them.</summary>
    public List<Canvas> Sheets { get; } = [];

    /// <summary>The middle of the canvas on the screen, in pixels.</summary>
    public Vector2 Middle { get; private set; }

    /// <summary>Pixels for each unit, as the canvas is painted.</summary>
    public float Scale { get; private set; } = 1f;

    /// <summary>How much larger it is shown than painted: a sign over the world grows and shrinks with every step of the camera.</summary>
    public float Zoom { get; private set; } = 1f;

    public bool IsInWorld => root.UnitsPerMetre > 0f;

    /// <summary>How far a sign over the world is from the camera; those behind it are not seen.</summary>
    public float Distance { get; private set; }

    /// <summary>The sign over the world is before the camera, and large enough to be read.</summary>
    public bool IsReadable => Distance > NearestSign && Scale * Zoom >= root.LeastSign * canvases.Scale;

    /// <summary>A sign over the world with a size of its own keeps that much room to itself.</summary>
    public bool HasRoom => root.Rectangle.Laid != Vector2.Zero;

    public void MarkStructure()
    {
        _structureIsOld = true;
        canvases.MarkOrder(this);
    }

    public void MarkLayout() => _layoutIsOld = true;

    public void MarkMoved() => _hasMoved = true;

    public Vector2 FromScreen(Vector2 point) => (point - Middle) / (Scale * Zoom);

    public Vector2 ToScreen(Vector2 point) => Middle + (point * Scale * Zoom);

    /// <summary>Notices objects that were turned or scaled, which tell nobody.</summary>
    public void Follow()
    {
        foreach (var rectangle in _all)
        {
            if (rectangle.HasTurned())
            {
                _hasMoved = true;
                return;
            }
        }
    }

    /// <summary>Puts a sign over its place in the world.</summary>
    public void Follow(in View view)
    {
        var place = root.Object.WorldPosition;
        var (on, beside) = (view.ToScreen(place), view.ToScreen(place + Vector3.Cross(view.Forward, Vector3.UnitY)));
        (Middle, Distance) = (new Vector2(on.X, on.Y), on.Z);
        var metre = Vector2.Distance(Middle, new Vector2(beside.X, beside.Y));
        var scale = MathF.Max(MathF.Min(metre / root.UnitsPerMetre, LargestSign * canvases.Scale), root.SmallestSign * canvases.Scale);
        Zoom = scale / Scale;

        // Painted anew only when it would be blurred.
        if (Distance > NearestSign && scale > 0f && Zoom is < 0.75f or > 1.05f)
        {
            (Scale, Zoom) = (scale, 1f);
            Sheets.ForEach(sheet => sheet.Repaint());
        }
    }

    /// <summary>Moves a sign above another one if they cover each other. Answers whether they did.</summary>
    public bool MoveAbove(CanvasTree other)
    {
        var room = ((root.Rectangle.Laid * Scale * Zoom) + (other.Root.Rectangle.Laid * other.Scale * other.Zoom)) / 2f;
        var way = Vector2.Abs(Middle - other.Middle);
        if (!other.HasRoom || way.X >= room.X || way.Y >= room.Y)
        {
            return false;
        }

        Middle = Middle with { Y = other.Middle.Y + room.Y + GapBetweenSigns };
        return true;
    }

    /// <summary>Lays everything out anew that is out of date.</summary>
    public void Refresh()
    {
        if (_isRefreshing || !(_structureIsOld || _layoutIsOld || _hasMoved))
        {
            return;
        }

        _isRefreshing = true;
        try
        {
            if (_structureIsOld)
            {
                (_structureIsOld, _layoutIsOld) = (false, true);
                _all.Clear();
                Sheets.Clear();
                Add(root.Object, root, null);
            }

            if (_layoutIsOld)
            {
                _layoutIsOld = false;
                LayOut();
            }

            _hasMoved = false;
            var half = IsInWorld ? new Vector2(float.MaxValue / 4f) : root.Rectangle.Laid / 2f;
            var all = Area.Between(-half, half);
            foreach (var rectangle in _all)
            {
                rectangle.FindPlace(all);
            }
        }
        finally
        {
            _isRefreshing = false;
            canvases.MarkChanged(this);
        }
    }

    private void Add(SceneObject item, Canvas canvas, Rectangle? upper)
    {
        var own = item.Get<Canvas>();
        own?.Join(this);
        if (own is { IsActive: true } && (upper is null || own.HasOwnOrder))
        {
            canvas = own;
            canvas.Shown.Clear();
            canvas.Repaint();
            Sheets.Add(canvas);
        }

        var rectangle = Rectangle.Of(item);
        rectangle.Join(this, canvas, upper);
        _all.Add(rectangle);
        canvas.Shown.Add(rectangle);
        foreach (var child in item.Children)
        {
            if (child.ActiveInHierarchy && (child.Get<EmptyNote>() is null || EmptyNote.IsNeeded(child)))
            {
                Add(child, canvas, rectangle);
            }
        }
    }

    private void LayOut()
    {
        if (!IsInWorld)
        {
            (Middle, Scale) = (Vector2.Truncate(canvases.ScreenSize / 2f), canvases.Scale);
        }

        for (var axis = 0; axis < 2; axis++)
        {
            for (var i = _all.Count - 1; i >= 0; i--)
            {
                Measure(_all[i], axis);
            }

            foreach (var rectangle in _all)
            {
                Arrange(rectangle, axis);
            }
        }

        foreach (var rectangle in _all)
        {
            rectangle.WriteDown();
        }
    }

    private static void Measure(Rectangle rectangle, int axis)
    {
        // What takes the rest of a list that fits its parts asks for nothing, or the list would never shrink again.
        var wanted = rectangle.Wanted;
        wanted[axis] = rectangle.Element?.PreferredSize[axis] is >= 0f and var preferred ? preferred
            : rectangle.Fit?.Has(axis) == true ? rectangle.List?.Measure(axis) ?? rectangle.Graphic?.Measure(axis) ?? 0f
            : rectangle.WantsRest(axis) && rectangle.Upper?.Fit?.Has(axis) == true ? 0f
            : rectangle.SizeDelta[axis];
        rectangle.Wanted = wanted;
    }

    private void Arrange(Rectangle rectangle, int axis)
    {
        // A list above has given the length already.
        if (!rectangle.IsListed)
        {
            var laid = rectangle.Laid;
            laid[axis] = rectangle.Upper is null ? (IsInWorld ? rectangle.Wanted[axis] : canvases.Size[axis])
                : rectangle.Fit?.Has(axis) == true ? rectangle.Wanted[axis]
                : (rectangle.Upper.Laid[axis] * (rectangle.AnchorMax[axis] - rectangle.AnchorMin[axis])) + rectangle.SizeDelta[axis];
            rectangle.Laid = laid;
        }

        rectangle.List?.Arrange(axis);
    }
}
