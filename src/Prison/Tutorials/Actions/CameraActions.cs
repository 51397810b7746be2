/*
 * Steps of a state machine that lock, release or move the prison camera. Those derived from
 * CameraAction do their work in a single Act, while those derived from MoveCameraAction stay
 * active until the camera reports that it has arrived. They all go through
 * PrisonLevelsCameraService, so a lock set by one step holds for later steps until something
 * releases it.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Levels;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>Decides whether the player can move the camera, or shows him something with it.</summary>
public abstract class CameraAction : InstantAction
{
    [Inject]
    protected PrisonLevelsCameraService Camera { get; private set; } = null!;
}

public sealed class LockCamera : CameraAction
{
    protected override void Act(StateMachine machine) => Camera.LockCamera();
}

/// <summary>The camera also follows nobody any more.</summary>
public sealed class UnlockCamera : CameraAction
{
    protected override void Act(StateMachine machine) => Camera.UnlockCamera();
}

/// <summary>Goes along with somebody from now on.</summary>
public sealed class LockCameraOnElement : CameraAction
{
    [Field]
    public Parameter<SceneObject> SceneObject { get; init; }

    [Field]
    public Parameter<float> Zoom { get; init; }

    protected override void Act(StateMachine machine)
    {
        // When the machine has no such element, the camera keeps the state it had and the step
        // still passes.
        if (SceneObject.FindIn(machine) is { } element)
        {
            Camera.LockCameraOnElement(element, Zoom.In(machine));
        }
    }
}

public sealed class UnlockCameraFromSceneElement : CameraAction
{
    protected override void Act(StateMachine machine) => Camera.UnlockCameraFromSceneElement();
}

/// <summary>Glides to a place, and ends when it is there.</summary>
public abstract class MoveCameraAction : StateAction
{
    [Inject]
    private readonly PrisonLevelsCameraService _camera = null!;

    [Field]
    public Parameter<float> Zoom { get; init; }

    [Field]
    public Parameter<float> Duration { get; init; }

    /// <summary>
    /// Exactly one branch leads to the end of the state: the callback from FinishLater once the
    /// movement is over, or Finish at once when there is no place. Without the second, a missing
    /// element would hold up the machine.
    /// </summary>
    public override void OnEnter(StateMachine machine)
    {
        if (FindPlace(machine) is { } place)
        {
            _camera.MoveCamera(place, Zoom.In(machine), Duration.In(machine)).Call(FinishLater(machine));
        }
        else
        {
            Finish(machine);
        }
    }

    /// <summary>
    /// Null means that there is nowhere to go, and the state then ends without moving the camera.
    /// </summary>
    protected abstract Vector3? FindPlace(StateMachine machine);
}

public sealed class MoveCamera : MoveCameraAction
{
    [Field]
    public Parameter<Vector3> FocusPoint { get; init; }

    protected override Vector3? FindPlace(StateMachine machine) => FocusPoint.In(machine);
}

public sealed class MoveCameraToElement : MoveCameraAction
{
    [Field]
    public Parameter<SceneObject> SceneObject { get; init; }

    /// <summary>
    /// The position is read once on entry, so an element that walks on is not followed.
    /// </summary>
    protected override Vector3? FindPlace(StateMachine machine) => SceneObject.FindIn(machine)?.WorldPosition;
}
