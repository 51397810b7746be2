using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// All that a canvas shows, as a flat list from the root down. Each step of the layout is a walk along it,
/// and is only taken when something changed that matters to it.
/// </summary>
internal sealed class CanvasTree(Canvas root, Canvases canvases)
{
    private readonly List<Rectangle> _all = [];
    private bool _structureIsOld = true;
    private bool _layoutIsOld = true;
    private bool _hasMoved = true;
    private bool _isRefreshing;

    public Canvas Root => root;

    public Canvases Canvases => canvases;

    /// <summary>The canvases in it that sort by themselves, the root among them.</summary>
    public List<Canvas> Sheets { get; } = [];

    /// <summary>The middle of the canvas on the screen, in whole pixels.</summary>
    public Vector2 Middle { get; private set; }

    /// <summary>Pixels for each unit.</summary>
    public float Scale { get; private set; } = 1f;

    public void MarkStructure()
    {
        _structureIsOld = true;
        canvases.MarkOrder();
    }

    public void MarkLayout() => _layoutIsOld = true;

    public void MarkMoved() => _hasMoved = true;

    public Vector2 FromScreen(Vector2 point) => (point - Middle) / Scale;

    public Vector2 ToScreen(Vector2 point) => Middle + (point * Scale);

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

    /// <summary>Lays everything out anew that is out of date.</summary>
    public void Refresh()
    {
        if (_isRefreshing || !(_structureIsOld || _layoutIsOld || _hasMoved))
        {
            return;
        }

        _isRefreshing = true;
        if (_structureIsOld)
        {
            _structureIsOld = false;
            _layoutIsOld = true;
            _all.Clear();
            Sheets.Clear();
            Add(root.Object, root, null);
        }

        if (_layoutIsOld)
        {
            _layoutIsOld = false;
            _hasMoved = true;
            LayOut();
        }

        _hasMoved = false;
        var all = Area.Between(-root.Rectangle.Laid / 2f, root.Rectangle.Laid / 2f);
        foreach (var rectangle in _all)
        {
            rectangle.Settle(all);
        }

        _isRefreshing = false;
        canvases.MarkChanged();
    }

    private void Add(SceneObject item, Canvas canvas, Rectangle? upper)
    {
        if (item.Get<Canvas>() is { IsActive: true } own && (upper is null || own.HasOwnOrder))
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
            if (child.ActiveInHierarchy)
            {
                Add(child, canvas, rectangle);
            }
        }
    }

    private void LayOut()
    {
        var size = canvases.Size;
        (Middle, Scale) = (Vector2.Truncate(canvases.ScreenSize / 2f), canvases.Scale);
        for (var axis = 0; axis < 2; axis++)
        {
            for (var i = _all.Count - 1; i >= 0; i--)
            {
                Measure(_all[i], axis);
            }

            foreach (var rectangle in _all)
            {
                Arrange(rectangle, axis, size);
            }
        }

        foreach (var rectangle in _all)
        {
            rectangle.Settle();
        }
    }

    private static void Measure(Rectangle rectangle, int axis)
    {
        var wanted = rectangle.Wanted;
        wanted[axis] = rectangle.Element?.PreferredSize[axis] is >= 0f and var preferred ? preferred
            : rectangle.Fit?.Has(axis) == true ? rectangle.List?.Measure(axis) ?? rectangle.Graphic?.Measure(axis) ?? 0f
            : rectangle.SizeDelta[axis];
        rectangle.Wanted = wanted;
    }

    private static void Arrange(Rectangle rectangle, int axis, Vector2 canvasSize)
    {
        // A list above has given the length already.
        if (!rectangle.IsListed)
        {
            var laid = rectangle.Laid;
            laid[axis] = rectangle.Upper is null ? canvasSize[axis]
                : rectangle.Fit?.Has(axis) == true ? rectangle.Wanted[axis]
                : (rectangle.Upper.Laid[axis] * (rectangle.AnchorMax[axis] - rectangle.AnchorMin[axis])) + rectangle.SizeDelta[axis];
            rectangle.Laid = laid;
        }

        rectangle.List?.Arrange(axis);
    }
}
