using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>What a camera sees of the world at one moment, on a screen of one size.</summary>
public readonly struct View
{
    private readonly Matrix4x4 _toWorld;
    private readonly float _zoom;

    /// <param name="position">Where the camera stands.</param>
    /// <param name="rotation">It looks along its z axis.</param>
    /// <param name="projection">From the camera's space (z away) to -1..1 on every axis.</param>
    /// <param name="screen">The size of the picture in pixels.</param>
    public View(Vector3 position, Quaternion rotation, in Matrix4x4 projection, Vector2 screen)
    {
        Position = position;
        Forward = Vector3.Transform(Vector3.UnitZ, rotation);
        Right = Vector3.Transform(Vector3.UnitX, rotation);
        Screen = screen;
        _zoom = projection.M22;
        var toCamera = Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));
        ToClip = toCamera * projection;
        Matrix4x4.Invert(ToClip, out _toWorld);
    }

    public Vector3 Position { get; }

    public Vector3 Forward { get; }

    public Vector3 Right { get; }

    public Vector2 Screen { get; }

    /// <summary>How many times as high as wide a tall picture is; 1 for all others. A camera that shows things as large in both stands so much farther off.</summary>
    public float Tallness => MathF.Max(1f, Screen.Y / Screen.X);

    /// <summary>From the world to -1..1 on every axis of the picture.</summary>
    public Matrix4x4 ToClip { get; }

    /// <summary>Where a point of the world is seen, in pixels from the lower left corner; z is the distance along the view, negative behind it.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var viewport = ToViewport(world);
        return new Vector3(viewport.X * Screen.X, viewport.Y * Screen.Y, viewport.Z);
    }

    /// <summary>The same with 0 to 1 across the picture.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), ToClip);
        return new Vector3(((clip.X / clip.W) + 1) / 2, ((clip.Y / clip.W) + 1) / 2, Vector3.Dot(world - Position, Forward));
    }

    /// <summary>How large a metre at this place is on the screen.</summary>
    public float PixelsPerMetre(Vector3 world)
    {
        var depth = (world.X * ToClip.M14) + (world.Y * ToClip.M24) + (world.Z * ToClip.M34) + ToClip.M44;
        return _zoom * Screen.Y / 2 / MathF.Max(depth, 0.01f);
    }

    /// <summary>The ray through a point of the screen, in pixels from the lower left corner.</summary>
    public Ray RayThroughScreen(Vector2 point) => RayThroughViewport(point / Screen);

    public Ray RayThroughViewport(Vector2 point)
    {
        var near = Unproject(point, -1);
        return new Ray(near, Vector3.Normalize(Unproject(point, 1) - near));
    }

    /// <summary>The six sides of what is seen: left, right, bottom, top, near, far, normals inward.</summary>
    public void WritePlanes(Span<Plane> planes)
    {
        var m = ToClip;
        var (x, y) = (new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42));
        var (z, w) = (new Vector4(m.M13, m.M23, m.M33, m.M43), new Vector4(m.M14, m.M24, m.M34, m.M44));
        planes[0] = Plane.Normalize(new Plane(w + x));
        planes[1] = Plane.Normalize(new Plane(w - x));
        planes[2] = Plane.Normalize(new Plane(w + y));
        planes[3] = Plane.Normalize(new Plane(w - y));
        planes[4] = Plane.Normalize(new Plane(w + z));
        planes[5] = Plane.Normalize(new Plane(w - z));
    }

    private Vector3 Unproject(Vector2 viewport, float depth)
    {
        var point = Vector4.Transform(new Vector4((viewport * 2) - Vector2.One, depth, 1), _toWorld);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }
}
