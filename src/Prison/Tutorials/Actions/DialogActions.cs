/*
 * Shows a line of the tutorial and holds the state machine until the player dismisses it, or takes
 * the dialog away. ShowTutorialDialog locks input and camera first, and its two local functions
 * then run in turn: Dismiss when the player answers, GoOn when the dialog may be left. The locks
 * outlast the state unless the fields ask for their release.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Tutorials.Dialog;

namespace Gatehouse.Prison.Tutorials.Actions;

/// <summary>Lets the deputy speak, and ends when the player has read what he says. Meanwhile he can do nothing else.</summary>
public sealed class ShowTutorialDialog : StateAction
{
    [Inject]
    private readonly TutorialDialog _dialog = null!;

    [Inject]
    private readonly InputService _input = null!;

    [Inject]
    private readonly PrisonLevelsCameraService _camera = null!;

    [Field]
    public Parameter<string> MessageKey { get; init; }

    [Field]
    public Parameter<string> MessageSheet { get; init; } = "MESSAGES";

    [Field]
    public Parameter<bool> HideOnExit { get; init; }

    [Field]
    public Parameter<bool> UnlockInputOnExit { get; init; }

    [Field]
    public Parameter<bool> UnlockCameraOnExit { get; init; }

    [Field]
    public EDialogFace Face { get; init; }

    [Field]
    public TutorialDialogType DialogType { get; init; }

    [Field]
    public Parameter<bool> IsRenderTexture { get; init; }

    public override void OnEnter(StateMachine machine)
    {
        var finish = FinishLater(machine);
        // Read on entry, so whatever changes in the machine while the dialog is open has no effect
        // on how it closes.
        var (hides, unlocksInput, unlocksCamera) = (HideOnExit.In(machine), UnlockInputOnExit.In(machine), UnlockCameraOnExit.In(machine));
        // The background button stays usable; with everything locked the player could not dismiss
        // the line.
        _input.LockInput(TutorialDialog.BackgroundButton);
        _camera.LockCamera();
        var line = new DialogLine(MessageKey.In(machine) ?? "", MessageSheet.In(machine) ?? "", DialogType, Face)
        {
            HasOwnPlace = IsRenderTexture.In(machine) && DialogType != TutorialDialogType.Simple,
        };
        _dialog.Show(line, Dismiss);

        void Dismiss()
        {
            // Kept before anything is unlocked or finished, so that a following step which calls
            // RepeatAnswer on the same service can use it.
            _input.KeepAnswer();
            if (hides)
            {
                // GoOn is handed over as the callback, so input, camera and machine wait until the
                // dialog is hidden.
                _dialog.Hide(GoOn);
            }
            else
            {
                GoOn();
            }
        }

        // The locks go before finish is called. The other way round, they could undo a lock that
        // the next state has just set.
        void GoOn()
        {
            if (unlocksInput)
            {
                _input.UnlockInput();
            }

            if (unlocksCamera)
            {
                _camera.UnlockCamera();
            }

            finish();
        }
    }
}

/// <summary>Ends when the deputy has gone.</summary>
public sealed class HideTutorialDialog : StateAction
{
    [Inject]
    private readonly TutorialDialog _dialog = null!;

    public override void OnEnter(StateMachine machine) => _dialog.Hide(FinishLater(machine));
}
