using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Tutorials.Dialog;
using Gatehouse.Prison.World.Selection;

namespace Gatehouse.Prison.Tutorials;

/// <summary>While the deputy waits for one button or one room, all other buttons are as pale as they are locked.</summary>
public sealed class LockedButtons : Component, IUpdated
{
    private const float Paleness = 0.35f;

    [Inject]
    private readonly FilteredInputModule _input = null!;

    [Inject]
    private readonly SelectService _selection = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    [Inject]
    private readonly Canvases _canvases = null!;

    private readonly List<(AlphaGroup Look, float Alpha)> _pale = [];
    private string? _allowed;

    private string? Allowed => _input.ClickableObject == FilteredInputModule.LockAllFilter ? _selection.OnlyId : _input.ClickableObject;

    public void Update(float seconds)
    {
        if (Allowed != _allowed)
        {
            // The menu that a click opens begins with the frame's tweens. Until then nothing is allowed, and all would light up.
            new Sequence().For(this).Call(Refresh);
        }
    }

    private void Refresh()
    {
        _allowed = Allowed;
        _pale.ForEach(static locked => locked.Look.Alpha = locked.Alpha);
        _pale.Clear();
        if (_ui.IsTutorialRunning && _allowed is not (null or "" or TutorialDialog.BackgroundButton))
        {
            foreach (var button in _ui.Object.GetAllBelow<Button>().Where(button => button.Object.Name != _allowed && !_canvases.IsFilledBy(button)))
            {
                var look = button.Object.Get<AlphaGroup>() ?? button.Object.Add<AlphaGroup>();
                _pale.Add((look, look.Alpha));
                look.Alpha *= Paleness;
            }
        }
    }
}
