using System.Numerics;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Signs and markers over the world are left out while their middle lies below this part of a menu.</summary>
public sealed class SignCover : InterfacePart
{
    [Inject]
    internal Canvases? Canvases { get; private set; }

    /// <summary>In pixels.</summary>
    internal Area OnScreen
    {
        get
        {
            var own = Rectangle.Area;
            return Area.Between(Rectangle.OnScreen(new Vector2(own.Left, own.Bottom)), Rectangle.OnScreen(new Vector2(own.Right, own.Top)));
        }
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        Canvases?.Add(this);
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        Canvases?.Remove(this);
    }
}
