using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// The place of a menu's part: a rectangle that hangs on anchors in the rectangle above it, and fills it at first.
/// Lengths are units of the canvas, x to the right and y up.
/// </summary>
public sealed class Rectangle : Component
{
    private Vector2 _anchorMin;
    private Vector2 _anchorMax = Vector2.One;
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;
    private bool _free;
    private bool _centerPivot;
    private Vector2 _slotTaken = new(float.NaN);
    private Vector3 _scale = Vector3.One;
    private Quaternion _turn = Quaternion.Identity;

    /// <summary>The lower left anchor, as a part of the rectangle above.</summary>
    [Field]
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    /// <summary>The upper right anchor. Apart from the lower one, the rectangle grows with the one above.</summary>
    [Field]
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>The point that the position means, and about which the rectangle turns and grows.</summary>
    [Field]
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>Where the pivot lies, from the anchors.</summary>
    [Field]
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition != value)
            {
                _anchoredPosition = value;
                Tree?.MarkMoved();
            }
        }
    }

    /// <summary>The size, less the distance of the anchors.</summary>
    [Field]
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    /// <summary>Keeps its own place in a list.</summary>
    [Field]
    public bool Free
    {
        get => _free;
        set
        {
            _free = value;
            Tree?.MarkLayout();
        }
    }

    /// <summary>Grows and shrinks about its middle, wherever it hangs, as buttons do.</summary>
    [Field]
    public bool CenterPivot
    {
        get => _centerPivot;
        set
        {
            _centerPivot = value;
            if (Place is not null)
            {
                Take(Place);
            }
        }
    }

    /// <summary>The place as scene files write it.</summary>
    [Field]
    public Place? Place { get; set; }

    /// <summary>What is different in a wide window.</summary>
    [Field]
    public Place? WidePlace { get; set; }

    /// <summary>From the anchors to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - (SizeDelta * Pivot);
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the anchors to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (SizeDelta * (Vector2.One - Pivot));
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The size in units, as anchors and lists make it.</summary>
    public Vector2 Size
    {
        get
        {
            if (Tree is null)
            {
                return SizeDelta + ((AnchorMax - AnchorMin) * (Object.Parent?.GetAbove<Rectangle>()?.Size ?? Vector2.Zero));
            }

            Tree.Refresh();
            return Laid;
        }
    }

    /// <summary>The rectangle itself, seen from its pivot.</summary>
    public Area Area => AreaOf(Size);

    /// <summary>Its middle, in pixels of the screen.</summary>
    public Vector2 MiddleOnScreen => OnScreen(Area.Center);

    /// <summary>The canvas that draws this rectangle, while it is shown.</summary>
    public Canvas? Canvas { get; internal set; }

    internal CanvasTree? Tree { get; set; }

    internal Rectangle? Upper { get; private set; }

    /// <summary>The shown rectangles right below this one.</summary>
    internal List<Rectangle> Inner { get; } = [];

    internal Graphic? Graphic { get; private set; }

    internal AlphaGroup? Group { get; private set; }

    internal ListLayout? List { get; private set; }

    internal LayoutElement? Element { get; private set; }

    internal FitContent? Fit { get; private set; }

    internal bool ClipsContent { get; private set; }

    /// <summary>The list above decides on the place.</summary>
    internal bool IsListed => !Free && Upper?.List is not null;

    /// <summary>Where the list above wants the lower left corner, from its own.</summary>
    internal Vector2 Slot { get; set; }

    /// <summary>The size that the last layout gave.</summary>
    internal Vector2 Laid { get; set; }

    /// <summary>The size that the contents, or the designer, ask for.</summary>
    internal Vector2 Wanted { get; set; }

    internal Matrix3x2 ToCanvas { get; private set; } = Matrix3x2.Identity;

    /// <summary>Its own alpha and that of all above.</summary>
    internal float Alpha { get; private set; } = 1f;

    /// <summary>The part of the canvas in which it can be seen.</summary>
    internal Area Clip { get; private set; }

    /// <summary>No group above lets touches through.</summary>
    internal bool TakesTouches { get; private set; } = true;

    /// <summary>The rectangle of an object, which gets one when it had none.</summary>
    public static Rectangle Of(SceneObject target) => target.Get<Rectangle>() ?? target.Add<Rectangle>();

    /// <summary>Moves the rectangle so that its pivot lies on that point of the canvas.</summary>
    public void MoveTo(Vector2 canvasPoint)
    {
        Tree?.Refresh();
        Hang(canvasPoint);
    }

    /// <summary>Does the same, when the layout is known to be up to date.</summary>
    internal void Hang(Vector2 canvasPoint)
    {
        if (Upper is not null && Matrix3x2.Invert(Upper.ToCanvas, out var toUpper))
        {
            AnchoredPosition = Vector2.Transform(canvasPoint, toUpper) - AnchorPoint(Upper);
        }
    }

    /// <summary>A point, seen from the pivot, on the canvas: in units from the middle of the canvas.</summary>
    public Vector2 OnCanvas(Vector2 point)
    {
        Tree?.Canvases.PlaceSigns();
        Tree?.Refresh();
        return Vector2.Transform(point, ToCanvas);
    }

    /// <summary>A point, seen from the pivot, on the screen.</summary>
    public Vector2 OnScreen(Vector2 point) => Tree is null ? new Vector2(float.NaN) : Tree.ToScreen(OnCanvas(point));

    /// <summary>The upright area that this rectangle takes up, seen from another one's pivot.</summary>
    public Area SeenFrom(Rectangle other)
    {
        Tree?.Refresh();
        return Matrix3x2.Invert(other.ToCanvas, out var toOther) ? Around(AreaOf(Laid), ToCanvas * toOther) : default;
    }

    /// <summary>Whether a point of the screen lies on the rectangle, be it covered or not.</summary>
    public bool Contains(Vector2 screenPoint) => Tree is not null && Area.Contains(FromScreen(screenPoint));

    /// <summary>A point of the screen, seen from the pivot.</summary>
    public Vector2 FromScreen(Vector2 screenPoint)
    {
        Tree?.Canvases.PlaceSigns();
        Tree?.Refresh();
        return Tree is not null && Matrix3x2.Invert(ToCanvas, out var toOwn)
            ? Vector2.Transform(Tree.FromScreen(screenPoint), toOwn)
            : new Vector2(float.NaN);
    }

    /// <summary>Hangs the rectangle where a scene file says.</summary>
    public void Take(Place place)
    {
        var anchor = (place.Anchor ?? Anchor.TL).ToPoint();
        var pivot = CenterPivot ? new Vector2(0.5f) : anchor;
        var (min, max, position, size) = (anchor, anchor, Vector2.Zero, Vector2.Zero);
        for (var axis = 0; axis < 2; axis++)
        {
            var inset = place.Inset[axis];
            var length = (axis == 0 ? place.Width : place.Height) ?? Place.Fit;
            if (length == Place.Rest)
            {
                (min[axis], max[axis]) = (0f, 1f);
                var (low, high) = (anchor[axis] < 1f ? inset : 0f, anchor[axis] > 0f ? inset : 0f);
                size[axis] = -low - high;
                position[axis] = (low * (1f - pivot[axis])) - (high * pivot[axis]);
                continue;
            }

            // The middle of what fits its contents is not known yet.
            pivot[axis] = length == Place.Fit ? anchor[axis] : pivot[axis];
            size[axis] = length == Place.Fit ? 0f : length;
            position[axis] = (anchor[axis] == 1f ? -inset : inset) + ((pivot[axis] - anchor[axis]) * size[axis]);
        }

        (AnchorMin, AnchorMax, Pivot) = (min, max, pivot);
        (AnchoredPosition, SizeDelta) = (position, size);
        _slotTaken = new Vector2(float.NaN);
    }

    /// <summary>Takes the place for the window's shape.</summary>
    [Inject]
    internal void TakePlace(Canvases canvases)
    {
        if (WidePlace is not null && Place is not null)
        {
            // Or it would go on to where it lay before.
            Tween.CompleteAll(this);
            Take(canvases.IsWide ? WidePlace.Or(Place) : Place);
        }
    }

    /// <summary>The place asks for what is left along that axis.</summary>
    internal bool WantsRest(int axis)
    {
        var place = Tree!.Canvases.IsWide && WidePlace is not null && Place is not null ? WidePlace.Or(Place) : Place;
        return (axis == 0 ? place?.Width : place?.Height) == Place.Rest;
    }

    /// <summary>Takes its part in a tree that is built anew.</summary>
    internal void Join(CanvasTree tree, Canvas canvas, Rectangle? upper)
    {
        (Tree, Canvas, Upper) = (tree, canvas, upper);
        (Graphic, Group, List, Element, Fit, ClipsContent) = (null, null, null, null, null, false);
        Inner.Clear();
        upper?.Inner.Add(this);
        foreach (var component in Object.Components)
        {
            // A scroll view that is switched off still cuts its content.
            ClipsContent |= component is ScrollView;
            if (component is not InterfacePart { IsActive: true } part)
            {
                continue;
            }

            part.Join(this);
            switch (part)
            {
                case Graphic graphic:
                    Graphic = graphic;
                    break;
                case AlphaGroup group:
                    Group = group;
                    break;
                case ListLayout list:
                    List = list;
                    break;
                case LayoutElement element:
                    Element = element;
                    break;
                case FitContent fit:
                    Fit = fit;
                    break;
            }
        }
    }

    /// <summary>Writes down what the layout decided, without asking for another one.</summary>
    internal void WriteDown()
    {
        if (IsListed)
        {
            (_anchorMin, _anchorMax, _sizeDelta) = (Vector2.UnitY, Vector2.UnitY, Laid);

            // The place is only written when it changes, so that somebody may move parts of a list meanwhile.
            var slot = Slot + (Laid * Pivot) - new Vector2(0f, Upper!.Laid.Y);
            if (slot != _slotTaken)
            {
                (_slotTaken, _anchoredPosition) = (slot, slot);
            }
        }
        else if (Fit is not null)
        {
            _sizeDelta = new Vector2(Fit.Width ? Laid.X : _sizeDelta.X, Fit.Height ? Laid.Y : _sizeDelta.Y);
        }
    }

    /// <summary>Whether the object was turned or scaled since it was placed.</summary>
    internal bool HasTurned() => Object.Scale != _scale || Object.Rotation != _turn;

    /// <summary>Finds the place on the canvas, when those above have found theirs.</summary>
    internal void FindPlace(Area all)
    {
        (_scale, _turn) = (Object.Scale, Object.Rotation);
        var own = Matrix3x2.CreateScale(_scale.X, _scale.Y);
        if (!_turn.IsIdentity)
        {
            own *= Matrix3x2.CreateRotation(2f * MathF.Atan2(_turn.Z, _turn.W));
        }

        var (toCanvas, alpha, clip, touches) = (own, Group?.Alpha ?? 1f, all, Group?.Touch ?? true);
        if (Upper is null)
        {
            toCanvas.Translation = (Pivot - new Vector2(0.5f)) * Laid;
        }
        else
        {
            own.Translation = AnchorPoint(Upper) + AnchoredPosition;
            toCanvas = own * Upper.ToCanvas;
            alpha *= Upper.Alpha;
            clip = Upper.ClipsContent ? Upper.Clip.Common(Around(Upper.AreaOf(Upper.Laid), Upper.ToCanvas)) : Upper.Clip;
            touches &= Upper.TakesTouches;
        }

        TakesTouches = touches;
        if (toCanvas != ToCanvas || alpha != Alpha || clip != Clip)
        {
            (ToCanvas, Alpha, Clip) = (toCanvas, alpha, clip);
            Canvas!.Repaint();
        }
    }

    internal Area AreaOf(Vector2 size) => Area.Between(-Pivot * size, (Vector2.One - Pivot) * size);

    protected override void OnCreate() => Object.ChildrenChanged += () => Tree?.MarkStructure();

    protected override void OnActivate()
    {
        Tree = Object.GetAbove<Canvas>()?.Tree;
        Tree?.MarkStructure();
    }

    protected override void OnDeactivate()
    {
        Tree?.MarkStructure();
        (Tree, Canvas, Upper) = (null, null, null);
        _slotTaken = new Vector2(float.NaN);
    }

    private static Area Around(Area area, Matrix3x2 matrix)
    {
        var a = Vector2.Transform(new Vector2(area.Left, area.Bottom), matrix);
        var b = Vector2.Transform(new Vector2(area.Right, area.Bottom), matrix);
        var c = Vector2.Transform(new Vector2(area.Left, area.Top), matrix);
        var d = Vector2.Transform(new Vector2(area.Right, area.Top), matrix);
        return Area.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    private Vector2 AnchorPoint(Rectangle upper) =>
        upper.Laid * (AnchorMin + ((AnchorMax - AnchorMin) * Pivot) - upper.Pivot);

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + (SizeDelta * Pivot);
    }

    private void Set(ref Vector2 member, Vector2 value)
    {
        if (member != value)
        {
            member = value;
            Tree?.MarkLayout();
        }
    }
}
