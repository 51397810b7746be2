using System.Numerics;
using Gatehouse.Engine.Drawing.Filters;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Looks at the world along its object's z axis.</summary>
public sealed class Camera : Component
{
    private Cameras? _cameras;

    /// <summary>How many degrees it sees from top to bottom.</summary>
    [Field]
    public float FieldOfView { get; set; } = 35f;

    /// <summary>Sees far things as large as near ones.</summary>
    [Field]
    public bool Orthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees, in metres.</summary>
    [Field]
    public float OrthographicSize { get; set; } = 5f;

    [Field]
    public float Near { get; set; } = 1f;

    [Field]
    public float Far { get; set; } = 300f;

    /// <summary>Of several active cameras, the one with the highest order shows the world.</summary>
    [Field]
    public int Order { get; set; }

    /// <summary>Set, the camera draws there and not on the window.</summary>
    public CameraTexture? TargetTexture { get; set; }

    /// <summary>What changes its picture, in that order.</summary>
    internal List<ImageEffect> Effects { get; } = [];

    /// <summary>What this camera sees now, on the whole window.</summary>
    public View View => ViewOn(_cameras?.Screen.Size ?? new Vector2(1280, 720));

    public View ViewOn(Vector2 screen)
    {
        var aspect = screen.X / screen.Y;

        // Whatever fills a tall picture is seen from farther off.
        var far = Far / MathF.Min(1f, aspect);
        var projection = Orthographic
            ? ParallelProjection(OrthographicSize * aspect, OrthographicSize, Near, far)
            : PerspectiveProjection(FieldOfView * MathF.PI / 180f, aspect, Near, far);
        return new View(Object.WorldPosition, Object.WorldRotation, projection, screen);
    }

    /// <summary>To -1..1 on every axis, from a box in front of the camera.</summary>
    internal static Matrix4x4 ParallelProjection(float halfWidth, float halfHeight, float near, float far) => new()
    {
        M11 = 1 / halfWidth,
        M22 = 1 / halfHeight,
        M33 = 2 / (far - near),
        M43 = -(far + near) / (far - near),
        M44 = 1,
    };

    internal static Matrix4x4 PerspectiveProjection(float fieldOfView, float aspect, float near, float far)
    {
        var zoom = 1 / MathF.Tan(fieldOfView / 2);
        return new Matrix4x4
        {
            M11 = zoom / aspect,
            M22 = zoom,
            M33 = (far + near) / (far - near),
            M34 = 1,
            M43 = -2 * far * near / (far - near),
        };
    }

    protected override void OnActivate() => _cameras?.Add(this);

    protected override void OnDeactivate() => _cameras?.Remove(this);

    [Inject]
    private void Use(Cameras cameras) => _cameras = cameras;
}
