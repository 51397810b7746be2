using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Utilities;

/// <summary>Stays over the head of whoever carries it, and faces the player however that one turns.</summary>
public sealed class BillboardBehaviour : Component, IUpdated
{
    [Field]
    public Vector3 Offset { get; set; }

    [Field]
    public Vector3 FixedRotation { get; set; } = new(50f, 0f, 0f);

    public void Update(float seconds)
    {
        Object.WorldPosition = (Object.Parent?.WorldPosition ?? default) + Offset;
        Object.WorldRotation = Angles.ToRotation(FixedRotation);
    }
}
