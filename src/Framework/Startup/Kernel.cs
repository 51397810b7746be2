using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Framework.Startup.Screens;

namespace Gatehouse.Framework.Startup;

/// <summary>Starts the application's own logic, and changes from one main scene to the next.</summary>
/// <remarks>It lives with the application's own objects, since a change outlasts the scenes that it replaces.</remarks>
public sealed class Kernel : Component, ISceneChange
{
    [Field]
    private readonly TaskManager _tasks = null!;

    [Field]
    private readonly BrokenDataPopup? _brokenDataPopup = null;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Inject]
    private readonly MainThread _mainThread = null!;

    [Inject]
    private readonly Waits _waits = null!;

    [Inject]
    private readonly MessageBusController _messageBus = null!;

    [Inject(Optional = true)]
    private readonly WebCallJsonEngine? _server = null;

    private Routine? _boot;
    private Routine? _change;
    private LoadingScreen? _loadingScreen;
    private bool _hasLoadingScreenFinishedShowing;

    [Inject]
    public KernelSettings Settings { get; private set; } = null!;

    /// <summary>The scene that is played, or that is being entered.</summary>
    public SceneModel? CurrentScene { get; private set; }

    /// <summary>The scene that was left last, or is being left.</summary>
    public SceneModel? PreviousScene { get; private set; }

    public bool ChangingMainScene { get; private set; }

    public bool IsCovered => _loadingScreen.OrNone() is { IsVisible: true };

    /// <summary>The new scene does not stand yet, so no other can be entered.</summary>
    public bool EnterMainSceneLocked { get; private set; }

    /// <summary>Runs the boot tasks, then enters the current scene.</summary>
    public void StartTasks()
    {
        Log.Info("#Kernel# Kernel initialized. Start tasks can now be started.");
        _brokenDataPopup?.HideInstantly();
        _boot?.Stop();
        _boot = new Routine(this);
        Boot(_boot).Forget();
    }

    public void StopTasks()
    {
        _boot?.Stop();
        _boot = null;
        _tasks.StopTasks();
        ControllerOf(CurrentScene)?.StopTasks();
        if (ChangingMainScene)
        {
            // An exit task that never ends would hold the change for good.
            ControllerOf(PreviousScene)?.StopTasks();
        }
    }

    public void EnterScene(int sceneId, LoadingScreen? loadingScreen = null)
    {
        if (Settings.GetSceneById(sceneId) is { } scene)
        {
            EnterScene(scene, loadingScreen);
        }
        else
        {
            Log.Error($"The scene doesn't exist, id: {sceneId}");
        }
    }

    /// <summary>Adds a secondary scene to the present one, or changes to a main scene, behind the screen if there is one.</summary>
    public void EnterScene(SceneModel newScene, LoadingScreen? loadingScreen = null)
    {
        if (newScene is { SceneControllerName: "", IsAdditive: true })
        {
            Load(newScene, this).Forget();
            return;
        }

        if (EnterMainSceneLocked)
        {
            Log.Error("EnterScene ignored, already changing scene");
            return;
        }

        _change?.Stop();
        if (ChangingMainScene && _loadingScreen != loadingScreen)
        {
            _loadingScreen?.Hide();
        }

        _loadingScreen = loadingScreen;
        _change = new Routine(this);
        ChangeMainScene(newScene, _change).Forget();
    }

    /// <summary>The loading screen covers the old scene, which can go now.</summary>
    public void MarksLoadingScreenAsShown() => _hasLoadingScreenFinishedShowing = true;

    protected override void OnCreate()
    {
        _brokenDataPopup?.Initialize();
        Log.DataBroken += OnDataBroken;
        _server?.BlockCallOnInvalidSession = Settings.BlockCallOnInvalidSession;
    }

    protected override void OnDestroy() => Log.DataBroken -= OnDataBroken;

    /// <summary>The first scene stands when the first frame begins.</summary>
    protected override void OnStart()
    {
        CurrentScene = Settings.GetSceneByName(_scenes.Active?.Name ?? "");
        if (CurrentScene is null)
        {
            Log.Warning("The initial scene isn't defined in KernelSettings. Add it to fix the error.");
        }

        StartTasks();
    }

    private void OnDataBroken(string mistake)
    {
        // A game that is played already can go on.
        if (_tasks.IsBooting || ChangingMainScene)
        {
            _mainThread.Post(_ => ShowBrokenData(mistake), null);
        }
    }

    private void ShowBrokenData(string mistake)
    {
        // The first mistake is the cause of those that follow, also in the same frame.
        if (_brokenDataPopup is { IsVisible: false, Transition: not { IsPlaying: true } } popup)
        {
            popup.Mistake = mistake;
            popup.Show();
        }
    }

    private async Task Boot(Routine run)
    {
        Log.Info("#Kernel# Starting kernel initial tasks.");
        _tasks.StartTasks();
        await _waits.Until(() => _tasks.BootCompleted, run);
        _brokenDataPopup?.HideInstantly();
        if (ControllerOf(CurrentScene) is { } controller)
        {
            controller.Enter();
        }
        else
        {
            Log.Warning($"Unable to enter current scene from kernel: there is no object \"{CurrentScene?.SceneControllerName}\" with a SceneController");
        }
    }

    private async Task ChangeMainScene(SceneModel newScene, Routine run)
    {
        ChangingMainScene = true;
        EnterMainSceneLocked = true;
        PreviousScene = CurrentScene;
        CurrentScene = newScene;
        try
        {
            var covered = CoverOldScene(run);
            _loadingScreen?.Report(0);

            // While the screen appears there is time to build most of the scene. One that is there already shows how far it is.
            var built = newScene.LoadType == SceneModel.SceneLoadType.ASYNC && !_scenes.IsLoaded(newScene.SceneName)
                ? _scenes.BuildAsync(newScene.SceneName, run, covered.IsCompleted ? _loadingScreen : null)
                : null;
            await covered;
            _messageBus.Notify(new ExitSceneEvent());
            if (ControllerOf(PreviousScene) is { } oldController)
            {
                await oldController.ExitAndWait(run);
            }

            GC.Collect(GC.MaxGeneration, GCCollectionMode.Default, blocking: false);
            if (!_scenes.IsLoaded(newScene.SceneName))
            {
                await Load(newScene, run, _loadingScreen, built);
            }

            EnterMainSceneLocked = false;
            if (newScene.Id != Settings.InitialSceneId && ControllerOf(newScene) is { } newController)
            {
                await newController.EnterAndWait(run);
            }

            _brokenDataPopup?.HideInstantly();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, $"Scene {newScene.SceneName} could not be entered");
        }

        _loadingScreen?.Hide();
        EnterMainSceneLocked = false;
        ChangingMainScene = false;
    }

    private async Task CoverOldScene(Routine run)
    {
        if (_loadingScreen is { IsVisible: false })
        {
            _hasLoadingScreenFinishedShowing = false;
            _loadingScreen.Show();
            await _waits.Until(() => _hasLoadingScreenFinishedShowing, run);
        }
    }

    private async Task Load(SceneModel scene, IWaitOwner run, IProgress<float>? progress = null, Task<Scene>? built = null)
    {
        switch (scene.LoadType)
        {
            case SceneModel.SceneLoadType.SYNC:
                _scenes.Load(scene.SceneName);
                break;
            case SceneModel.SceneLoadType.ADDITIVE_SYNC:
                _scenes.Load(scene.SceneName, _scenes.ContainerOf(_scenes.Active));
                break;
            case SceneModel.SceneLoadType.ASYNC:
                _scenes.Enter(await (built ?? _scenes.BuildAsync(scene.SceneName, run, progress)));
                break;
            default:
                await _scenes.LoadAsync(scene.SceneName, _scenes.ContainerOf(_scenes.Active), run, progress);
                break;
        }

        progress?.Report(1);
    }

    private SceneController? ControllerOf(SceneModel? scene) =>
        scene is null ? null : _scenes.FindByName(scene.SceneControllerName)?.Get<SceneController>();
}
