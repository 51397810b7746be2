using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>Up to four planes that cut the world open: what lies behind one of them is not drawn.</summary>
public sealed class CuttingPlanes
{
    public const int Count = 4;

    private readonly Vector4[] _planes = new Vector4[Count];

    public bool AreSet => ToDistances != default;

    /// <summary>From a point of the world to how far it lies before each plane.</summary>
    public Matrix4x4 ToDistances { get; private set; }

    /// <summary>Lays a plane through a point. Without a normal it cuts nothing.</summary>
    /// <param name="index">From 0 to 3.</param>
    /// <param name="position">Any point of the plane.</param>
    /// <param name="normal">Towards what remains.</param>
    public void Set(int index, Vector3 position, Vector3 normal)
    {
        _planes[index] = new Vector4(normal, -Vector3.Dot(position, normal));
        var (a, b, c, d) = (_planes[0], _planes[1], _planes[2], _planes[3]);
        ToDistances = new Matrix4x4(a.X, b.X, c.X, d.X, a.Y, b.Y, c.Y, d.Y, a.Z, b.Z, c.Z, d.Z, a.W, b.W, c.W, d.W);
    }
}
