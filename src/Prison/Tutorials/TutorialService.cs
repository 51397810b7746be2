using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Tutorials.Dialog;
using Gatehouse.Prison.Tutorials.Pointers;

namespace Gatehouse.Prison.Tutorials;

/// <summary>Leads the player through the tutorials: one at a time, each as soon as it is due.</summary>
public sealed class TutorialService(
    TutorialSettings settings,
    IReadOnlyList<TutorialController> sceneViews,
    TutorialProgressService progress,
    InputService input,
    PrisonLevelsCameraService camera,
    PrisonUISystem ui,
    UICharacterDisplayer deputy,
    TutorialDialog dialog,
    TutorialPointer screenPointer,
    TutorialWorldPointer worldPointer,
    TutorialCover cover,
    IClock clock)
{
    private const double SecondsBetweenLooks = 0.25;

    private readonly OrderedDictionary<ETutorial, TutorialController> _controllers = [];
    private TutorialController? _current;
    private double _nextTurn;

    public bool IsAnyTutorialRunning => _current is not null;

    /// <summary>The deputy has yet to hand the prison over. Until then no time goes by in it: nobody suffers from a player who reads slowly.</summary>
    public bool IsPlayerLearning => !progress.IsCompleted(ETutorial.Release);

    /// <summary>Begins anew with each prison. Whatever the player has learnt by himself is completed without a word.</summary>
    public void Initialize()
    {
        foreach (var (id, view) in settings.Tutorials.Select(tutorial => (tutorial.Id, tutorial.SceneView)))
        {
            if (sceneViews.FirstOrDefault(controller => controller.Object.Name == view) is not { } controller)
            {
                Log.Error($"Missing scene view for tutorial {id} in settings.");
            }
            else if (!_controllers.TryAdd(id, controller))
            {
                Log.Error($"The settings name the tutorial {id} twice.");
            }
        }

        // All are asked before the first is completed: one of them looks at how far the others have come.
        foreach (var (id, _) in _controllers.Where(tutorial => !progress.IsCompleted(tutorial.Key) && tutorial.Value.ShouldBeCompleted).ToArray())
        {
            progress.Complete(id);
        }
    }

    /// <summary>A tutorial that runs ends here, and begins again another time.</summary>
    public void Dispose()
    {
        if (_current is not null)
        {
            Leave();
            input.UnlockInput();
            camera.UnlockCamera();
        }

        _controllers.Clear();
    }

    /// <summary>Starts what is due, unless the player is busy.</summary>
    public void Tick()
    {
        if (_nextTurn <= clock.Time)
        {
            _nextTurn = clock.Time + SecondsBetweenLooks;
            StartNext();
        }
    }

    /// <summary>The first tutorial that is due, or Unknown.</summary>
    public ETutorial FindTutorialToStart()
    {
        foreach (var (id, controller) in _controllers)
        {
            if (!progress.IsCompleted(id) && controller.ShouldStart)
            {
                return id;
            }
        }

        return ETutorial.Unknown;
    }

    public void StartTutorial(ETutorial id)
    {
        if (_controllers.TryGetValue(id, out var controller))
        {
            Log.Info($"#Tutorial# Starting tutorial {id}");
            _current?.Stop();
            (_current, ui.IsTutorialRunning) = (controller, true);
            EnableTutorialCamera(true);
            controller.Play();
        }
    }

    public void FinishTutorial(ETutorial id)
    {
        if (_controllers.ContainsKey(id))
        {
            Log.Info($"#Tutorial# Finishing tutorial {id}");
            Leave();
            progress.Complete(id);

            // At once: a hasty tap in between would open a menu, and the deputy would wait until it is closed.
            StartNext();
        }
    }

    public void SendEventToCurrentTutorial(string eventName) => _current?.SendEvent(eventName);

    /// <summary>The deputy is seen only while his camera is on.</summary>
    public void EnableTutorialCamera(bool enabled) => deputy.Camera.Enabled = enabled;

    private void StartNext()
    {
        if (!IsAnyTutorialRunning && !ui.HasAnyMenuActive && FindTutorialToStart() is var due and not ETutorial.Unknown)
        {
            Log.Info($"#Tutorial# Tutorial {due} should start.");
            StartTutorial(due);
        }
    }

    private void Leave()
    {
        _current?.Stop();
        (_current, ui.IsTutorialRunning) = (null, false);
        EnableTutorialCamera(false);
        dialog.HideInstantly();
        screenPointer.HideScreenPointer();
        worldPointer.HideInstantly();
        cover.HideInstantly();
    }
}
