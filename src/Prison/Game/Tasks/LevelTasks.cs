/*
 * Holds two short steps for a prison that has been loaded: one raises the level-ready event, the
 * other moves the camera to the prison's zoom point.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Game.Events;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Game.Tasks;

public sealed class TaskSendPrisonLevelReadyEvent : GameTask
{
    [Inject]
    private readonly LevelsEvents _events = null!;

    public override void DoStart()
    {
        _events.OnPrisonLevelReady();
        Complete();
    }
}

public sealed class TaskCenterCameraOnPrison : GameTask
{
    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly PrisonLevelsCameraService _camera = null!;

    public override void DoStart()
    {
        // Without a loaded prison, a view or a zoom point the camera stays where it is, and the
        // task completes all the same.
        if (_levels.LoadedPrisonLevel?.View?.ZoomPoint is { } point)
        {
            _camera.MoveCamera(point.Position, point.Zoom, duration: 0);
        }

        Complete();
    }
}
