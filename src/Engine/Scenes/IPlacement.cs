using System.Numerics;

namespace Gatehouse.Engine.Scenes;

/// <summary>Keeps an object's place outside of it, as the flat arrays of the moving bodies do.</summary>
public interface IPlacement
{
    Vector3 Position { get; set; }

    Quaternion Rotation { get; set; }
}
