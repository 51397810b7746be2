using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing;

/// <summary>Turns its object for ever.</summary>
public sealed class Rotate : Component, IUpdated
{
    /// <summary>Degrees a second.</summary>
    [Field]
    public float RotationSpeed { get; set; }

    /// <summary>Its own axis.</summary>
    [Field]
    public Vector3 Axis { get; set; }

    public void Update(float seconds) => Object.Rotation *= Angles.ToRotation(Axis * (RotationSpeed * seconds));
}
