using System.Numerics;

namespace Gatehouse.Engine.Scenes;

/// <summary>
/// The places of objects that move all the time, side by side: who moves or draws thousands of them touches no object.
/// A place counts from the object's parent, as ever.
/// </summary>
public sealed class Bodies(int capacity)
{
    private readonly Vector3[] _positions = new Vector3[capacity];
    private readonly Quaternion[] _rotations = new Quaternion[capacity];

    public int Count { get; private set; }

    public Span<Vector3> Positions => _positions.AsSpan(0, Count);

    public Span<Quaternion> Rotations => _rotations.AsSpan(0, Count);

    /// <summary>Keeps the object's place from now on, at the number that is returned. It stays there for good.</summary>
    public int Add(SceneObject target)
    {
        if (target.Bodies == this)
        {
            return target.BodyIndex;
        }

        var index = Count++;
        (_positions[index], _rotations[index]) = (target.Position, target.Rotation);
        target.SetBody(this, index);
        return index;
    }
}
