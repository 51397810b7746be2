using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Touch;

/// <summary>A box that rays can hit and bodies can enter. It turns and moves with its object.</summary>
public sealed class BoxCollider : Component
{
    private Matrix4x4 _world;
    private Matrix4x4 _toBox;
    private Vector3 _metres; // That a point goes on level ground for a step of 1 along each axis of the box.
    private int _version = -1;

    /// <summary>Raised when a body came in.</summary>
    public event Action<TouchBody>? Entered;

    /// <summary>Raised when a body went out, was switched off or destroyed.</summary>
    public event Action<TouchBody>? Left;

    [Field]
    public Vector3 Center { get; init; }

    [Field]
    public Vector3 Size { get; init; } = Vector3.One;

    /// <summary>Bodies can be inside: <see cref="Entered"/> and <see cref="Left"/> tell of them.</summary>
    [Field]
    public bool IsTrigger { get; init; }

    [Inject]
    public Colliders? Colliders { get; private set; }

    /// <summary>The smallest upright box on the ground around this one.</summary>
    internal (Vector2 Low, Vector2 High) Ground { get; private set; }

    public bool Contains(Vector3 point) => Outside(point) <= 0f;

    /// <summary>The distance along the ray, in lengths of the direction, to the point where it meets the box.</summary>
    public float? Hit(Vector3 origin, Vector3 direction) =>
        new Box(Center - (Size / 2), Center + (Size / 2)).Hit(Vector3.Transform(origin, _toBox), Vector3.TransformNormal(direction, _toBox));

    /// <summary>How many metres the point has to go on level ground to come in, or, less than 0, to come out.</summary>
    internal float Outside(Vector3 point)
    {
        // A point right on the floor is at no distance from it, and never comes farther: that is no number.
        var beyond = (Vector3.Abs(Vector3.Transform(point, _toBox) - Center) - (Size / 2f)) * _metres;
        return float.MaxNumber(beyond.X, float.MaxNumber(beyond.Y, beyond.Z));
    }

    /// <summary>Takes over a new place of the object. Answers whether it had one.</summary>
    internal bool Follow()
    {
        if (_version == Object.WorldVersion && !Object.MovesAllTheTime)
        {
            return false;
        }

        var world = Object.World;
        _version = Object.WorldVersion;
        if (world == _world)
        {
            return false;
        }

        _world = world;
        Matrix4x4.Invert(world, out _toBox);
        _metres = Vector3.One / new Vector3(
            new Vector2(_toBox.M11, _toBox.M31).Length(),
            new Vector2(_toBox.M12, _toBox.M32).Length(),
            new Vector2(_toBox.M13, _toBox.M33).Length());
        var center = Vector3.Transform(Center, world);
        var half = Vector3.Abs(Vector3.TransformNormal(new Vector3(Size.X, 0, 0), world))
            + Vector3.Abs(Vector3.TransformNormal(new Vector3(0, Size.Y, 0), world))
            + Vector3.Abs(Vector3.TransformNormal(new Vector3(0, 0, Size.Z), world));
        half /= 2f;
        Ground = (new Vector2(center.X - half.X, center.Z - half.Z), new Vector2(center.X + half.X, center.Z + half.Z));
        return true;
    }

    internal void TellEntered(TouchBody body) => Tell(Entered, body);

    internal void TellLeft(TouchBody body) => Tell(Left, body);

    protected override void OnActivate() => Colliders?.Add(this);

    protected override void OnDeactivate() => Colliders?.Remove(this);

    // An error in one listener must not keep the next boxes and bodies from hearing what happened to them.
    private void Tell(Action<TouchBody>? listeners, TouchBody body)
    {
        try
        {
            listeners?.Invoke(body);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{nameof(BoxCollider)} on {Object.Path}");
        }
    }
}
