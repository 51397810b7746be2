using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Frames;
using Gatehouse.Engine.Interface.Writing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// All canvases that are shown, and the one size by which menus are drawn: 1080 units wide in tall windows,
/// 1440 high in all others, and never less.
/// </summary>
public sealed class Canvases : IFrameStep
{
    /// <summary>From this width on, in units, there is room to set menus aside, and for all figures in one row.</summary>
    public const float WideWidth = 2100f;

    private const float LeastWidth = 1080f;
    private const float LeastHeight = 1440f;

    private readonly SceneService _scenes;
    private readonly Screen _screen;
    private readonly Cameras _cameras;
    private readonly List<CanvasTree> _trees = [];
    private readonly List<CanvasTree> _inWorld = [];
    private readonly List<CanvasTree> _signs = [];
    private readonly List<WorldMarker> _markers = [];
    private readonly List<SignCover> _covers = [];
    private readonly List<Canvas> _ordered = [];
    private readonly Comparison<CanvasTree> _farthestFirst = (one, other) => other.Distance.CompareTo(one.Distance);
    private bool _orderIsOld;
    private bool _signsAreOld;

    public Canvases(SceneService scenes, Screen screen, Cameras cameras, Typefaces typefaces)
    {
        _cameras = cameras;
        Typefaces = typefaces;
        _scenes = scenes;
        _screen = screen;
        screen.Resized += Resize;
        IsWide = Size.X >= WideWidth;
    }

    public FrameMoment Moment => FrameMoment.Draw;

    /// <summary>Pixels for each unit.</summary>
    public float Scale => MathF.Min(_screen.Width / LeastWidth, _screen.Height / LeastHeight);

    /// <summary>The canvas in units.</summary>
    public Vector2 Size => _screen.Size / Scale;

    public bool IsWide { get; private set; }

    internal Typefaces Typefaces { get; }

    internal List<FigurePicture> FigurePictures { get; } = [];

    internal Vector2 ScreenSize => _screen.Size;

    /// <summary>Grows with every change of place or size, so that nobody looks twice for the same thing.</summary>
    internal int Version { get; private set; }

    /// <summary>The signs over the world that the camera sees, the farthest first. None without a camera.</summary>
    internal List<CanvasTree> Signs => _signs;

    /// <summary>Every canvas that sorts by itself, from the lowest to the topmost, laid out.</summary>
    internal List<Canvas> Refresh()
    {
        PlaceSigns();
        foreach (var tree in _trees)
        {
            tree.Follow();
            tree.Refresh();
        }

        if (_orderIsOld)
        {
            _orderIsOld = false;
            _ordered.Clear();
            _ordered.AddRange(_trees.SelectMany(tree => tree.Sheets).OrderBy(sheet => sheet.Order));
            Version++;
        }

        return _ordered;
    }

    /// <summary>Everything has moved by now. What hangs over the world follows as soon as somebody looks.</summary>
    public void Run(float seconds) => _signsAreOld = true;

    /// <summary>Puts everything in its place that hangs over the world, once for each frame.</summary>
    internal void PlaceSigns()
    {
        if (!_signsAreOld)
        {
            return;
        }

        _signsAreOld = false;
        _signs.Clear();
        if (_cameras.Main?.View is not { } view)
        {
            return;
        }

        // No marker lies in another, so one layout serves them all.
        foreach (var marker in _markers)
        {
            marker.Rectangle.Tree?.Refresh();
        }

        foreach (var marker in _markers)
        {
            marker.Follow(view);
        }

        foreach (var tree in _inWorld)
        {
            tree.Follow(view);
            if (tree.IsReadable && IsNearScreen(tree.Middle) && !IsCovered(tree.Middle))
            {
                tree.Follow();
                tree.Refresh();
                _signs.Add(tree);
            }
        }

        _signs.Sort(_farthestFirst);
        for (var i = _signs.Count - 2; i >= 0; i--)
        {
            MakeWay(i);
        }
    }

    /// <summary>The topmost object that takes touches at a point of the screen.</summary>
    public SceneObject? FindAt(Vector2 screenPoint)
    {
        var ordered = Refresh();
        for (var i = ordered.Count - 1; i >= 0; i--)
        {
            var shown = ordered[i].Shown;
            var point = ordered[i].Tree!.FromScreen(screenPoint);
            for (var j = shown.Count - 1; j >= 0; j--)
            {
                var rectangle = shown[j];
                if (rectangle is { Graphic.Touch: true, TakesTouches: true } && rectangle.Clip.Contains(point)
                    && Matrix3x2.Invert(rectangle.ToCanvas, out var toOwn)
                    && rectangle.AreaOf(rectangle.Laid).Contains(Vector2.Transform(point, toOwn)))
                {
                    return rectangle.Object;
                }
            }
        }

        return null;
    }

    /// <summary>A button as wide as the window stands for the place beside a menu.</summary>
    public bool IsFilledBy(InterfacePart part) => part.Rectangle.Size.X >= Size.X;

    internal void Add(CanvasTree tree)
    {
        (tree.IsInWorld ? _inWorld : _trees).Add(tree);
        MarkOrder(tree);
    }

    internal void Remove(CanvasTree tree)
    {
        (tree.IsInWorld ? _inWorld : _trees).Remove(tree);
        MarkOrder(tree);
    }

    /// <summary>Has every canvas painted anew, also the signs that the camera sees only later.</summary>
    internal void Repaint()
    {
        foreach (var tree in _trees.Concat(_inWorld))
        {
            tree.Sheets.ForEach(sheet => sheet.Repaint());
        }
    }

    internal void Add(WorldMarker marker) => _markers.Add(marker);

    internal void Remove(WorldMarker marker) => _markers.Remove(marker);

    /// <summary>Whether a <see cref="SignCover"/> lies there.</summary>
    internal bool IsCovered(Vector2 screenPoint)
    {
        foreach (var cover in _covers)
        {
            if (cover.Rectangle.Contains(screenPoint))
            {
                return true;
            }
        }

        return false;
    }

    internal void Add(SignCover cover) => _covers.Add(cover);

    internal void Remove(SignCover cover) => _covers.Remove(cover);

    internal void MarkOrder() => _orderIsOld = true;

    /// <summary>Signs over the world are sorted in every frame, and take no touches.</summary>
    internal void MarkOrder(CanvasTree tree) => _orderIsOld |= !tree.IsInWorld;

    internal void MarkChanged(CanvasTree tree) => Version += tree.IsInWorld ? 0 : 1;

    /// <summary>Moves a sign up until no nearer one covers it.</summary>
    private void MakeWay(int sign)
    {
        for (var nearer = sign + 1; _signs[sign].HasRoom && nearer < _signs.Count; nearer++)
        {
            if (_signs[sign].MoveAbove(_signs[nearer]))
            {
                // There may be another one.
                nearer = sign;
            }
        }
    }

    /// <summary>Half of a large sign may still be seen when its middle is not.</summary>
    private bool IsNearScreen(Vector2 point)
    {
        var margin = new Vector2(_screen.Height / 4f);
        return Vector2.Clamp(point, -margin, _screen.Size + margin) == point;
    }

    private void Resize()
    {
        var wasWide = IsWide;
        IsWide = Size.X >= WideWidth;
        if (IsWide != wasWide)
        {
            // All are known before the first one comes to rest: what follows may destroy objects.
            foreach (var rectangle in _scenes.Loaded.SelectMany(scene => scene.Roots)
                .SelectMany(root => root.GetAllBelow<Rectangle>(includeInactive: true)).ToArray())
            {
                rectangle.TakePlace(this);
            }
        }

        _trees.ForEach(tree => tree.MarkLayout());
        _inWorld.ForEach(tree => tree.MarkLayout());
        Repaint();
    }
}
