using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Where the camera goes, and how near, when it shows a zone.</summary>
public sealed class ZoneZoomePoint : Component
{
    [Field]
    private readonly float _zoom = 0.5f;

    public Vector3 Position => Object.WorldPosition;

    public float Zoom => _zoom;
}
