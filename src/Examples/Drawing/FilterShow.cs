/*
 * Connects interface controls to camera effects, a cutting plane and a snapshot camera. OnStart
 * only subscribes the handlers and hides the frame; from then on everything happens in answer to
 * the controls. It does not read their first values, so effects and plane keep their own settings
 * until a control reports a change.
 */
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Filters;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Examples.Drawing;

/// <summary>Lets one try what changes the camera's picture, cut the world open at any height, and take a picture of it.</summary>
public sealed class FilterShow : Component
{
    [Field]
    private readonly CameraImageEffect _photo = null!;

    [Field]
    private readonly BlurEffect _blur = null!;

    [Field]
    private readonly SetMaskPlanes _planes = null!;

    [Field]
    private readonly SnapshotCamera _photographer = null!;

    [Field]
    private readonly Button _snapshotButton = null!;

    /// <summary>Holds the last picture.</summary>
    [Field]
    private readonly SceneObject _frame = null!;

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
        _snapshotButton.Clicked += TakePicture;
        // Stays hidden until the first picture is asked for; TakePicture shows it and nothing here
        // hides it again.
        _frame.Active = false;
    }

    private void TakePicture()
    {
        _frame.Active = true;
        _photographer.TakeSnapshot();
    }

    private void Cut(float height)
    {
        // Changes the height alone and keeps the plane's other coordinates. The refresh must
        // follow the assignment, or it would run while the old height is still set.
        _planes.Plane1Position = _planes.Plane1Position with { Y = height };
        _planes.RefreshMaterialData();
    }
}
