using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Startup;

/// <summary>Begins to boot the kernel; the task does not wait for the end.</summary>
public sealed class TaskStartKernel : GameTask
{
    [Inject]
    private readonly Kernel _kernel = null!;

    public override void DoStart()
    {
        _kernel.StartTasks();
        Complete();
    }
}

public sealed class TaskStopKernel : GameTask
{
    [Inject]
    private readonly Kernel _kernel = null!;

    public override void DoStart()
    {
        _kernel.StopTasks();
        Complete();
    }
}

/// <summary>Begins to enter a scene, named or by its id; the task does not wait for the end.</summary>
public sealed class TaskEnterScene : GameTask
{
    [Field]
    private readonly string _sceneName = "";

    [Field]
    private readonly int _sceneId = 0;

    [Inject]
    private readonly Kernel _kernel = null!;

    public override void DoStart()
    {
        var scene = _sceneName.Length > 0 ? _kernel.Settings.GetSceneByName(_sceneName) : _kernel.Settings.GetSceneById(_sceneId);
        _kernel.EnterScene(scene ?? throw new InvalidOperationException($"There is no scene \"{_sceneName}\" ({_sceneId}) in KernelSettings"));
        Complete();
    }
}

/// <summary>Goes back to the scene of the start, after any change that is under way.</summary>
public sealed class TaskEnterInitialScene : GameTask
{
    [Inject]
    private readonly Kernel _kernel = null!;

    public override void DoStart() => Enter().Forget();

    private async Task Enter()
    {
        await Waits.Until(() => !_kernel.ChangingMainScene, this);
        _kernel.EnterScene(_kernel.Settings.InitialSceneId);
        await Waits.Until(() => !_kernel.ChangingMainScene, this);
        Complete();
    }
}

/// <summary>For games that add scenes to the present one: ends such a scene, if it is there.</summary>
public sealed class TaskUnloadScene : GameTask
{
    [Field]
    private readonly string _sceneName = "";

    [Inject]
    private readonly SceneService _scenes = null!;

    public override void DoStart()
    {
        if (_scenes.Find(_sceneName) is { } scene)
        {
            _scenes.Unload(scene);
            CleanUp().Forget();
        }

        Complete();
    }

    private async Task CleanUp()
    {
        await Waits.EndOfFrame(this);
        GC.Collect();
    }
}
