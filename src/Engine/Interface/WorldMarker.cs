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
            var on = view.ToScreen((Target.OrNone()?.WorldPosition ?? Vector3.Zero) + Offset);
            Rectangle.Hang(tree.FromScreen(new Vector2(on.X, on.Y)));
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
