using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>
/// A sheet on which menus are drawn. One that lies in another is a part of it, unless it has its own order:
/// higher orders are drawn later and touched first.
/// </summary>
public sealed class Canvas : InterfacePart
{
    private int _order;
    private bool _hasOwnOrder;

    [Field]
    public int Order
    {
        get => _hasOwnOrder || Outer is null ? _order : Outer.Order;
        set
        {
            _order = value;
            Canvases?.MarkOrder();
        }
    }

    /// <summary>Sorts by its own order instead of lying in the canvas above.</summary>
    [Field]
    public bool HasOwnOrder
    {
        get => _hasOwnOrder;
        set
        {
            if (_hasOwnOrder != value)
            {
                _hasOwnOrder = value;
                Tree?.MarkStructure();
            }
        }
    }

    /// <summary>
    /// Makes it a sign that hangs over its place in the world and faces the player. So many units are a metre there.
    /// Signs lie below all other canvases and take no touches. Those with a size of their own never cover each other.
    /// </summary>
    [Field]
    public float UnitsPerMetre { get; set; }

    /// <summary>A sign never gets smaller than this part of what it would be in a menu, however far the camera is.</summary>
    [Field]
    public float SmallestSign { get; set; }

    /// <summary>A sign that would be smaller than this part of what it would be in a menu is left out: nobody could read it.</summary>
    [Field]
    public float LeastSign { get; set; }

    /// <summary>No filter withholds presses here: a developer looks into a game also while it waits for one button.</summary>
    internal bool IsUnfiltered { get; set; }

    [Inject]
    internal Canvases? Canvases { get; private set; }

    internal CanvasTree? Tree { get; private set; }

    internal Canvas? Outer { get; private set; }

    /// <summary>The rectangles that this canvas draws, in their order.</summary>
    internal List<Rectangle> Shown { get; } = [];

    internal Triangles Triangles { get; } = new();

    internal bool PictureIsOld { get; set; }

    /// <summary>Belongs to that tree, wherever it was before.</summary>
    internal void Join(CanvasTree tree) => Tree = tree;

    internal void Repaint() => PictureIsOld = true;

    protected override void OnActivate()
    {
        Outer = Object.Parent?.GetAbove<Canvas>();
        if (Outer is null)
        {
            Tree = new CanvasTree(this, Canvases ?? throw new InvalidOperationException($"{Object.Path}: a canvas needs its services"));
            Canvases.Add(Tree);
        }
        else
        {
            Tree = Outer.Tree;
        }

        Rectangle.Tree = Tree;
        base.OnActivate();
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        if (Outer is null)
        {
            Canvases!.Remove(Tree!);
        }

        (Tree, Outer) = (null, null);
        Shown.Clear();
    }
}
