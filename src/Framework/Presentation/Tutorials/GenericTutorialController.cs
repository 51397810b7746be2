using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.World.Machines;

namespace Gatehouse.Framework.Presentation.Tutorials;

/// <summary>Can keep the tutorial on its object from starting.</summary>
public interface ITutorialCondition
{
    bool CanEnableTutorial { get; }
}

/// <summary>For games whose server keeps how far the player has come: runs the state machine on its object as a tutorial.</summary>
public class GenericTutorialController : Component
{
    public const int CompletedProgressLevel = 100_000;

    private const int NoProgress = -1;

    [Inject]
    private readonly UserModel _user = null!;

    [Inject]
    private readonly FilteredInputModule _input = null!;

    [Inject]
    private readonly IAnalyticsProvider _analytics = null!;

    [Inject]
    private readonly GameDynamicModel _gameDynamicModel = null!;

    [Inject]
    private readonly WebCallJsonEngine _server = null!;

    [Inject]
    private readonly GameSettings _gameSettings = null!;

    [Field]
    public string TutorialId { get; private set; } = "";

    public string ProgressId => $"tutorial_{TutorialId}";

    /// <summary>Called whenever the tutorial has come to its end.</summary>
    public Action? Finished { get; set; }

    public bool IsRunning { get; private set; }

    public int Progress => Read(ProgressId);

    public bool IsTutorialCompleted => Progress == CompletedProgressLevel;

    public bool CanBeEnabled =>
        Machine is not null
        && !(Debug.IsDebugBuild && _gameSettings.TutorialDisabled)
        && Object.Get<ITutorialCondition>() is not { CanEnableTutorial: false }
        && !IsTutorialCompleted;

    private string TrackingProgressId => $"tutorial_track_{TutorialId}";

    private StateMachine? Machine => Object.Get<StateMachine>();

    private IEnumerable<MachineState> States => Machine?.Definition?.States ?? [];

    /// <summary>Begins with the earliest step that wants to go on. When none does, there is nothing left to teach.</summary>
    public void Enable()
    {
        if (IsRunning)
        {
            return;
        }

        if (FindStart() is not var (state, _))
        {
            if (SetProgress(CompletedProgressLevel))
            {
                TrackTutorialCompletion();
            }

            Finished?.Invoke();
            return;
        }

        IsRunning = true;
        (_user.IsTutorialRunning, _user.CurrentTutorialId) = (true, TutorialId);
        Machine!.StartsWith = state;
        Machine.Enabled = true;
    }

    public void Disable()
    {
        IsRunning = false;
        if (_user.CurrentTutorialId == TutorialId)
        {
            (_user.IsTutorialRunning, _user.CurrentTutorialId) = (false, null);
        }

        if (Machine is { } machine)
        {
            machine.Enabled = false;
        }
    }

    /// <summary>Lets every step that is left do what it does when nobody looks, and ends.</summary>
    public void SkipTutorial()
    {
        if (FindStart() is var (_, first))
        {
            foreach (var step in States.SelectMany(static state => state.Actions).OfType<ResumableTutorialStep>().Where(step => step.TutorialStep >= first.TutorialStep))
            {
                step.SkipTutorialStep();
            }
        }

        if (States.Any(static state => state.Actions.Any(static action => action is FinishGenericTutorial)))
        {
            Finish();
        }
    }

    /// <summary>Puts back what the tutorial has changed, before it is stopped.</summary>
    public virtual void ResetTutorial()
    {
    }

    /// <summary>Progress only grows, and whoever has completed the tutorial has done so for good.</summary>
    /// <returns>Whether there was something to tell the game server.</returns>
    public bool SetProgress(int progressLevel) => !IsTutorialCompleted && Grow(ProgressId, progressLevel);

    /// <summary>Reports this step and those before it, each once for every player.</summary>
    public void TrackStep(int tutorialStep)
    {
        for (var step = Read(TrackingProgressId) + 1; step <= tutorialStep; step++)
        {
            _analytics.SendEvent(new DesignEvent($"{step}", Categories: ["Tutorial", TutorialId], Value: 0));
        }

        Grow(TrackingProgressId, tutorialStep);
    }

    internal void Finish()
    {
        _input.Unfilter();
        Disable();
        TrackTutorialCompletion();
        Finished?.Invoke();
    }

    /// <summary>Only the named objects can be pressed, and the machine hears of every touch.</summary>
    internal void FilterInput(string clickableObject, string[]? clickableWithoutCallbackObjects)
    {
        (_input.ClickableObject, _input.ClickableWithoutCallbackObjects) = (clickableObject, clickableWithoutCallbackObjects);
        _input.OnTouchHandled = () => Machine?.SendEvent("OnTouchHandled");
        _input.OnTouchUnhandled = () => Machine?.SendEvent("OnTouchUnhandled");
    }

    internal void UnfilterInput() => _input.Unfilter();

    protected override void OnCreate() => Object.Get<Fsm>()?.Initialize();

    /// <summary>The player's record outlives the scene.</summary>
    protected override void OnDestroy() => Disable();

    private void TrackTutorialCompletion() => _analytics.SendEvent(new TutorialCompletionEvent(TutorialId));

    private (MachineState State, ResumableTutorialStep Step)? FindStart()
    {
        (MachineState State, ResumableTutorialStep Step)? earliest = null;
        foreach (var state in States)
        {
            foreach (var step in state.Actions.TakeWhile(static action => action is not FinishGenericTutorial).OfType<ResumableTutorialStep>())
            {
                if (step.ShouldResume && (earliest is not var (_, known) || step.TutorialStep < known.TutorialStep))
                {
                    earliest = (state, step);
                }
            }
        }

        return earliest;
    }

    private int Read(string id) => _gameDynamicModel.Progress.TryGetValue(id, out var progress) ? progress.CurrentLevel : NoProgress;

    /// <summary>The record here changes when the server answers.</summary>
    private bool Grow(string id, int progressLevel)
    {
        if (Read(id) >= progressLevel)
        {
            return false;
        }

        _server.Send(new CallProgressSet { Chapter = id, CurrentLevel = progressLevel }, Object.Scene!).Forget();
        return true;
    }
}
