using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Filters;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Drawing;

/// <summary>Lets one try what changes the camera's picture, and cut the world open at any height.</summary>
public sealed class FilterShow : Component
{
    [Field]
    private readonly CameraImageEffect _photo = null!;

    [Field]
    private readonly BlurEffect _blur = null!;

    [Field]
    private readonly SetMaskPlanes _planes = null!;

    [Field]
    private readonly Toggle _photoToggle = null!;

    [Field]
    private readonly Toggle _blurToggle = null!;

    [Field]
    private readonly Slider _height = null!;

    protected override void OnStart()
    {
        _photoToggle.Changed += isOn => _photo.Enabled = isOn;
        _blurToggle.Changed += isOn => _blur.Enabled = isOn;
        _height.Changed += Cut;
    }

    private void Cut(float height)
    {
        _planes.Plane1Position = _planes.Plane1Position with { Y = height };
        _planes.RefreshMaterialData();
    }
}
