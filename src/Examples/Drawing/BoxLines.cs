/*
 * Draws the twelve edges of the object's BoxCollider anew in each update. Corners are numbered 0
 * to 7, with bits 0, 1 and 2 choosing the side on X, Y and Z. The object must have a BoxCollider.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Shows the collider on its object, which nobody sees otherwise.</summary>
public sealed class BoxLines : Component, IUpdated
{
    [Field]
    private readonly Color _color = Color.White;

    [Inject]
    private readonly DebugLines _lines = null!;

    public void Update(float seconds)
    {
        var box = Object.Get<BoxCollider>()!;
        for (var corner = 0; corner < 8; corner++)
        {
            for (var axis = 0; axis < 3; axis++)
            {
                // An edge joins two corners that differ in one bit. Starting only where that bit
                // is clear draws it once: 8 × 3 / 2 = 12 lines.
                if ((corner & (1 << axis)) == 0)
                {
                    _lines.DrawLine(Corner(box, corner), Corner(box, corner | (1 << axis)), _color);
                }
            }
        }
    }

    private Vector3 Corner(BoxCollider box, int corner)
    {
        // Corner 5 is binary 101, so it gives (0.5, -0.5, 0.5) of the size, measured from the
        // centre.
        var way = new Vector3(corner & 1, (corner >> 1) & 1, corner >> 2) - new Vector3(0.5f);
        return Vector3.Transform(box.Center + (way * box.Size), Object.World);
    }
}
