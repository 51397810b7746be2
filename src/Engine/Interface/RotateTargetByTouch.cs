using System.Numerics;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>A part of the screen in which dragging to the side turns an object of the world.</summary>
public sealed class RotateTargetByTouch : InterfacePart, IDrag
{
    private const float DegreesPerPixel = 1f;

    [Field]
    public SceneObject Target { get; set; } = null!;

    public void OnDrag(PointerEvent pointer) =>
        Target.Rotation *= Angles.ToRotation(new Vector3(0f, -pointer.Delta.X * DegreesPerPixel, 0f));
}
