using System.Numerics;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Libraries.Walk;

/// <summary>A body that walks.</summary>
public interface INavigationUnit
{
    /// <summary>In the world.</summary>
    Vector3 Position { get; set; }

    Quaternion Rotation { get; set; }

    /// <summary>Metres per second. Read when a way is planned.</summary>
    float Speed { get; }

    /// <summary>Degrees per second.</summary>
    float RotationSpeed { get; }

    bool IsMoving { get; set; }

    SceneObject Transform { get; }

    PathRequester? PathRequester { get; }
}
