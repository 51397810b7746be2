using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Drawing;

/// <summary>Lets the camera beside it see as much from left to right in a tall window as in a wide one.</summary>
public sealed class WholeWidth : Component, IUpdated
{
    private const float WideShape = 16f / 9f;

    private Camera _camera = null!;
    private float _height;

    [Inject]
    private readonly Screen _screen = null!;

    public void Update(float seconds) =>
        _camera.FieldOfView = 2f * MathF.Atan(_height * MathF.Max(1f, WideShape * _screen.Height / _screen.Width)) * 180f / MathF.PI;

    protected override void OnStart()
    {
        _camera = Object.Get<Camera>()!;
        _height = MathF.Tan(_camera.FieldOfView * MathF.PI / 360f);
        Update(0);
    }
}
