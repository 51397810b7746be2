using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing;

/// <summary>Keeps its object turned to a camera that never turns itself, whatever the object hangs on.</summary>
public sealed class BillboardBehaviour : Component, IUpdated
{
    /// <summary>Degrees about x, y and z, in the world.</summary>
    [Field]
    public Vector3 FixedRotation { get; set; } = new(45, 140, 0);

    public void Update(float seconds) => Object.WorldRotation = Angles.ToRotation(FixedRotation);
}
