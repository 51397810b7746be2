using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Keeps a part of a menu over a place of the world.</summary>
public sealed class WorldMarker : InterfacePart
{
    /// <summary>What it stays over.</summary>
    [Field]
    public SceneObject? Target { get; set; }

    /// <summary>From the target, in metres; from the middle of the world without one.</summary>
    [Field]
    public Vector3 Offset { get; set; }

    [Inject]
    internal Canvases? Canvases { get; private set; }

    internal void Follow(in View view)
    {
        if (Rectangle.Tree is { } tree)
        {
            var place = view.ToScreen((Target.OrNone()?.WorldPosition ?? Vector3.Zero) + Offset);
            var on = new Vector2(place.X, place.Y);

            // Out of sight where it would only peep out between buttons.
            Rectangle.Hang(tree.FromScreen(tree.Canvases.IsCovered(on) ? -tree.Canvases.ScreenSize : on));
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
