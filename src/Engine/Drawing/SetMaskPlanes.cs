using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Cuts the world open along four planes for as long as its object is there. Turned by nothing, a plane lies flat and keeps what is above it.</summary>
public sealed class SetMaskPlanes : Component
{
    [Inject]
    private readonly CuttingPlanes _planes = null!;

    [Field]
    public Vector3 Plane1Position { get; set; }

    /// <summary>Degrees about x, y and z.</summary>
    [Field]
    public Vector3 Plane1Rotation { get; set; }

    [Field]
    public Vector3 Plane2Position { get; set; }

    [Field]
    public Vector3 Plane2Rotation { get; set; }

    [Field]
    public Vector3 Plane3Position { get; set; }

    [Field]
    public Vector3 Plane3Rotation { get; set; }

    [Field]
    public Vector3 Plane4Position { get; set; }

    [Field]
    public Vector3 Plane4Rotation { get; set; }

    public static Vector3 CalculatePlaneNormal(Vector3 rotation) => Vector3.Transform(Vector3.UnitY, Angles.ToRotation(rotation));

    /// <summary>To be called when a plane has moved.</summary>
    public void RefreshMaterialData()
    {
        _planes.Set(0, Plane1Position, CalculatePlaneNormal(Plane1Rotation));
        _planes.Set(1, Plane2Position, CalculatePlaneNormal(Plane2Rotation));
        _planes.Set(2, Plane3Position, CalculatePlaneNormal(Plane3Rotation));
        _planes.Set(3, Plane4Position, CalculatePlaneNormal(Plane4Rotation));
    }

    protected override void OnStart() => RefreshMaterialData();

    /// <summary>Other scenes are whole.</summary>
    protected override void OnDestroy()
    {
        for (var i = 0; i < CuttingPlanes.Count; i++)
        {
            _planes.Set(i, default, default);
        }
    }
}
