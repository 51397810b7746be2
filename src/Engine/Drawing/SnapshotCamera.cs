using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing;

/// <summary>Lets the camera on its object take pictures on demand. In between it rests, and costs nothing.</summary>
public sealed class SnapshotCamera : Component, IUpdated
{
    private Camera _camera = null!;
    private float _elapsedTime;
    private bool _isOpen;

    [Inject]
    private readonly Screen _screen = null!;

    /// <summary>The window is so many times as wide and high as the picture: 1 to 5.</summary>
    [Field]
    public int ResolutionDownsampling { get; set; } = 1;

    /// <summary>For so many seconds the picture follows what the camera sees.</summary>
    [Field]
    public float ExposureTime { get; set; } = 0.1f;

    public CameraTexture TargetTexture { get; } = new();

    public void TakeSnapshot() => (_camera.Enabled, _isOpen, _elapsedTime) = (true, true, 0f);

    public void Update(float seconds)
    {
        if (_isOpen && _elapsedTime >= ExposureTime)
        {
            _camera.Enabled = _isOpen = false;
        }
        else if (_isOpen)
        {
            _elapsedTime += seconds;
        }
    }

    protected override void OnCreate()
    {
        _camera = Object.Get<Camera>() ?? throw new InvalidOperationException($"{Object.Path} needs a Camera");
        TargetTexture.Width = (int)MathF.Round((float)_screen.Width / ResolutionDownsampling);
        TargetTexture.Height = (int)MathF.Round((float)_screen.Height / ResolutionDownsampling);
        (_camera.Enabled, _camera.TargetTexture) = (false, TargetTexture);
    }

    protected override void OnDestroy() => TargetTexture.Dispose();
}
